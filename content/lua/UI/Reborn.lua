-- What the next rebirth takes and brings.

local rebirth = require("Data/managers").luaReincarnateManager

local Reborn = require "UI/window" ()

function Reborn:Init()
    self:press("CloseButton", self.close)
    self:press("begin", function() rebirth:begin() end)
end

function Reborn:onAddEventListen()
    self:hear("ReincarnateSucc", self.close)
    self:hear("MainUserLevelUp", self.Show)
end

function Reborn:Show()
    local me, level = GameMain.getInstance().m_SelfPlayer, rebirth:next_level()
    if not level then return self:close() end
    local times = me:getReincarnateLevel()
    self:write("now", JobType.getJobName(me:getJob(), times))
    self:write("then", JobType.getJobName(me:getJob(), times + 1))
    local ready = rebirth:is_ready()
    self:write("about", ready and "You keep all that you have, and strike harder." or "You can be reborn from level " .. level .. " on.")
    self:reveal("begin", ready)
end

return Reborn
