-- Whoever follows a task that wants several goes on to the next one until there are enough.

local manager = TaskManager.getInstance
local doing, gathers = 1, "8"

local tasks = {}

-- The client shows every dialogue itself.
function tasks:showVisitNpcUI() return false end

EventManager.getInstance():AddLuaEvent("UpdateTakState", function(_, task)
    local followed = manager().autoDoTaskData
    local command = task.state == doing and TaskXmlParser.getTaskCommandParams(task)
    if command and command.action == gathers and followed.mainId == task.mainId and followed.subId == task.subId then manager():continueDoTask() end
    return false
end)

return { luaTaskManager = tasks }
