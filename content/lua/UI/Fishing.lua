-- Fishing for the fun of it: the game itself is the client's, this window starts it and tells the catch.

local fishing = require "Data/fishing"
local Fishing = require "UI/window" ()

local caught_sound = 1

function Fishing:Init()
    self:press("CloseButton", self.close)
    self:press("again", self.cast)
    self.game = self.transform.Owner:GetComponent("UIRandomMoveCom")
    self.game:initRandomMove(self.transform)
end

function Fishing:onAddEventListen() self:hear("FISHING_POWER_FULL", self.caught) end

function Fishing:Show(leaves)
    local me = self:me()
    if me and (me.moveBrickState or me.invadeBombState) then
        UIManager.getInstance():ShowHintMsg("Not with your hands full", "F4F1E6FF")
        return self:close()
    end
    if fishing.is_there() then
        fishing.get_ready()
        return self:cast()
    end
    self:close()
    fishing.go(leaves)
end

function Fishing:cast()
    self:reveal("again", false)
    self:write("about", ("Hold the buttons, or the keys %s and %s."):format(Input.LabelOf(KeyCode.Z), Input.LabelOf(KeyCode.C)))
    self.game:play()
end

function Fishing:caught()
    self:reveal("again", true)
    self:write("about", "You have caught a fish!")
    AudioManager.PlaySound(caught_sound)
    fishing.land()
    self.game:cancelClickEff()
end

function Fishing:me() return GameMain.getInstance().m_SelfPlayer end

function Fishing:onClose()
    self.game:stop()
    self:me():playAni("idle")
    fishing.get_up()
end

return Fishing
