-- What brings levels while the main task waits for one: offered by the window "Ways to the next level" and by the menu of the task column.

local old_field, old_horn, fights_there = 101, 2010, 2
-- Who lives where, and from which level on it is worth the walk: the strongest last.
local thornlings = { from = 6, id = 2003, x = 56, y = 188 }
local wolves = { { from = 3, id = 2002, x = 184, y = 54 }, { from = 15, id = 2005, x = 28, y = 230 }, { from = 60, id = 2008, x = 74, y = 232 } }
local preys = {
    { from = 1, id = 2001, x = 100, y = 144 }, wolves[1], thornlings, wolves[2], { from = 30, id = 2006, x = 160, y = 230 },
    { from = 45, id = 2007, x = 212, y = 20 }, wolves[3],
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

local function worth_hunting(among, level)
    local best = among[1]
    for _, prey in ipairs(among) do
        if (level or GameMain.getInstance().m_SelfPlayer.level) >= prey.from then best = prey end
    end
    return best
end

function levels:hunt_wolves() hunt(worth_hunting(wolves)) end
function levels:hunt_thornlings() hunt(thornlings) end
-- The crystal that has the most to fight around it.
function levels:guard_crystal() hunt { x = 56, y = 184, id = 0 } end
function levels:hunt() hunt(worth_hunting(preys)) end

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
        local prey = worth_hunting(preys)
        me:SetCurMapAttackTargetInfo(prey.x, prey.y, prey.id, fights_there)
    end
    return false
end)

-- Whoever fights by himself where the best prey was is led on to a better one, unless he stays there for a reason. All others are told.
local camp, by_itself = 30, 1

local function stays(me)
    return me:needFixedPosAutoAttack() or me:getAutoAttackType() ~= by_itself or tasks():isFollowing()
end

events:AddLuaEvent("MainUserLevelUp", function()
    local me, map = GameMain.getInstance().m_SelfPlayer, GameMain.getInstance().currMapVo
    local before, now = levels.prey or worth_hunting(preys, me.level - 1), worth_hunting(preys)
    levels.prey = now
    if now == before or not me:isAutoAttacking() or not map or map.mapId ~= old_field then return false end
    local row, here = GameTblManager.getInstance():getNpcBaseCfgData(now.id), me:GetGridPos()
    UIManager.getInstance():ShowHintMsg("Stronger monsters wait: " .. row.name, "FFC46BFF")
    if not stays(me) and math.max(math.abs(here.x - before.x), math.abs(here.y - before.y)) <= camp then
        me:MoveToAttack(now.x, now.y, old_field, now.id, fights_there, "levels.hunt", true, true)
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

-- Ways that are there for some only: the exchange for members of an alliance, and what was put by for those who may take it.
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
    open(exchange, own.allianceFlag > 0)
    prompts:setConditionValue("AlliancePointsLeft", own.allianceFeat >= data.allianceNeedNum and 1 or 0)
    open(put_by, GameMain.getInstance():getSelfVipLv() >= taken_from)
    prompts:setConditionValue("ExperiencePutBy", me.vipStoreExp > 0 and 1 or 0)
end

levels.EnterGame = levels.look

-- The next role has other plans.
function levels:EnterLogin() self.crosses, self.prey = false, nil end

for _, event in ipairs { "UpdateDailyTask", "EVENTFUNCTIONOPEN", "UpdateMainUserData", "MainUserUpdateVip", "UpdateUserExpStore" } do
    EventManager.getInstance():AddLuaEvent(event, function()
        levels:look()
        return false
    end)
end

return { levelManager = levels }
