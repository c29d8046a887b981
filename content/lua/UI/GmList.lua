-- Console lines that are often needed: a press sends one to the server, or opens a window.

local data = require "Data/managers"
local GmList = require "UI/window" ()

local lines = {
    "level 30", "exp 5000", "money 100000", "gold 1000", "vip 4", "hp 1", "kill", "relive", "speed 400", "give 1001 5",
    "map 101", "map 102", "spawn 2002 3", "boss", "robot Dan", "day",
    "open ItemCells", "open Fishing", "frame 30", "open PopA",
}

function GmList:Init()
    self:press("CloseButton", self.close)
    for _, line in ipairs(lines) do
        local row = Objects.Clone(self:node("list/rows/line"), self:node("list/rows").Transform)
        row.Active = true
        Parts.PartOf(row.Transform, "Text", "Text").Value = line
        row:GetComponent("Button").OnClick:Add(function()
            local window, frame = line:match("^open (.+)"), line:match("^frame (%d+)")
            if window then UIManager.getInstance():Show(window)
            elseif frame then self:open_frame(tonumber(frame))
            else data.chatManager:sendGmCmd(line) end
        end)
    end
end

return GmList
