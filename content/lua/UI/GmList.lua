-- Console lines that are often needed: a press sends one to the server, or opens a window.

local data = require "Data/managers"
local GmList = require "UI/window" ()

local lines = {
    "level 30", "exp 5000", "money 100000", "gold 1000", "vip 4", "hp 1", "kill", "relive", "speed 400", "give 1001 5",
    "map 101", "map 102", "spawn 2002 3", "boss", "robot Dan", "day",
    "open ItemCells", "open Fishing", "frame 30", "open PopA", "model 2", "model 3", "still 101",
}

function GmList:Init()
    self:press("CloseButton", self.close)
    for _, line in ipairs(lines) do
        local row = Objects.Clone(self:node("list/rows/line"), self:node("list/rows").Transform)
        row.Active = true
        Parts.PartOf(row.Transform, "Text", "Text").Value = line
        row:GetComponent("Button").OnClick:Add(function()
            local window, frame = line:match("^open (.+)"), line:match("^frame (%d+)")
            local mount, map = line:match("^model (%d+)"), line:match("^still (%d+)")
            if window then UIManager.getInstance():Show(window)
            elseif frame then self:open_frame(tonumber(frame))
            elseif mount then UIManager.getInstance():UIModelShow(tonumber(mount), 1, 1, "", false, true)
            elseif map then
                -- The last picture of this map stays until the next one has a camera.
                local nowhere = Vector3(0, 0, 0)
                UIManager.getInstance():PrintScreenLoadMap(nil, nil, nowhere, nowhere, nowhere)
                data.chatManager:sendGmCmd("map " .. map)
            else data.chatManager:sendGmCmd(line) end
        end)
    end
end

return GmList
