-- What diamonds buy. Whoever comes here for an item finds it first.

local data = require "Data/managers"
local Mall = require "UI/window" ()

local rows = 5
-- The server has the last word on the prices.
local goods = { { 3001, 100 }, { 3002, 200 }, { 500, 20 }, { 1004, 8 }, { 1003, 20 } }

function Mall:Init()
    self.options = ItemRenderParam.CreateDefealtItemRenderParam(self.behaviour, true, nil, true)
    for row = 1, rows do self:press("row" .. row .. "/buy", function() self:buy(row) end) end
    self:press("CloseButton", self.close)
end

function Mall:onAddEventListen() self:hear("MainUserUpdateGold", self.write_gold) end

function Mall:Show()
    local wanted = GuidQuickBuyManager.getInstance().currPropId
    self.offers = {}
    for _, offer in ipairs(goods) do table.insert(self.offers, offer[1] == wanted and 1 or #self.offers + 1, offer) end
    for row, offer in ipairs(self.offers) do
        local item = PropVo()
        item.propId = offer[1]
        self:part("row" .. row .. "/cell", "UIItemRender"):SetData(row, item, self.options)
        self:write("row" .. row .. "/name", GameTblManager.getInstance():getPropBaseVo(offer[1]).name)
        self:write("row" .. row .. "/price", offer[2])
    end
    self:write_gold()
end

function Mall:write_gold() self:write("own", "You have " .. string.format("%d", GameMain.getInstance().m_SelfPlayer.mainData.gold) .. " diamonds") end

function Mall:buy(row)
    local offer = self.offers[row]
    if GameMain.getInstance().m_SelfPlayer.mainData.gold < offer[2] then return UIManager.getInstance():Show("goldNotEnoughTips") end
    data.luaPropManager:buyMallItem(offer[1], 1, 0, 0)
end

return Mall
