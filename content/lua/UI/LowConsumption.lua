-- Darkens the screen while the game rests to save power.

local LowConsumption = require "UI/window" ()

function LowConsumption:Init() self:press("night", function() self:rest(false) end) end
function LowConsumption:onAddEventListen() self:hear("EnterLowConsumptionState", function() self:rest(true) end) end

function LowConsumption:rest(resting)
    self:reveal("night", resting)
    GameMain.SetIsLowComsumptionState(resting)
    EventManager.getInstance():Send("LowConsumptionStateChange")
end

function LowConsumption:Update()
    local now = os.date("%H:%M")
    if now == self.now then return end
    self.now = now
    self:write("night/clock", now)
end

return LowConsumption
