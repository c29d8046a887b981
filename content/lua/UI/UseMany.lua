-- Uses up a stack, one thing after each answer of the server, until the player stops it or nothing is left.

local data = require "Data/managers"
local UseMany = require "UI/window" ()

local pause = 500

function UseMany:Init()
    self:press("CloseButton", self.close)
    self.repeated = self.transform.Owner:GetComponent("FunctionExecute")
    self.repeated:registerBtn(self:part("once", "Button"), self:part("on", "Button"), "Stop", function() self:use() end, "", "", "", "", true)
    self.repeated:setAutoBuyCheckBox(self:part("buy", "Toggle"))
end

function UseMany:onAddEventListen() self:hear("UpdateBagItem", self.answered) end

function UseMany:Show(item)
    if not item then return self:close() end
    self.need = PropVo()
    self.need.propId = item.propId
    self.need:setNum(1)
    local row = GameTblManager.getInstance():getPropBaseVo(item.propId)
    self:part("item", "UIItemRender"):SetData(0, self.need, ItemRenderParam.CreateDefealtItemRenderParam(self.behaviour, false))
    self:part("item", "ItemNumChangeUpdate"):SetPropID(item.propId)
    self:write("name", row:getNameWithQualityColor(false, "", ""))
    self.repeated:setAutoBuyData(self.need, pause)
    -- Only what the mall sells can be bought on the way.
    local sold = false
    for _, offer in ipairs(require("Data/goods")[0]) do sold = sold or offer.item == item.propId and offer.gold ~= nil end
    self:part("buy", "Toggle").On = false
    self:reveal("buy", sold)
end

-- Something else is asked for: what runs is about the first thing.
function UseMany:onUpdate(item)
    self:onClose()
    self.used = false
    self:Show(item)
end

function UseMany:use()
    local item = data.luaPropManager:getBagPropById(self.need.propId)
    if item then
        self.used = true
        data.luaPropUseOrEquipManager:usePropItem(item.thisId, 1)
    elseif self.repeated.isAutoing then
        self.repeated:stopAutoExecute()
    end
end

function UseMany:answered()
    if not self.used then return end
    self.used = false
    self.repeated:setAutoBuyData(self.need, pause)
end

function UseMany:onClose()
    if self.repeated.isAutoing then self.repeated:stopAutoExecute() end
end

return UseMany
