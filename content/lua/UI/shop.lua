-- Makes the table of a window that sells things: require "UI/shop" (function(npc) return goods, pays_with end). The server has the last word.

local data = require "Data/managers"

local money = {
    diamonds = { price = "gold", own = "gold", way = 0, icon = "gold", name = " diamonds", changed = "MainUserUpdateGold" },
    silver = { price = "price", own = "bindMoney", way = 2, icon = "money", name = " silver", changed = "MainUserUpdateMoney" },
}
local most = 99

local function definition(kind) return GameTblManager.getInstance():getPropBaseVo(kind) end

local shop = {}

function shop:Init()
    self.options = ItemRenderParam.CreateDefealtItemRenderParam(self.behaviour, true, self:node("list"), true)
    self.rows = {}
    self:press("CloseButton", self.close)
end

function shop:onAddEventListen() self:hear(money[self.pays_with].changed, self.write_own) end

function shop:Show(wish)
    self.offers = self.goods(wish)
    for index, offer in ipairs(self.offers) do
        local path, row = self:row(index), definition(offer.item)
        self:reveal(path, true)
        local item = PropVo()
        item.propId = offer.item
        item:setNum(1)
        self:part(path .. "/cell", "UIItemRender"):SetData(index, item, self.options)
        self:write(path .. "/name", row:getNameWithQualityColor(false, "", ""))
        self:write(path .. "/price", offer[money[self.pays_with].price])
        self:reveal(path .. "/many", row.maxNum > 1)
    end
    for index = #self.offers + 1, #self.rows do self:reveal(self.rows[index], false) end
    self:write_own()
end

shop.onUpdate = shop.Show

-- The path of a row, which is made when it is needed first.
function shop:row(index)
    if not self.rows[index] then
        local node = Objects.Clone(self:node("list/rows/row"), self:node("list/rows").Transform)
        node.Name = "row" .. index
        local path = "list/rows/row" .. index
        self.rows[index] = path
        self:picture(path .. "/coin", "MainUI/head/" .. money[self.pays_with].icon .. ".png")
        self:press(path .. "/buy", function() self:buy(self.offers[index], 1, path .. "/buy") end)
        self:press(path .. "/many", function() self:ask(self.offers[index], path .. "/many") end)
    end
    return self.rows[index]
end

function shop:owned() return GameMain.getInstance().m_SelfPlayer.mainData[money[self.pays_with].own] end

-- "1,234,567"
local function grouped(number)
    local text, again = string.format("%d", number), 1
    while again > 0 do text, again = text:gsub("^(%d+)(%d%d%d)", "%1,%2") end
    return text
end

function shop:write_own() self:write("own", "You have " .. grouped(self:owned()) .. money[self.pays_with].name) end

function shop:ask(offer, button)
    local affordable = self:owned() // offer[money[self.pays_with].price]
    local room = data.luaPropManager:room_for(offer.item)
    if affordable < 1 or room < 1 then return self:buy(offer, 1, button) end
    self.asks = true
    UIManager.getInstance():Show("HowMany", {
        title = definition(offer.item).name, about = "How many do you want?", most = math.min(most, affordable, room), verb = "Buy",
        price = offer[money[self.pays_with].price], money = money[self.pays_with].name,
        done = function(number) self:buy(offer, number) end,
    })
end

-- The question goes with its stall.
function shop:onClose()
    if self.asks then UIManager.getInstance():Close("HowMany") end
    self.asks = false
end

function shop:buy(offer, number, button)
    if number < 1 then return end
    if self:owned() < offer[money[self.pays_with].price] * number then
        if self.pays_with == "diamonds" then return UIManager.getInstance():Show("goldNotEnoughTips") end
        return UIManager.getInstance():ShowHintMsg("You have too little silver", "F07A6AFF")
    end
    if not data.luaPropManager:has_room_for(offer.item, number) then return end
    data.luaPropManager:buyMallItem(offer.item, number, 0, money[self.pays_with].way)
    if button then self:await(button, money[self.pays_with].changed) end
end

-- What a person sells for one kind of money.
local function sold_by(npc, pays_with)
    local offers = {}
    for _, offer in ipairs(require("Data/goods")[npc] or {}) do
        if offer[money[pays_with].price] then offers[#offers + 1] = offer end
    end
    return offers
end

return function(pays_with, goods)
    local window = require "UI/window" ()
    for name, value in pairs(shop) do window[name] = value end
    window.pays_with = pays_with
    window.goods = goods or function() return sold_by(0, pays_with) end
    return window, sold_by
end
