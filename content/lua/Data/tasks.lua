-- Whoever gathers for a task goes on to the next plant until there are enough.

local manager = TaskManager.getInstance
local doing, gathers = 1, "8"
-- The player straightens up first.
local pause = 0.5

local tasks = {}

-- The client shows every dialogue itself.
function tasks:showVisitNpcUI() return false end

function tasks:go_on()
    if GameTime.Now < self.rested then return end
    Frames.remove(self.go_on, self)
    if GameMain.getInstance().m_SelfPlayer:isIdle() then manager():continueDoTask() end
end

EventManager.getInstance():AddLuaEvent("UpdateTakState", function(_, task)
    local followed = manager().autoDoTaskData
    local command = task.state == doing and TaskXmlParser.getTaskCommandParams(task)
    if command and command.action == gathers and followed.mainId == task.mainId and followed.subId == task.subId then
        Frames.remove(tasks.go_on, tasks)
        tasks.rested = GameTime.Now + pause
        Frames.add(tasks.go_on, tasks)
    end
    return false
end)

return { luaTaskManager = tasks }
