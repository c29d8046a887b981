-- What the game hall sells for money: diamonds, and its own membership. Its own page asks for the money.

local Shop = require "UI/window" ()

-- The hall has the last word on the prices.
local goods = { { "gold60", 60, 6 }, { "gold320", 320, 30 }, { "gold1200", 1200, 98 } }

function Shop:Init()
    for place, offer in ipairs(goods) do
        self:write("goods" .. place .. "/amount", offer[2] .. " diamonds")
        self:write("goods" .. place .. "/buy/Text", offer[3] .. " yuan")
        self:press("goods" .. place .. "/buy", function() self:buy(offer) end)
    end
    self:press("member/join", function() EventManager.getInstance():Send("PlatEvent") end)
    self:press("CloseButton", self.close)
end

function Shop:onAddEventListen() self:hear("UPDATE_PTVIP", self.draw) end
function Shop:Show() self:draw() end

function Shop:draw()
    local member = GameMain.getInstance().m_SelfPlayer.ptVip
    local level = UIMiscUtils.getGlimraIcon(member) ~= "" and UIMiscUtils.getGlimraLevel(member) or 0
    self:part("member/glimra", "GlimraInfo"):SetInfo(member)
    self:write("member/about", level > 0 and "You are a member of the hall, level " .. level or "Members wear a badge that everybody sees")
    self:write("member/join/Text", level > 0 and "Go on with it" or "Join the hall")
end

function Shop:buy(offer)
    local hall, me = AppConst.PzMsgHandler, GameMain.getInstance().m_SelfPlayer
    if not hall then return self:not_yet() end
    hall:charge(offer[1], "CNY", AppConst.zone, AppConst.gamezone, me:getRoleVo().tempID, me:getRoleVo().name, me.mainData.level, offer[3], 10)
end

return Shop
