-- The guilds' fight for the crystals of the old field. The server tells whose they are.

local guildWar = { owners = {} }

local field = 101
local crystal_command, holders = 38, 85
local fighters, buttons = "TobeNumber/TobeNumberLocalMap", "Guild/MineButtons"
local crystal = 5004
local function points() return (require("Data/whereabouts").places[field] or {})[crystal] or {} end
local activity = { id = 3 }

local function own_guild()
    local me = GameMain.getInstance() and GameMain.getInstance().m_SelfPlayer
    return me and me.dwGuildID or 0
end

function guildWar:getIsInActive()
    local here = World.getInstance():getCurrentMapConfig()
    return here ~= nil and here.mapId == field and own_guild() ~= 0 and require("Data/activities").timeIngActiveManager:is_on(activity)
end

function guildWar:getResourcePosByIndex(index) return table.unpack(points()[index] or {}) end
function guildWar:getResourceNpcIdByIndex() return crystal end
function guildWar:getResourceVoByIndex(index) return self.owners[index] or 0 end

require("Data/commands").listen(crystal_command, holders, function(respond)
    for i = 1, #points() do guildWar.owners[i] = respond.buffer:readQWORD() end
    EventManager.getInstance():Send("UpdateGuildActiveSource")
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
