-- What tells a script how far it is, and two things that know their frame.

local Signals = require "UI/window" ()

local told, frame_canvas = { "GlidexStart", "GlidexPlay", "GlidexStep", "GlidexComplete" }, 4

function Signals:Init()
    self:press("panel/flight/fly", function() self:part("panel/flight/gem", "TweenPlayer"):Restart("fly") end)

    self.bell = self:part("panel/bell", "AnimatorEvent")
    self.bell:addEvent(3, "bell", function() self:ring() end)
    self:press("panel/bell/begin", function()
        self.bell:startAnimator("bell", false)
        self:write("panel/bell/about", "It waits")
    end)
    self:press("panel/bell/stop", function()
        self.bell:stopAnimator("bell")
        self:write("panel/bell/about", "It is silent")
    end)

    self:press("panel/sparks/strike", function()
        local spark = Objects.Clone(self:node("panel/sparks/spark"), self:node("panel/sparks/view/group").Transform)
        spark.Transform.LocalPosition = Vector3(math.random(-100, 100), math.random(-48, 48), 0)
        spark.Active = true
    end)

    -- Over the whole frame: a page is smaller than the screen, and not in its middle.
    self.cover = self:node("cover")
    self.cover.Transform:SetParent(UIManager.getInstance():GetParentTransform(frame_canvas), false)
    self:press("panel/night/fall", function()
        self.cover.Transform:SetAsLast()
        self.cover.Active = true
    end)
    self.cover:GetComponent("Button").OnClick:Add(function() self.cover.Active = false end)
end

function Signals:onAddEventListen()
    for _, event in ipairs(told) do self:hear(event, function(_, text) self:write("panel/flight/about", text) end) end
end

function Signals:OnShow()
    self.rung = 0
    self:write("panel/flight/about", "It waits")
    self:write("panel/bell/about", "It is silent")
end

function Signals:OnHide() self.cover.Active = false end
function Signals:OnDestroy() Objects.Destroy(self.cover) end

function Signals:ring()
    self.rung = self.rung + 1
    self:write("panel/bell/about", ("It has rung %d times"):format(self.rung))
    UIMiscUtils.PlaySound(13)
    Tweens.Scale(self:node("panel/bell/star").Transform, Vector3(1.3, 1.3, 1), 0.15):SetLoops(2, 1)
end

return Signals
