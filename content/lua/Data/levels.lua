-- What brings levels while the main task waits for one: offered by the window "Ways to the next level" and by the menu of the task column.

local old_field, slime, fights_there = 101, 2001, 2
local daily_tasks = 6

local tasks = TaskManager.getInstance

local levels = {}

function levels:daily() tasks():DOTaskByType(daily_tasks, true) end
function levels:hunt() UIMiscUtils.MoveToTargetAndDoOpt(141, 128, old_field, slime, fights_there, "levels.hunt") end

-- The window shows as done what has no prompt.
function levels:look()
    local prompts = GamePromptMarkManager.getInstance()
    prompts:setConditionValue("DailyTasksLeft", tasks():getDailyTaskAwdState() == 0 and 1 or 0)
    prompts:setConditionValue("CanHunt", 1)
end

levels.EnterGame = levels.look

EventManager.getInstance():AddLuaEvent("UpdateDailyTask", function()
    levels:look()
    return false
end)

return { levelManager = levels }
