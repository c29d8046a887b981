-- The counting house: what silver buys.

local data = require "Data/managers"
local Charge = require "UI/window" ()

-- The server has the last word on the prices.
local goods = { { 1007, 500 }, { 1008, 2000 }, { 9762, 1500 }, { 1001011, 1000 }, { 1006, 10 }, { 106002013, 200 }, { 106001013, 200 }, { 106001024, 800 } }

function Charge:Init()
    self.options = ItemRenderParam.CreateDefealtItemRenderParam(self.behaviour, true, nil, true)
    for row, offer in ipairs(goods) do
        self:press("row" .. row .. "/buy", function() self:buy(offer) end)
        local item = PropVo()
        item.propId = offer[1]
        self:part("row" .. row .. "/cell", "UIItemRender"):SetData(row, item, self.options)
        self:write("row" .. row .. "/name", GameTblManager.getInstance():getPropBaseVo(offer[1]).name)
        self:write("row" .. row .. "/price", offer[2])
    end
    self:press("CloseButton", self.close)
end

function Charge:onAddEventListen() self:hear("MainUserUpdateMoney", self.write_money) end
function Charge:Show() self:write_money() end
function Charge:write_money() self:write("own", "You have " .. string.format("%d", GameMain.getInstance().m_SelfPlayer.mainData.bindMoney) .. " silver") end

function Charge:buy(offer)
    if GameMain.getInstance().m_SelfPlayer.mainData.bindMoney < offer[2] then
        return UIManager.getInstance():ShowHintMsg("You have too little silver", "F07A6AFF")
    end
    data.luaPropManager:buyMallItem(offer[1], 1, 0, 0)
end

return Charge
