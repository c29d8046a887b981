-- Whoever gathers for a task goes on by himself until there are enough, and whoever died for one tries again.

local bag = require "Data/bag/bag"

local manager = TaskManager.getInstance
local doing, gathers, reports = 1, "8", "10"
-- The player catches some breath first.
local breath = 2
local by_itself = 2

local guild_clerk = 1004
TaskManager.GUILD_TASK_NPC = guild_clerk

local tasks = {}

-- Whoever sells things and has nothing to say about tasks shows his goods, and some tell a story. All other dialogues are the client's.
function tasks:showVisitNpcUI(npc, answer)
    if require("Data/films").filmManager:told_by(npc) then return true end
    if npc == 0 or answer ~= "" or not require("Data/goods")[npc] then return false end
    UIManager.getInstance():Show("Stall", npc)
    return true
end

-- What the body still shows doesn't matter. Whoever has walked off has other plans.
function tasks:go_on()
    if GameTime.Now < self.rested then return end
    local player = GameMain.getInstance().m_SelfPlayer
    if player:isAttacking() or player:isGathering() then return end
    Frames.remove(self.go_on, self)
    if manager():isFollowing() and not player:isMoving() then manager():continueDoTask() end
end

function tasks:go_on_in(seconds, step)
    step = step or self.go_on
    Frames.remove(step, self)
    self.rested = GameTime.Now + seconds
    Frames.add(step, self)
end

local function command_of(task) return TaskXmlParser.getTaskCommandParams(task) or {} end

-- Whoever has no room for another one has just read so, and would leave it at his feet.
local function has_room_for(task)
    local command = command_of(task)
    return command.action ~= gathers or bag:room_for(tonumber(command.parm)) > 0
end

-- Whoever fights in the meantime has other plans, and whoever got the last one needs no other.
function tasks:seek_another()
    local player = GameMain.getInstance().m_SelfPlayer
    local fights = player:isAttacking() or player:isAutoAttacking()
    if not fights and GameTime.Now < self.rested then return end
    Frames.remove(self.seek_another, self)
    local followed = manager().autoDoTaskData
    local needs = manager():isFollowing() and manager():CheckSubTaskVo(followed.mainId, followed.subId, doing) and has_room_for(followed)
    if needs and not fights and not player:isMoving() then manager():continueDoTask() end
end

-- A plant that somebody else gets brings no news of the task. What refuses itself twice is left alone.
local wanted, refused
EventManager.getInstance():AddLuaEvent("SendGather", function(_, plant)
    local found = SceneNpcManager.getInstance():getNpcByTempId(plant)
    wanted = found and manager():TakeUpGathering(found.npcData.baseId) and plant or nil
    if wanted and wanted ~= refused then tasks:go_on_in(breath, tasks.seek_another) end
    refused = wanted
    return false
end)

EventManager.getInstance():AddLuaEvent("GATHER_STATE", function(_, gathers)
    if gathers then
        refused = nil
        Frames.remove(tasks.seek_another, tasks)
    elseif wanted and not SceneNpcManager.getInstance():getNpcByTempId(wanted) then tasks:go_on_in(breath, tasks.seek_another) end
    return false
end)

function tasks:EnterLogin()
    Frames.remove(self.go_on, self)
    Frames.remove(self.seek_another, self)
    self.done = nil
end

-- Nobody is sent back to what waits for a tap, such as a boss.
EventManager.getInstance():AddLuaEvent("MainPlayerRelive", function()
    local followed = manager().autoDoTaskData
    local step = manager():isFollowing() and manager():getSubTaskCfg(followed.mainId, followed.subId)
    if step and step.needAutoDoTask > 0 then tasks:go_on_in(breath) end
    return false
end)

-- What the wheel behind the last daily task can bring, until it has been turned.
local most_silver, rounds = 2000, 20

EventManager.getInstance():AddLuaEvent("UpdateDailyTask", function()
    local today = manager().dailyTaskData
    if today and (today.curLoop < rounds or manager().dailyTurnTableMoney == 0) then manager().dailyTurnTableMoney = most_silver end
    return false
end)

-- Whoever reached a plant while there was no connection has asked for it in vain.
function tasks:OnLineBack()
    if command_of(manager().autoDoTaskData).action == gathers then self:go_on_in(breath) end
end

local function is_followed(task)
    local followed = manager().autoDoTaskData
    return followed.mainId == task.mainId and followed.subId == task.subId
end

-- Enough is enough: a tap on the task ends it. A walk to the next one would begin the fight anew.
local function rest() GameMain.getInstance().m_SelfPlayer:StopMoveAndAttack("tasks", true, false) end

EventManager.getInstance():AddLuaEvent("UpdateTakState", function(_, task)
    if not is_followed(task) or not manager():isFollowing() then return false end
    -- Whoever has sold or stored what he gathered isn't sent for more.
    if task.hasLost then return false end
    local command, player = command_of(task), GameMain.getInstance().m_SelfPlayer
    if task.state == doing and command.action == gathers then
        player.targetGatherNpcId = tonumber(command.id)
        player:setAutoAttackType(by_itself)
        player:StartAutoAttackTarget("tasks")
    elseif task.state ~= doing and (command.action == reports or player:isAutoGathering()) then
        -- What the last one has left behind is picked up first.
        if player:isAutoPickUpIng() then tasks.done = task else rest() end
    end
    return false
end)

-- Now it is. Whoever has reported the task meanwhile goes on to the next one, and doesn't fight beside a plant.
EventManager.getInstance():AddLuaEvent("AutoAttackStateChange", function()
    local done = tasks.done
    tasks.done = nil
    if not done then return false end
    if is_followed(done) or not manager():isFollowing() then rest()
    elseif command_of(manager().autoDoTaskData).action == gathers then GameMain.getInstance().m_SelfPlayer:StopAutoAttackTarget() end
    return false
end)

return { luaTaskManager = tasks }
