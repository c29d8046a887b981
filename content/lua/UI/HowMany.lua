-- Asks for a number. Opened with what is asked, the most that can be had, and who wants to know:
--   UIManager.getInstance():Show("HowMany", { title = "Split", about = "…", most = 11, verb = "Take out", done = function(number) … end })
-- With "price" the button names what all of them cost, in "money".

local HowMany = require "UI/window" ()

function HowMany:Init()
    self:press("CloseButton", self.close)
    self.number = self:part("number", "KeyboardInput")
    self:press("ok", function()
        local done, number = self.asked.done, self.number:getTextVal()
        self:close()
        if done then done(number) end
    end)
end

function HowMany:onAddEventListen() self:hear("keyboardValChange", self.draw) end

function HowMany:Show(asked)
    self.asked = asked or {}
    self:write("title", self.asked.title or "How many?")
    self:write("about", self.asked.about or "")
    self.number:setMaxVal(self.asked.most or 1, self.asked.most or 1)
    self:draw()
end

HowMany.onUpdate = HowMany.Show

function HowMany:draw()
    if not self.asked then return end
    local number = self.number:getTextVal()
    local price = self.asked.price and (" for %d%s"):format(number * self.asked.price, self.asked.money) or ""
    self:write("ok/Text", (self.asked.verb or "Take") .. " " .. number .. price)
end

return HowMany
