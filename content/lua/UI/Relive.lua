-- After the own death: rise in safety for nothing, or on the spot for diamonds.

local words = require "UI/words"
local Relive = require "UI/window" ()

local in_safety, on_the_spot = 1, 2

function Relive:Init()
    self:press("card/town", function() self:rise(in_safety) end)
    self:press("card/here", function() self:rise(on_the_spot) end)
end

function Relive:onAddEventListen()
    self:hear("MainPlayerDie", self.draw)
    self:hear("MainUserUpdateGold", self.draw)
end

function Relive:Show() self:draw() end
function Relive:onUpdate() self:draw() end

function Relive:draw()
    local death = ScenePlayerManager.getInstance().dieUserCmd
    local killer = death and death.killerName or ""
    self:write("card/killer", killer ~= "" and "Struck down by " .. words.name(killer) or "Catch your breath.")
    local price, data = death and death.gold or 0, GameMain.getInstance().m_SelfPlayer.mainData
    local affordable = data ~= nil and data.gold >= price
    self:write("card/here/Text", price > 0 and "Here: " .. price .. " diamonds" or "Rise here")
    self:part("card/here", "Button").Interactable = affordable
end

function Relive:rise(kind)
    -- Whoever wants to be safe doesn't run back to what has struck him down.
    if kind == in_safety then GameMain.getInstance().m_SelfPlayer:StopAutoAttackTarget() end
    local death = ScenePlayerManager.getInstance().dieUserCmd
    local request = LuaRequest(9, 3)
    request.getBuffer:writeByte(kind)
    request.getBuffer:writeByte(death and death.deathType or 0)
    request:SendCmd()
    for _, button in ipairs { "card/town", "card/here" } do self:await(button, "MainPlayerRelive") end
end

return Relive
