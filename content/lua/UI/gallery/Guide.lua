-- Leads through three presses. Whoever presses beside them three times is let go.

local Guide = require "UI/window" ()

local steps, patience = 3, 3

function Guide:Init()
    self:press("panel/begin", function() self:go_to(1) end)
    for step = 1, steps do
        self:press("panel/step" .. step, function()
            if step == self.step then self:go_to(step + 1) end
        end)
    end
end

function Guide:onAddEventListen()
    self:hear("UI_GUIDE_CLICK_ERROR", function()
        if not self.step then return end
        self.wrong = self.wrong + 1
        self:write("tip/Text", self.wrong < patience and "The lit one, please" or "As you like")
        if self.wrong == patience then self:finish("You went your own way.") end
    end)
end

function Guide:OnShow() self:finish("A guide darkens all but what comes next.") end
function Guide:OnHide() self.step = nil end

function Guide:go_to(step)
    if step > steps then return self:finish("Well done! Nothing else could be pressed.") end
    self.step, self.wrong = step, step == 1 and 0 or self.wrong
    local target = self:node("panel/step" .. step).Transform
    self:reveal("mask", true)
    self:part("mask", "HollowOutMask"):SetTarget(target)
    self:write("tip/Text", "Press here: " .. step .. " of " .. steps)
    self:reveal("tip", true)
    local place = target.LocalPosition
    self:node("tip").Transform.LocalPosition = Vector3(place.x, place.y - 62, 0)
end

function Guide:finish(words)
    self.step = nil
    self:reveal("mask", false)
    self:reveal("tip", false)
    self:write("panel/about", words)
end

return Guide
