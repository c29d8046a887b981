-- The own place in the ring, and whom one may fight for a better one.

local words = require "UI/words"
local Ladder = require "UI/window" ()

local rows = 4
-- Nobody sees sooner that a row shows somebody else.
local glance = 0.3
-- The client shows no duel to whoever has set this.
local brief = "ArneaIgnorePk"

local function arena() return require("Data/managers").arenaManager end

function Ladder:Init()
    self.shown = {}
    self:press("CloseButton", self.close)
    self:switch("brief", function(_, on) UIMiscUtils.SetInt(brief, on and 1 or 0) end)
    for row = 1, rows do
        self:press("row" .. row .. "/fight", function()
            local opponent = arena().opponents[row]
            if not opponent or GameTime.Now < self.shown[row].since + glance then return end
            arena():fight(opponent.place)
            for other = 1, rows do self:await("row" .. other .. "/fight", "ArenaLadder", true) end
        end)
    end
end

function Ladder:onAddEventListen()
    self:hear("ArenaLadder", self.draw)
    self:hear("EnterArenaScene", self.close)
    self:hear("RECONNECT_SUCCEED", function() arena():open() end)
end

function Ladder:Show()
    self:part("brief", "Toggle").On = UIMiscUtils.GetInt(brief) > 0
    self:draw()
end
function Ladder:onUpdate() self:draw() end

function Ladder:draw()
    local ladder = arena()
    self:write("place", ladder.place > 0 and "You hold place " .. ladder.place or "")
    self:write("left", ladder.left > 0 and ladder.left .. " duels left today" or "Your duels for today are over")
    for row = 1, rows do
        local opponent = ladder.opponents[row]
        local path = "row" .. row
        self:reveal(path, opponent ~= nil)
        local name = opponent and opponent.name
        local before = self.shown[row]
        if not before or before.name ~= name then self.shown[row] = { name = name, since = before and before.name and GameTime.Now or 0 } end
        if opponent then
            self:write(path .. "/place", opponent.place)
            self:write(path .. "/name", words.name(opponent.name))
            self:write(path .. "/level", "Level " .. opponent.level)
            self:picture(path .. "/head", "MainUI/head/headicon" .. opponent.job .. ".png")
            self:part(path .. "/fight", "Button").Interactable = ladder.left > 0
        end
    end
end

return Ladder
