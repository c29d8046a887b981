-- How a duel ended: back to the map, or on to the next one.

local words = require "UI/words"
local Result = require "UI/window" ()

local function arena() return require("Data/managers").arenaManager end

-- The one who stands next above.
local function next_opponent() return arena().opponents[#arena().opponents] end

function Result:Init()
    self:press("card/back", function() ArenaPkManager.getInstance():LeaveArenaMap() end)
    -- The next duel closes the window. Until then the way back stays open, since the server may refuse.
    self:press("card/next", function()
        arena():fight(next_opponent().place)
        self:await("card/next", "ArenaLadder", true)
    end)
end

function Result:onAddEventListen() self:hear("ArenaLadder", self.offer) end

function Result:Show()
    local duel = ArenaPkManager.getInstance().arenaPKInfo
    if not duel then return end
    local won = duel.isSucc == 1
    local defender = words.name(duel.defenceRoleInfo.roleVo.name)
    self:write("card/title", won and "Victory" or "Defeat")
    self:part("card/title", "Text").Color = won and Color(1, 0.84, 0.4, 1) or Color(0.75, 0.8, 0.9, 1)
    self:write("card/about", (won and "You have beaten " or "You have lost to ") .. defender)
    self:write("card/place", "You hold place " .. duel.finalPlace)
    self:offer()
end

function Result:offer() self:reveal("card/next", arena():IsHaveChallengeTime() and next_opponent() ~= nil) end

return Result
