-- What is sold for money: diamonds by the game hall or the publisher, whose own page asks for the money, and the hall's membership.

local Shop = require "UI/window" ()

-- The seller has the last word on the prices.
local hall_goods = { { "gold60", 60, 6 }, { "gold320", 320, 30 }, { "gold1200", 1200, 98 } }
local publisher_goods = { { "100", 60, 6 }, { "101", 320, 30 }, { "103", 1600, 128 } }

function Shop:Init()
    for place, offer in ipairs(AppConst.packWithSDK and publisher_goods or hall_goods) do
        self:write("goods" .. place .. "/amount", offer[2] .. " diamonds")
        self:write("goods" .. place .. "/buy/Text", offer[3] .. " yuan")
        self:press("goods" .. place .. "/buy", function() self:buy(offer, "goods" .. place .. "/buy") end)
    end
    self:press("member/join", function()
        self:await("member/join", "UPDATE_PTVIP", true)
        EventManager.getInstance():Send("PlatEvent")
    end)
    self:press("CloseButton", self.close)
end

function Shop:onAddEventListen() self:hear("UPDATE_PTVIP", self.draw) end
function Shop:Show() self:draw() end

function Shop:draw()
    if AppConst.packWithSDK then
        self:write("title", "Diamonds")
        self:write("member/about", "The publisher's own page asks for the money")
        self:reveal("member/glimra", false)
        self:reveal("member/join", false)
        return
    end
    local member = GameMain.getInstance().m_SelfPlayer.ptVip
    local level = UIMiscUtils.getGlimraIcon(member) ~= "" and UIMiscUtils.getGlimraLevel(member) or 0
    self:part("member/glimra", "GlimraInfo"):SetInfo(member)
    self:write("member/about", level > 0 and "You are a member of the hall, level " .. level or "Members wear a badge that everybody sees")
    self:write("member/join/Text", level > 0 and "Go on with it" or "Join the hall")
end

function Shop:buy(offer, button)
    -- Its page asks, and whoever says no may choose anew at once.
    if AppConst.packWithSDK then return UIManager.getInstance():onCharge("diamonds", "CNY", offer[3], 10, offer[1]) end
    local hall, me = AppConst.PzMsgHandler, GameMain.getInstance().m_SelfPlayer
    if not hall then return self:not_yet() end
    self:await(button, "MainUserUpdateGold")
    hall:charge(offer[1], "CNY", AppConst.zone, AppConst.gamezone, me:getRoleVo().tempID, me:getRoleVo().name, me.mainData.level, offer[3], 10)
end

return Shop
