-- What brings levels while the main task waits for one: offered by the window "Ways to the next level" and by the menu of the task column.

local old_field, slime, old_horn, fights_there = 101, 2001, 2010, 2
local daily_tasks, daily_function = 6, 68

local tasks = TaskManager.getInstance

local levels = {}

function levels:daily() tasks():DOTaskByType(daily_tasks, true) end
function levels:boss() UIMiscUtils.MoveToTargetAndDoOpt(202, 205, old_field, old_horn, fights_there, "levels.boss") end
function levels:hunt() UIMiscUtils.MoveToTargetAndDoOpt(141, 128, old_field, slime, fights_there, "levels.hunt") end

-- The window shows as done what has no prompt.
function levels:look()
    local prompts = GamePromptMarkManager.getInstance()
    local wait = DataManager.getInstance():isFunctionOpen(daily_function) and tasks():getDailyTaskAwdState() == 0
    prompts:setConditionValue("DailyTasksLeft", wait and 1 or 0)
    prompts:setConditionValue("CanHunt", 1)
end

levels.EnterGame = levels.look

for _, event in ipairs { "UpdateDailyTask", "EVENTFUNCTIONOPEN" } do
    EventManager.getInstance():AddLuaEvent(event, function()
        levels:look()
        return false
    end)
end

return { levelManager = levels }
