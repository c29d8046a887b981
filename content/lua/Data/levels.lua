-- What brings levels while the main task waits for one: offered by the window "Ways to the next level" and by the menu of the task column.

local old_field, old_horn, fights_there = 101, 2010, 2
-- Who lives where, and from which level on it is worth the walk.
local slimes, wolves, thornlings = { from = 1, id = 2001, x = 100, y = 144 }, { from = 3, id = 2002, x = 184, y = 54 }, { from = 6, id = 2003, x = 56, y = 188 }
local daily_tasks, daily_function = 6, 68

local tasks = TaskManager.getInstance

local levels = {}

function levels:daily() tasks():DOTaskByType(daily_tasks, true) end
function levels:boss() UIMiscUtils.MoveToTargetAndDoOpt(202, 205, old_field, old_horn, fights_there, "levels.boss") end

local function hunt(prey) UIMiscUtils.MoveToTargetAndDoOpt(prey.x, prey.y, old_field, prey.id, fights_there, "levels.hunt") end

function levels:hunt_wolves() hunt(wolves) end

function levels:hunt()
    local level = GameMain.getInstance().m_SelfPlayer.level
    hunt(level >= thornlings.from and thornlings or level >= wolves.from and wolves or slimes)
end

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
