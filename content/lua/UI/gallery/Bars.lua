-- Bars that take their time. Copy from here for experience, bosses and cooldowns.

local Bars = require "UI/window" ()

local most_layers = 5

function Bars:Init()
    self.exp = self:part("panel/exp/bar", "UIAniProgressBar")
    self.exp:complete(function() self:reached() end)
    self:press("panel/exp/some", function() self:gain(12) end)
    self:press("panel/exp/much", function() self:gain(45) end)
    self:press("panel/exp/levels", function() self:gain(300) end)
    self:press("panel/exp/anew", self.begin)

    self.life = self:part("panel/boss/life", "progressbarAnim")
    self:press("panel/boss/hit", function() self:strike(18) end)
    self:press("panel/boss/smash", function() self:strike(70) end)
    self:press("panel/boss/heal", function() self:rest() end)

    self.ring = self:part("panel/ring", "CircleProcess")
    self.ring:setSpeed(2)
    self:press("panel/ring/gather", function() self:gather(100) end)
    self:press("panel/ring/half", function() self:gather(50) end)

    self:press("panel/fill/cast", function()
        self:write("panel/fill/state", "It rests")
        self:part("panel/fill/icon/shade", "ImgFillAmountAniCom"):starGlidexTo(1, 0, 3, self, "rested")
    end)
end

function Bars:OnShow()
    self:begin()
    self:rest()
    self:write("panel/fill/state", "Ready")
    self:part("panel/ring/upright", "UIVProgressbar"):SetPercentage(0)
end

function Bars:begin()
    self.level, self.percent, self.coming = 30, 0, {}
    self.exp:InitPercentage()
    self:write("panel/exp/level", "Level 30")
end

-- Each level is a value of its own: the bar shows one after another.
function Bars:gain(percent)
    local gained = self.percent + percent
    repeat
        local full = gained >= 100
        if full then gained, self.level = gained - 100, self.level + 1 end
        self.percent = math.min(gained, 100)
        table.insert(self.coming, self.level)
        self.exp:SetPercentage(gained >= 100 and 0 or gained, full)
    until gained < 100
end

function Bars:reached() self:write("panel/exp/level", "Level " .. table.remove(self.coming, 1)) end

function Bars:rest()
    self.layers, self.left = most_layers, 100
    self:draw_boss(true)
end

function Bars:strike(percent)
    self.left = self.left - percent
    if self.left <= 0 then
        self.layers, self.left = self.layers - 1, self.left + 100
        if self.layers == 0 then return self:rest() end
    end
    self:draw_boss(false)
end

function Bars:draw_boss(healed)
    -- 4 is the last layer, with nothing behind it; the last but one is told apart by its number.
    self.life:init(self.left, self.layers == 1 and 4 or most_layers - self.layers, self.layers, healed)
    self:write("panel/boss/layers", "× " .. self.layers)
end

function Bars:gather(percent)
    self:part("panel/ring/upright", "UIVProgressbar"):SetPercentage(percent)
    self.ring.currentAmout = 0
    self.ring.targetProcess = percent
    self.ring:startProcess()
end

function Bars:rested() self:write("panel/fill/state", "Ready") end

return Bars
