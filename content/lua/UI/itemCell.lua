-- Draws one item: icon, ground in the colour of its quality, count and marks.

local cell = {}
cell.__index = cell

-- Small cells leave parts out.
local child = Parts.OptionalPart

local function show(node, visible)
    if node then node.Active = visible end
end

local function part(node, class) return node and node:GetComponent(class) end

function cell:Init()
    local root = self.render.Transform
    self.group = child(root, "itemInfoGroup")
    self.iconNode = child(root, "itemInfoGroup/icon")
    self.numNode = child(root, "itemInfoGroup/num")
    self.ground = child(root, "gridBg")
    self.selectNode = child(root, "select")
    self.compareNode = child(root, "compare")
    self.lockNode = child(root, "lock")
    self.addNode = child(root, "add")
    self.tipsNode = child(root, "tipsMark")
    self:Clear()
end

function cell:Clear()
    show(self.group, false)
    show(self.compareNode, false)
    show(self.lockNode, false)
    show(self.addNode, false)
    self:SetSelectState(false)
    self:setTipsShowMarkImgActive(false)
end

function cell:UpdateData() self:setItemInfo() end

function cell:setItemInfo()
    local item = self.render:getBaseData()
    self.render.showPropVo = item
    self.render.propVo = item and item.thisId and item or nil
    self:setItemBaseInfo()
end

function cell:setItemBaseInfo()
    local item = self.render.showPropVo
    show(self.group, item ~= nil)
    if not item then return end
    local base = GameTblManager.getInstance():getPropBaseVo(item.propId)
    if base then UIResManager.getInstance():changeImgSprite(part(self.iconNode, "Image"), "UITexture/Icons/" .. base.iconName .. ".png") end
    self:setPropNumText(item.num > 1 and tostring(item.num) or "")
    show(self.lockNode, item.isBind == 1)
end

function cell:SetSelectState(state)
    self.selected = state
    show(self.selectNode, state)
end

function cell:isSelect() return self.selected end
function cell:setSelectImage(path) UIResManager.getInstance():changeImgSprite(part(self.selectNode, "Image"), path) end
function cell:setSelectImageActive(active) show(self.selectNode, active) end
function cell:getSelectImageActiveState() return self.selectNode ~= nil and self.selectNode.Active end
function cell:setSpecialSelcet(active) show(self.selectNode, active) end
function cell:setTipsShowMarkImgActive(active) show(self.tipsNode, active) end

function cell:setGridBgActive(active) show(self.ground, active) end
function cell:setGridBgVisible(visible) show(self.ground, visible) end
function cell:setGridBgImage(path) UIResManager.getInstance():changeImgSprite(part(self.ground, "Image"), path) end
function cell:getGridBgObject() return self.ground end

function cell:setGridBgRaycast(takes)
    local image = part(self.ground, "Image")
    if image then image.TakesHits = takes end
end

function cell:clearGridBgAlpha()
    local image = part(self.ground, "Image")
    if image then image.Color = Color(1, 1, 1, 0) end
end

function cell:setPropNumText(number, color)
    local text = part(self.numNode, "Text")
    if not text then return end
    text.Value = color and color ~= "" and "<color=" .. color .. ">" .. number .. "</color>" or number
end

function cell:setNumTextSize(size)
    local text = part(self.numNode, "Text")
    if text then text.FontSize = size end
end

function cell:setNumTextVisible(visible) show(self.numNode, visible) end
function cell:setIconVisible(visible) show(self.iconNode, visible) end
function cell:setCompareImageVisible(visible) show(self.compareNode, visible) end
function cell:setLockImgActive(active) show(self.lockNode, active) end
function cell:setAddState(state) show(self.addNode, state) end
function cell:isAddBtnActive() return self.addNode ~= nil and self.addNode.Active end
function cell:setScale(scale) self.render.Transform.LocalScale = Vector3(scale, scale, scale) end

function cell:setIconSize(size)
    if self.iconNode then self.iconNode.Transform.SizeDelta = size end
end

function cell:setGrayState(gray)
    local image = part(self.iconNode, "Image")
    if image then image.Color = gray and Color(0.4, 0.4, 0.4, 1) or Color(1, 1, 1, 1) end
end

function cell:onClick()
    local item = self.render.showPropVo
    if item then DataManager.getInstance():CallLuaDataManagerFunction("luaToolTipsManager", "showItemToolTips", { self.render }) end
end

function cell:onDoubleClick()
    local item = self.render.propVo
    if item then DataManager.getInstance():CallLuaDataManagerFunction("luaPropUseOrEquipManager", "useProp", { item }) end
end

return function(render) return setmetatable({ render = render }, cell) end
