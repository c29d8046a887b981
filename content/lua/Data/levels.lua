-- What brings levels while the main task waits for one: offered by the window "Ways to the next level" and by the menu of the task column.

local old_field, old_horn, fights_there = 101, 2010, 2
-- Who lives where, and from which level on it is worth the walk: the strongest last.
local wolves = { from = 3, id = 2002, x = 184, y = 54 }
local thornlings = { from = 6, id = 2003, x = 56, y = 188 }
local preys = {
    { from = 1, id = 2001, x = 100, y = 144 }, wolves, thornlings, { from = 15, id = 2005, x = 28, y = 230 },
    { from = 30, id = 2006, x = 160, y = 230 }, { from = 45, id = 2007, x = 212, y = 20 }, { from = 60, id = 2008, x = 74, y = 232 },
}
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
function levels:hunt_thornlings() hunt(thornlings) end

local function worth_hunting()
    local level, best = GameMain.getInstance().m_SelfPlayer.level, preys[1]
    for _, prey in ipairs(preys) do
        if level >= prey.from then best = prey end
    end
    return best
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

-- Ways that are there for some only, while they lead to something: the exchange for members of an alliance, and what was put by for those who may take it.
local exchange, put_by, taken_from = 1501, 1502, 4

local function open(way, is_open)
    local data = DataManager.getInstance()
    if is_open then data:addOpenFunction(way) else data:delOpenFunction(way) end
end

-- The window shows as done what has no prompt.
function levels:look()
    local prompts, data, me = GamePromptMarkManager.getInstance(), DataManager.getInstance(), GameMain.getInstance().m_SelfPlayer
    local wait = data:isFunctionOpen(daily_function) and tasks():getDailyTaskAwdState() == 0
    prompts:setConditionValue("DailyTasksLeft", wait and 1 or 0)
    prompts:setConditionValue("CanHunt", 1)
    local own = me.mainData
    if not own then return end
    local enough, put_by_some = own.allianceFeat >= data.allianceNeedNum, me.vipStoreExp > 0
    open(exchange, own.allianceFlag > 0 and enough)
    prompts:setConditionValue("AlliancePointsLeft", enough and 1 or 0)
    open(put_by, GameMain.getInstance():getSelfVipLv() >= taken_from and put_by_some)
    prompts:setConditionValue("ExperiencePutBy", put_by_some and 1 or 0)
end

levels.EnterGame = levels.look

-- The next role has other plans.
function levels:EnterLogin() self.crosses = false end

for _, event in ipairs { "UpdateDailyTask", "EVENTFUNCTIONOPEN", "UpdateMainUserData", "MainUserUpdateVip", "UpdateUserExpStore" } do
    EventManager.getInstance():AddLuaEvent(event, function()
        levels:look()
        return false
    end)
end

return { levelManager = levels }
