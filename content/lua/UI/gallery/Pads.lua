-- Three ways to enter a number without a keyboard. All pads tell by the same event, so each reader looks at its own.

local Pads = require "UI/window" ()

local price, most = 5, 50

function Pads:Init()
    self.many = self:part("panel/bread/many", "KeyboardInput")
    self.many:setMaxVal(99, most)
    self.many:setMaxClickAddValue(10)
    self:press("panel/bread/buy", function() UIManager.getInstance():ShowHintMsg("You would have bought " .. self.many:getTextVal(), "7BE07AFF") end)
    self.level, self.score = self:part("panel/level/pad", "KeyboardCom"), self:part("panel/score/pad", "OneKeyboardCom")
    self.least, self.sum = 30, 0
    self:press("panel/level/field", function() self:open(self.level) end)
    self:press("panel/score/field", function() self:open(self.score) end)
end

function Pads:onAddEventListen()
    self:hear("keyboardValChange", self.changed)
    self:hear("keyboardValShure", self.draw)
end

function Pads:OnShow() self:draw() end

function Pads:open(pad)
    self.open_pad = pad
    pad:setVisible(true)
end

function Pads:changed()
    if self.open_pad == self.level and self.level.Owner.Active then self.least = self.level:getNum()
    elseif self.open_pad == self.score and self.score.Owner.Active then self.sum = self.sum + self.score:getNum() end
    self:draw()
end

function Pads:draw()
    if not self.many then return end
    self:write("panel/bread/price", "Bread at " .. price .. " silver,\nat most " .. most)
    self:write("panel/bread/buy/Text", "Buy for " .. self.many:getTextVal() * price)
    self:write("panel/level/field/Text", "Level " .. self.least)
    self:write("panel/score/sum", "Sum: " .. self.sum)
end

return Pads
