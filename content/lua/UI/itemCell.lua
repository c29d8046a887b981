-- Draws one item: icon, ground in the colour of its quality, count and marks.

local cell = {}
cell.__index = cell

local icon_size, count_size = 60, 15

-- Small cells leave parts out.
local child = Parts.OptionalPart

local function show(node, visible)
    if node then node.Active = visible end
end

-- The managers come after the cells.
local function bag() return require("Data/managers").luaPropManager end

local function part(node, class) return node and node:GetComponent(class) end

function cell:Init()
    local root = self.render.Transform
    self.group = child(root, "itemInfoGroup")
    self.iconNode = child(root, "itemInfoGroup/icon")
    self.numGroup = child(root, "itemInfoGroup/numTxt_parant")
    self.numNode = child(root, "itemInfoGroup/numTxt_parant/num")
    self.ground = child(root, "gridBg")
    self.selectNode = child(root, "select")
    self.compareNode = child(root, "itemInfoGroup/compare")
    self.lockNode = child(root, "itemInfoGroup/lock")
    self.addNode = child(root, "add")
    self.tipsNode = child(root, "tipsMark")
    self:Clear()
end

function cell:Clear()
    show(self.group, false)
    show(self.addNode, false)
    self:setGrayState(false)
    self:frame(0)
    self:SetSelectState(false)
    self:setTipsShowMarkImgActive(false)
end

-- What a window has switched off, resized or exchanged is again as the template has it: the cell goes to another window.
function cell:Renew()
    show(self.ground, true)
    show(self.iconNode, true)
    show(self.numGroup, true)
    self:setScale(1)
    self:setIconSize(Vector2(icon_size, icon_size))
    self:setNumTextSize(count_size)
    self:setGridBgRaycast(false)
    local ground = part(self.ground, "Image")
    if ground then ground.Color = Color(1, 1, 1, 1) end
    if self.selectNode then self:setSelectImage("UITexture/gamebase1/itemSelect.png") end
    self:setSpecialSelcet(false)
    self.quality = nil
    self:frame(0)
end

-- The rim tells the quality, from 0 to 6.
function cell:frame(quality)
    if self.quality == quality then return end
    self.quality = quality
    self:setGridBgImage("UITexture/gamebase1/qualityGrid_" .. quality .. ".png")
end

function cell:UpdateData() self:setItemInfo() end

function cell:setItemInfo()
    local item = self.render:getBaseData()
    self.render.showPropVo = item
    self.render.propVo = UIMiscUtils.isPropVo(item) and item or nil
    self:setItemBaseInfo()
end

function cell:setItemBaseInfo()
    local render = self.render
    local item, options = render.showPropVo, render.paramVo
    local base = item and GameTblManager.getInstance():getPropBaseVo(item.propId)
    show(self.group, item ~= nil)
    show(self.addNode, options ~= nil and options.addState)
    self:frame(base and math.min(base.qualityLv, 6) or 0)
    self:glow(base and options and options.isShowQuityEffect and base.qualityLv or 0)
    if not item then return end
    show(self.iconNode, base ~= nil)
    if base then UIResManager.getInstance():changeImgSprite(part(self.iconNode, "Image"), "UITexture/Icons/" .. base.iconName .. ".png", false) end
    self:setPropNumText(item.num > 1 and tostring(item.num) or render.propVo and render.propVo.addLevel > 0 and "+" .. render.propVo.addLevel or "")
    show(self.lockNode, options ~= nil and (options.IsLock or options.isBand and item.isBind == 1))
    show(self.compareNode, options ~= nil and options.isShowCompare and render.propVo ~= nil and bag():getCompareImgName(render.propVo) == "better")
end

-- Precious things shine.
function cell:glow(quality)
    local name = quality >= 3 and "quality" .. math.min(quality, 5) or ""
    if self.render.curQualityEffectName == name then return end
    self.render.curQualityEffectName = name
    self.render:setQualityEffVisible(name ~= "")
    if name ~= "" then self.render:getQualityEffectObj(name) end
end

function cell:SetSelectState(state)
    self.selected = state
    show(self.selectNode, state)
end

function cell:isSelect() return self.selected end
function cell:setSelectImage(path) UIResManager.getInstance():changeImgSprite(part(self.selectNode, "Image"), path, false) end
function cell:setSelectImageActive(active) show(self.selectNode, active) end
function cell:getSelectImageActiveState() return self.selectNode ~= nil and self.selectNode.Active end

-- A mark that is special stands small in the corner, so that one sees what is chosen.
function cell:setSpecialSelcet(special)
    local mark = self.selectNode and self.selectNode.Transform
    if not mark then return end
    mark.LocalScale = special and Vector3(0.5, 0.5, 1) or Vector3(1, 1, 1)
    mark.AnchoredPosition = special and Vector2(-18, 18) or Vector2(0, 0)
end

function cell:setTipsShowMarkImgActive(active) show(self.tipsNode, active) end

function cell:setGridBgActive(active) show(self.ground, active) end
function cell:setGridBgVisible(visible) show(self.ground, visible) end
function cell:setGridBgImage(path) UIResManager.getInstance():changeImgSprite(part(self.ground, "Image"), path, false) end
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
    text.Value = color and color ~= "" and "<color=#" .. color .. ">" .. number .. "</color>" or number
end

function cell:setNumTextSize(size)
    local text = part(self.numNode, "Text")
    if text then text.FontSize = size end
end

function cell:setNumTextVisible(visible) show(self.numGroup, visible) end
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
    local item, options = self.render.showPropVo, self.render.paramVo
    if not item or not options or not options.CanShowTips then return end
    ToolTipsManager.getInstance():setClickMousePos(self.render.mouseClickPos)
    ToolTipsManager.Beside = options.Offer
    UIItemRender.showTipsShowMark(self.render)
    local base = GameTblManager.getInstance():getPropBaseVo(item.propId)
    local kind = base and require("Data/managers").luaToolTipsManager.kind_for_cells(base)
    if kind then return ToolTipsManager.getInstance():showToolTips(kind, self.render, false) end
    ToolTipsManager.ShowPropTips(item)
end

function cell:onDoubleClick()
    local item = self.render.propVo
    if not item then return end
    local _, special = bag():use_of(item)
    if special then return special() end
    if DataManager.IsWarehouseOpen then bag():store_or_take(item) else require("Data/managers").luaPropUseOrEquipManager:useProp(item, 1) end
end

return function(render) return setmetatable({ render = render }, cell) end
