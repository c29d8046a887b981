-- The frame that pages about one worn piece share: the pieces at the left, the chosen one in the middle, and below it what a step costs.
-- A page adds show(item), which draws the rest, and cost(item), which returns money and materials. "list_of" says which pieces it works on,
-- and "lacks" why one can't be worked on at all.

local forge = require "Data/forge/steps"
local bag = require "Data/bag/bag"

local worn = 2
local enough, too_few = "7BE07AFF", "FF6A5AFF"

local pieces = {}

local function has_material(step)
    local materials = step and step:getMaterialPropList()
    return not materials or #materials == 0 or bag:getPropNumByPropId(materials[0].propId) >= materials[0].num
end

function pieces:Init()
    self.list = self:part("pieces/view/equipList", "RenderListCreater")
    self.options = ItemRenderParam.CreateDefealtItemRenderParam(self.behaviour, false)
    self.list:SetClickFun(function(_, item)
        if item then self:choose(item) end
    end)
    self.shown = ItemRenderParam.CreateDefealtItemRenderParam(self.behaviour, true)
    self.cell = self:part("panel/piece", "UIItemPrefabCom"):getItemRender()
    self.material = self:part("panel/cost/material", "UIItemPrefabCom"):getItemRender()
    if self.prepare then self:prepare() end
end

function pieces:onAddEventListen()
    self:hear("UpdateRoleEquip", self.draw)
    self:hear("UpdatePropNum", self.draw)
    self:hear("DeleteProp", self.draw)
    self:hear("MainUserUpdateMoney", self.draw)
    self:hear("EquipOperateEvent", self.answered)
end

function pieces:OnShow() self:draw() end

-- The button of the page, whose next press has another price.
function pieces:sent() self:await("panel/go", "EquipOperateEvent", true) end

function pieces:choose(item)
    self.chosen = item.thisId
    self:draw()
end

function pieces.list_of() return bag:getPropListByGridType(worn) end

function pieces:draw()
    local items = self:list_of()
    local item
    for _, one in ipairs(items) do
        if one.thisId == self.chosen then item = one end
    end
    item = item or items[1]
    self.chosen = item and item.thisId
    self.list:HideAllRender()
    if #items > 0 then self.list:CreateRenderList(items, self.options, -1) end
    for i, one in ipairs(items) do
        if one == item then self.list:setSelectRender(i - 1) end
        -- The red dot speaks of enhancing what the player wears, and minds only the price.
        if self.kind ~= forge.enhance or one.propPos.gridType ~= worn or not has_material(forge.step(one)) then Parts.Part(self.list:GetRenderByIndex(i - 1).Transform, "redPoint").Active = false end
    end
    self:reveal("panel", item ~= nil)
    self:reveal("nothing", item == nil)
    self.item = item
    if not item then return end
    self.cell:SetData(0, item, self.shown)
    self:write("panel/name", forge.base(item):getNameWithQualityColor(false, item.addLevel > 0 and " +" .. item.addLevel or "", ""))
    self:show(item)
    self:draw_cost(self:cost(item))
end

-- Without a step there is nothing to pay, and nothing to press.
function pieces:draw_cost(step)
    self:reveal("panel/cost", step ~= nil)
    self:reveal("panel/highest", step == nil)
    self:write("panel/highest", self.lacks and self:lacks(self.item) or "There is nothing more to be done here")
    self:reveal("panel/go", step ~= nil)
    if not step then return end
    local own = GameMain.getInstance().m_SelfPlayer.mainData
    self:write("panel/cost/money", ("<color=#%s>%d</color>"):format(own.bindMoney >= step.costPrice and enough or too_few, step.costPrice))
    local materials = step:getMaterialPropList()
    local needed = #materials > 0 and materials[0] or nil
    self:reveal("panel/cost/material", needed ~= nil)
    self:reveal("panel/cost/count", needed ~= nil)
    if not needed then return end
    local owned = bag:getPropNumByPropId(needed.propId)
    local one = needed:clone()
    one:setNum(1)
    self.material:SetData(0, one, self.shown)
    self.material:MarkLack(owned < needed.num)
    self:write("panel/cost/count", ("<color=#%s>%d/%d</color>"):format(owned >= needed.num and enough or too_few, owned, needed.num))
end

-- What came of the request: an effect, or a word that it has failed.
function pieces:answered(answer)
    if answer.kind ~= self.kind then return end
    if answer.status ~= 0 then
        self:part("panel/effect", "ParticleEffectCom"):rePlay()
    else
        UIManager.getInstance():ShowHintMsg(self.failure or "That didn't work", "F07A6AFF")
    end
    self:draw()
end

return function(kind)
    local page = require "UI/window" ()
    for name, value in pairs(pieces) do page[name] = value end
    page.kind = kind
    return page
end
