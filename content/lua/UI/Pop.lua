-- Shows one rule of the window manager: each of these windows is bound with another one.

local Pop = require "UI/window" ()

local names = { "PopA", "PopB", "TopPop", "Cached", "ClickOut", "Boxed", "Prio5", "Prio7a", "Prio7b", "NoCross" }
local rules = {
    PopA = "Hides when another window of its kind opens, and comes back when that one closes.",
    PopB = "Hides when another window of its kind opens, and comes back when that one closes.",
    TopPop = "Stands above the others and leaves them alone.",
    Cached = "Is kept for ten minutes after closing. Open it again: it begins only once.",
    ClickOut = "A press beside it closes it.",
    Boxed = "Closes when you travel to another map.",
    Prio5 = "Waits until no more important window is open.",
    Prio7a = "Comes before windows of lower priority.",
    Prio7b = "Comes before windows of lower priority.",
    NoCross = "Doesn't open on maps that several servers share.",
}

function Pop:Init()
    self.begun, self.shown = (self.begun or 0) + 1, 0
    local name = self.behaviour.uiName
    self:write("title", name)
    self:write("rule", rules[name])
    self:press("CloseButton", self.close)
    for i, other in ipairs(names) do
        local button = "others/open" .. (i - 1)
        self:write(button .. "/Text", other)
        self:press(button, function() UIManager.getInstance():Show(other, "from " .. name) end)
        if other == name then
            self:part(button, "Button").Interactable = false
            -- Each a little lower to the right, so that one sees how many are open.
            self.transform.AnchoredPosition = Vector2(i * 22 - 110, 80 - i * 16)
        end
    end
end

function Pop:Show(data)
    self.shown = self.shown + 1
    self:tell(data)
end

function Pop:onUpdate(data) self:tell(data) end

function Pop:tell(data)
    self:write("steps", string.format("begun %d, shown %d %s", self.begun, self.shown, data and "(" .. tostring(data) .. ")" or ""))
end

return Pop
