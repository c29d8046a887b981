-- What is special about a place, as far as scripts know it: the client shows more there, or less.

local field, dungeon = 101, 2
-- The kind of boss whose grave takes a calling horn
local called_by_horn = 1
local items, call = 38, 84

-- How much each blow of a boss takes, more or less.
local miasma = { [2010] = 32 }

local bosses = { GetNpcIdByFlageId = function() return 2010 end }
function bosses:getBossMiasmaByNpcId(npc) return miasma[npc] or 0 end
function bosses:getBossDeadOptByNpcId() return 1 end

local function mark()
    local game, here = GameMain.getInstance(), World.getInstance():getCurrentMapConfig()
    if not game or not here then return end
    game.isMasima = here.mapId == field
    game.worldBossMapType = here.mapId == field and called_by_horn or 0
    -- Whoever fights wave after wave hears of new things afterwards.
    game.isChongWuMap = here.luaMapType == dungeon
    -- Where guilds fight everybody is a rival, and what one has brought down stands over one's head.
    local fights = require("Data/guildWar"):getIsInActive()
    game.isToBeNumberOneMap, game.isKingBattleMap = fights, fights
end

local events = EventManager.getInstance()
for _, event in ipairs { "MapLoadCmp", "UpdateMainUserRoleVo", "QuitGuild", "onUpdateStartActive", "ONREMSTARTACTIVITY" } do
    events:AddLuaEvent(event, function()
        mark()
        return false
    end)
end

events:AddLuaEvent("updateUseBossUpdateCard", function()
    LuaRequest(items, call):SendCmd()
    return false
end)

return { wildBossManager = bosses }
