-- Darkens the screen while the game rests to save power: when the player has stood idle for as long as "mapGuaJi" says, until a press or a key.

local LowConsumption = require "UI/window" ()

function LowConsumption:Init() self:press("night", function() self:rest(false) end) end
function LowConsumption:onAddEventListen()
    self:hear("EnterLowConsumptionState", function() self:rest(true) end)
    self:hear("AbsenceOfMindEvent", function() self:rest(true) end)
end

function LowConsumption:rest(resting)
    Frames.remove(self.tick, self)
    if resting then Frames.add(self.tick, self) end
    self:reveal("night", resting)
    GameMain.SetIsLowComsumptionState(resting)
    EventManager.getInstance():Send("LowConsumptionStateChange")
end

function LowConsumption:tick()
    -- Nobody else hears the key that wakes.
    if Input.AnyKeyDown and not Input.ButtonDown(0) then return self:rest(false) end
    local now = TimeUtils.getCurDateTimeFormatStr("HH:mm")
    if now == self.now then return end
    self.now = now
    self:write("night/clock", now)
end

function LowConsumption:OnDestroy() Frames.remove(self.tick, self) end

return LowConsumption
