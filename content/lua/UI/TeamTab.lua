-- The second tab of the task column: who walks with the player.

local team = require("Data/managers").teamManager
local words = require "UI/words"
local TeamTab = require "UI/window" ()

local most = 5

function TeamTab:Init()
    for i = 1, most do
        self:press("member" .. i, function()
            local member = team.memberList[i]
            require("Data/managers").luaPopMenuManager:at_player(member.name, member.id)
        end)
    end
    self:press("leave", function() team:leave() end)
    self:hear("TeamInfoChange", self.draw)
    self:draw()
end

function TeamTab:draw()
    for i = 1, most do
        local member = team.memberList[i]
        self:reveal("member" .. i, member ~= nil)
        if member then self:write("member" .. i .. "/Text", words.name(member.name)) end
    end
    self:reveal("alone", #team.memberList == 0)
    self:reveal("leave", #team.memberList > 0)
end

function TeamTab:OnDestroy() self.behaviour:removeLuaEventListen("TeamInfoChange") end

return TeamTab
