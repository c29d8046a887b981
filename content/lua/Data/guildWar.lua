-- The guilds' fight for the five crystals of the old field. Whose they are changes while one looks on.

local guildWar = { owners = { 0, 0, 0, 0, 0 }, wait = 0 }

local field, others = 101, 65000
local map, fighters, buttons = "GuildHegemonyMap", "TobeNumber/TobeNumberLocalMap", "Guild/MineButtons"
-- The crystals of the map.
local points = { { 56, 184 }, { 184, 60 }, { 100, 140 }, { 164, 98 }, { 70, 108 } }
local crystal = 5004
local activity = { id = 3 }

local function own_guild()
    local me = GameMain.getInstance() and GameMain.getInstance().m_SelfPlayer
    return me and me.dwGuildID or 0
end

function guildWar:getIsInActive()
    local here = World.getInstance():getCurrentMapConfig()
    return here ~= nil and here.mapId == field and own_guild() ~= 0 and require("Data/activities").timeIngActiveManager:is_on(activity)
end

function guildWar:getResourcePosByIndex(index) return points[index][1], points[index][2] end
function guildWar:getResourceNpcIdByIndex() return crystal end
function guildWar:getResourceVoByIndex(index) return self.owners[index] end

function guildWar:tick(seconds)
    self.wait = self.wait - seconds
    if self.wait > 0 then return end
    self.wait = 6
    if not UIManager.getInstance():IsShow(map) then return Frames.remove(self.tick, self) end
    local owners = { 0, others, own_guild() }
    self.owners[math.random(#points)] = owners[math.random(#owners)]
    EventManager.getInstance():Send("UpdateGuildActiveSource")
end

-- Nothing moves while nobody looks.
EventManager.getInstance():AddLuaEvent("WIN_OPEN", function(_, window)
    if window == map then
        Frames.remove(guildWar.tick, guildWar)
        Frames.add(guildWar.tick, guildWar)
    end
    return true
end)

-- The buttons of the mine stand on the field for whoever fights there, and the one for its map in the bar, while the fight goes on.
for _, event in ipairs { "MapLoadCmp", "UpdateMainUserRoleVo", "QuitGuild", "onUpdateStartActive", "ONREMSTARTACTIVITY" } do
    EventManager.getInstance():AddLuaEvent(event, function()
        local ui, fights = UIManager.getInstance(), guildWar:getIsInActive()
        if fights then ui:Show(buttons, "btnAddBuffClick0;" .. fighters) else ui:Close(buttons) end
        local bar = ui:getUiGameObjectByName("TopFunction")
        if bar then Parts.Part(bar.Transform, "activeMapBtn").Active = fights end
        return false
    end)
end

guildWar.mine = {
    useExplorationCSharp = function() UIManager.getInstance():ShowHintMsg("You look around. Nothing glitters yet.", "FFC46BFF") end,
    setPeaceGatheringNpcId = function() end,
}

return guildWar
