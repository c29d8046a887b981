-- Dungeons: the way in, what is said there, and the way out. The server knows who may enter and who waits inside.

local commands = require "Data/commands"
local notices = require "Data/notices"

local dungeon_command, enter, leave, wave = 31, 40, 41, 42
local kind_of_map, inside = 2, 1
local tower, first_floor = 106, 1
local exit_window, floor_window = "ExitActivityMap", "jcytActivity/jiucengyaotaSceneTop"

local dungeons = {}

function dungeons:isInDungeonMap()
    local map = World.getInstance():getCurrentMapConfig()
    return map ~= nil and map.luaMapType == kind_of_map
end

-- Whoever would go elsewhere and lose his place is told so.
function dungeons:must_leave_first()
    if not self:isInDungeonMap() then return false end
    UIManager.getInstance():ShowHintMsg("Leave this dungeon first")
    return true
end

function dungeons:isForbidAutoAttack() return false end
function dungeons:isExpDunCan() return false end
function dungeons:isStoryDunCan() return false end
function dungeons:isChapterPassForHost() return false end

function dungeons:RequestEnterDungeon(map)
    local request = LuaRequest(dungeon_command, enter)
    request.getBuffer:writeUint32(map)
    request:SendCmd()
end

function dungeons:requestEnterMonsterTower() self:RequestEnterDungeon(tower) end
function dungeons:leaveDungeon() LuaRequest(dungeon_command, leave):SendCmd() end

local function say(text, seconds) notices.say("chat/ActiveMsg", text, seconds) end

EventManager.getInstance():AddLuaEvent("MapLoadCmp", function()
    local ui, was_inside = UIManager.getInstance(), dungeons.inside
    dungeons.inside = dungeons:isInDungeonMap()
    if dungeons.inside then
        World.getInstance().dungeonState = inside
        ui:Show(exit_window, "31-41-Back to the town?")
        if World.getInstance():getCurrentMapConfig().mapId == tower then
            ui:Show(floor_window, first_floor)
            ui:Show("TaskTrace")
        end
        GameMain.getInstance().m_SelfPlayer:StartAutoAttackTarget("dungeons")
    elseif was_inside then
        ui:Close(exit_window)
        ui:Close("TaskTrace")
        -- Whoever came for a task goes on with it.
        require("Data/managers").luaTaskManager:go_on_in(1)
    end
    return false
end)

commands.listen(dungeon_command, wave, function(respond)
    local body = respond.buffer
    local now, all, seconds = body:readByte(), body:readByte(), body:readByte()
    if now <= all then return say("Wave " .. now .. " of " .. all, 3) end
    EventManager.getInstance():Send("DungeonTime")
    say("All is quiet now. You are led out in a moment", seconds)
end)

return { dungeonManager = dungeons }
