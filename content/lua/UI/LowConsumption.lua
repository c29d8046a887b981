-- Darkens the screen while the game rests to save power.

local LowConsumption = require "UI/window" ()

function LowConsumption:Init() self:press("night", function() self:rest(false) end) end
function LowConsumption:onAddEventListen() self:hear("EnterLowConsumptionState", function() self:rest(true) end) end

function LowConsumption:rest(resting)
    Frames.remove(self.tick, self)
    if resting then Frames.add(self.tick, self) end
    self:reveal("night", resting)
    GameMain.SetIsLowComsumptionState(resting)
    EventManager.getInstance():Send("LowConsumptionStateChange")
end

function LowConsumption:tick()
    local now = TimeUtils.getCurDateTimeFormatStr("HH:mm")
    if now == self.now then return end
    self.now = now
    self:write("night/clock", now)
end

function LowConsumption:OnDestroy() Frames.remove(self.tick, self) end

return LowConsumption
