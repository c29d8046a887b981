-- What brings levels while the main task waits for one: offered by the window "Ways to the next level" and by the menu of the task column.

local old_field, old_horn, fights_there = 101, 2010, 2
-- Who lives where, and from which level on it is worth the walk.
local slimes, wolves, thornlings = { from = 1, id = 2001, x = 100, y = 144 }, { from = 3, id = 2002, x = 184, y = 54 }, { from = 6, id = 2003, x = 56, y = 188 }
local daily_tasks, daily_function = 6, 68

local tasks = TaskManager.getInstance

local levels = {}

function levels:daily() tasks():DOTaskByType(daily_tasks, true) end

local function hunt(prey)
    GameMain.getInstance().m_SelfPlayer:OnUserOptionMove()
    UIMiscUtils.MoveToTargetAndDoOpt(prey.x, prey.y, old_field, prey.id, fights_there, "levels.hunt")
end

function levels:boss() hunt { x = 202, y = 205, id = old_horn } end

function levels:hunt_wolves() hunt(wolves) end

local function worth_hunting()
    local level = GameMain.getInstance().m_SelfPlayer.level
    return level >= thornlings.from and thornlings or level >= wolves.from and wolves or slimes
end

function levels:hunt() hunt(worth_hunting()) end

-- Where automatic fighting goes when nobody is in sight. From the town that is over the water, and the fight begins there.
local town, by_person, stopped = 100, 1, 1
local ferry = { id = 1003, x = 102, y = 62 }
local events = EventManager.getInstance()

events:AddLuaEvent("AutoAttackChangeTarget", function()
    local map, me = GameMain.getInstance().currMapVo, GameMain.getInstance().m_SelfPlayer
    levels.crosses = map ~= nil and map.mapId == town
    if levels.crosses then
        me:SetCurMapAttackTargetInfo(ferry.x, ferry.y, ferry.id, by_person)
    elseif map and map.mapId == old_field then
        local prey = worth_hunting()
        me:SetCurMapAttackTargetInfo(prey.x, prey.y, prey.id, fights_there)
    end
    return false
end)

-- It ends at the ferry, but for a while only.
events:AddLuaEvent("AutoAttackStateChange", function(_, state)
    local here, map = GameMain.getInstance().m_SelfPlayer:GetGridPos(), GameMain.getInstance().currMapVo
    if state == stopped and map and map.mapId == town and math.abs(here.x - ferry.x) + math.abs(here.y - ferry.y) > 10 then levels.crosses = false end
    return false
end)

for _, event in ipairs { "ClickMoveTerrain", "EXECUT_JOYSTICK_OPT" } do
    events:AddLuaEvent(event, function()
        levels.crosses = false
        return false
    end)
end

events:AddLuaEvent("MapLoadCmp", function()
    local crosses = levels.crosses
    levels.crosses = false
    if crosses and GameMain.getInstance().currMapVo.mapId == old_field then GameMain.getInstance().m_SelfPlayer:StartAutoAttackTarget("levels") end
    return false
end)

-- The window shows as done what has no prompt.
function levels:look()
    local prompts = GamePromptMarkManager.getInstance()
    local wait = DataManager.getInstance():isFunctionOpen(daily_function) and tasks():getDailyTaskAwdState() == 0
    prompts:setConditionValue("DailyTasksLeft", wait and 1 or 0)
    prompts:setConditionValue("CanHunt", 1)
end

levels.EnterGame = levels.look

-- The next role has other plans.
function levels:EnterLogin() self.crosses = false end

for _, event in ipairs { "UpdateDailyTask", "EVENTFUNCTIONOPEN" } do
    EventManager.getInstance():AddLuaEvent(event, function()
        levels:look()
        return false
    end)
end

return { levelManager = levels }
