-- Whoever gathers for a task goes on to the next plant until there are enough, and whoever died for one tries again.

local manager = TaskManager.getInstance
local doing, gathers, reports = 1, "8", "10"
-- The player straightens up first, or catches some breath.
local pause, breath = 0.5, 2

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
    if not player:isMoving() then manager():continueDoTask() end
end

function tasks:go_on_in(seconds)
    Frames.remove(self.go_on, self)
    self.rested = GameTime.Now + seconds
    Frames.add(self.go_on, self)
end

-- Nobody is sent back to what waits for a tap, such as a boss.
EventManager.getInstance():AddLuaEvent("MainPlayerRelive", function()
    local followed = manager().autoDoTaskData
    local step = followed.mainId > 0 and manager():getSubTaskCfg(followed.mainId, followed.subId)
    if step and step.needAutoDoTask > 0 then tasks:go_on_in(breath) end
    return false
end)

local function action_of(task)
    local command = TaskXmlParser.getTaskCommandParams(task)
    return command and command.action
end

-- Whoever reached a plant while there was no connection has asked for it in vain.
EventManager.getInstance():AddLuaEvent("RECONNECT_SUCCEED", function()
    local followed = manager().autoDoTaskData
    if followed.mainId > 0 and action_of(followed) == gathers then tasks:go_on_in(breath) end
    return false
end)

EventManager.getInstance():AddLuaEvent("UpdateTakState", function(_, task)
    local followed = manager().autoDoTaskData
    if followed.mainId ~= task.mainId or followed.subId ~= task.subId then return false end
    local action = action_of(task)
    if task.state == doing and action == gathers then
        tasks:go_on_in(pause)
    elseif task.state ~= doing and action == reports then
        -- Enough is enough: a tap on the task ends it.
        GameMain.getInstance().m_SelfPlayer:StopAutoAttackTarget()
    end
    return false
end)

return { luaTaskManager = tasks }
