-- Uses up a stack, one thing after each answer of the server, until the player stops it, nothing is left or nothing more is gained.

local data = require "Data/managers"
local UseMany = require "UI/window" ()

local pause = 500
local food = 2

function UseMany:Init()
    self:press("CloseButton", self.close)
    self.repeated = self.transform.Owner:GetComponent("FunctionExecute")
    self.repeated:registerBtn(self:part("once", "Button"), self:part("on", "Button"), "Stop", function() self:use() end, "", "", "", "", true)
    self.repeated:setAutoBuyCheckBox(self:part("buy", "Toggle"))
end

function UseMany:onAddEventListen()
    self:hear("UpdateBagItem", self.answered)
    self:hear("UPDATE_MAINUSER_HP", function() self.repeated.pvo = self:missing() end)
end

function UseMany:Show(item)
    if not item then return self:close() end
    self.need = PropVo()
    self.need.propId = item.propId
    self.need:setNum(1)
    local row = GameTblManager.getInstance():getPropBaseVo(item.propId)
    self:part("item", "UIItemRender"):SetData(0, self.need, ItemRenderParam.CreateDefealtItemRenderParam(self.behaviour, false))
    self:part("item", "ItemNumChangeUpdate"):SetPropID(item.propId)
    self:write("name", row:getNameWithQualityColor(false, "", ""))
    self.repeated:setAutoBuyData(self:missing(), pause)
    -- Only what the mall sells can be bought on the way.
    local price
    for _, offer in ipairs(require("Data/goods")[0]) do
        if offer.item == item.propId then price = price or offer.gold end
    end
    self:part("buy", "Toggle").On = false
    self:reveal("buy", price ~= nil)
    if price then self:write("buy/Text", ("Buy more for %d diamond%s each"):format(price, price > 1 and "s" or "")) end
end

-- Nobody eats who is well.
function UseMany:is_enough()
    local own = GameMain.getInstance().m_SelfPlayer.roleVo
    return GameTblManager.getInstance():getPropBaseVo(self.need.propId).propType == food and own.hp >= own.maxHp
end

-- What may be bought for the next step.
function UseMany:missing() return not self:is_enough() and self.need or nil end

-- Something else is asked for: what runs is about the first thing.
function UseMany:onUpdate(item)
    self:onClose()
    self.used = false
    self:Show(item)
end

function UseMany:use()
    if self:is_enough() then
        if self.repeated.isAutoing then self.repeated:stopAutoExecute() end
        return UIManager.getInstance():ShowHintMsg("You are in full health", "F4F1E6FF")
    end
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
    self.repeated:setAutoBuyData(self:missing(), pause)
end

function UseMany:onClose()
    if self.repeated.isAutoing then self.repeated:stopAutoExecute() end
end

return UseMany
