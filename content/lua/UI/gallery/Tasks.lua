-- Lists of tasks inside a panel of one's own, and a wheel that tells a script where it stands.

local Tasks = require "UI/window" ()

local parts, part = 4, 90

function Tasks:Init()
    self.lists = { self:part("panel/ruins", "UIRuinsTaskItem"), self:part("panel/shared", "UIBaoJiDianTaskItem") }
    self.wheel = self:part("panel/wheel/arrow", "TurnTableCom")
    self.wheel:setTurnFinishLuaFun(self, "stands")
    self:press("panel/turn", function()
        self.drawn = math.random(parts)
        self:write("panel/result", "")
        self.wheel:StartTurn((1 - self.drawn) * part)
    end)
end

function Tasks:stands() self:write("panel/result", "It stands at " .. self.drawn) end

function Tasks:OnShow()
    for _, list in ipairs(self.lists) do list:addEvent() end
end

function Tasks:OnHide()
    for _, list in ipairs(self.lists) do list:removeAllEventListen() end
end

return Tasks
