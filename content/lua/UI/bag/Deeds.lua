-- What the player has achieved, and what is still to come.

local achievements = require("Data/managers").AchieveManager
local Deeds = require "UI/window" ()

function Deeds:onAddEventListen() self:hear("MainUserLevelUp", self.draw) end
function Deeds:OnShow() self:draw() end

function Deeds:draw()
    local own = GameMain.getInstance().m_SelfPlayer.level
    for i, deed in ipairs(achievements.list) do
        local row, done = "panel/rows/row" .. i, own >= deed.level
        self:write(row .. "/name", ("<color=#%s>%s</color>"):format(done and "F2E3B0" or "8A93A4", deed.name))
        self:write(row .. "/about", "Reach level " .. deed.level)
        self:reveal(row .. "/done", done)
    end
end

return Deeds
