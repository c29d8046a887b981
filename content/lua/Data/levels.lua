-- What brings levels while the main task waits for one: offered by the window "Ways to the next level" and by the menu of the task column.

local function whereabouts() return require "Data/whereabouts" end
local old_field, old_horn, fights_there = 101, 2010, 2
local town, tomas, by_person = 100, 1002, 1
local thornlings, crystal = 2003, 5004
-- From which level on who is worth the walk: the strongest last.
local preys = { { 1, 2001 }, { 3, 2002 }, { 6, thornlings }, { 15, 2005 }, { 30, 2006 }, { 45, 2007 }, { 60, 2008 } }
local wolves = { preys[2], preys[4], preys[7] }
local daily_tasks, daily_function = 6, 68

local tasks = TaskManager.getInstance

local levels = {}

function levels:daily() tasks():DOTaskByType(daily_tasks, true) end

-- The first place of somebody on a map; nil when nobody like that stands there.
local function place_of(id, map)
    local places = (whereabouts().places[map] or {})[id]
    return places and Vector2(places[1][1], places[1][2])
end

-- Whoever fights or picks things up by himself leaves that, but nobody a dungeon who hasn't said so.
local function go(place, map, whom, operation, why, leaves)
    if not place or not leaves and require("Data/dungeons").dungeonManager:must_leave_first() then return end
    local me = GameMain.getInstance().m_SelfPlayer
    me:StopMoveAndAttack(why, true, false)
    me:OnUserOptionMove()
    UIMiscUtils.MoveToTargetAndDoOpt(place.x, place.y, map, whom, operation, why)
end

local function go_and_fight(place, prey, why, leaves) go(place, old_field, prey, fights_there, why, leaves) end

local function hunt(prey, leaves) go_and_fight(place_of(prey, old_field), prey, "levels.hunt", leaves) end

function levels:boss() hunt(old_horn) end

local function worth_hunting(among, level)
    local best
    for _, prey in ipairs(among) do
        -- Whoever is too young for all of them still wants to go.
        if (not best or (level or GameMain.getInstance().m_SelfPlayer.level) >= prey[1]) and place_of(prey[2], old_field) then best = prey[2] end
    end
    return best
end

function levels:hunt() hunt(worth_hunting(preys)) end
function levels:hunt_wolves(leaves) hunt(worth_hunting(wolves), leaves) end
function levels:hunt_thornlings() hunt(thornlings) end

-- For whoever lacks something that he sells.
function levels:visit_tomas() go(place_of(tomas, town), town, tomas, by_person, "levels.visit") end

-- Whoever comes to a crystal fights what is around it.
function levels:guard_crystal(leaves) go_and_fight(place_of(crystal, old_field), 0, "levels.guard", leaves) end

-- Whom automatic fighting looks for on a map: elsewhere than on the field the strongest that one is up to.
local function prey_on(map)
    if map == old_field then return worth_hunting(preys) end
    local level, best = GameMain.getInstance().m_SelfPlayer.level, nil
    for id in pairs(whereabouts().places[map] or {}) do
        local kind = GameTblManager.getInstance():getNpcBaseCfgData(id)
        if kind:isMonster() and kind.level <= level and (not best or kind.level > best.level) then best = kind end
    end
    return best and best.npcId
end

-- Where it goes when nobody is in sight. From the town that is over the water, and the fight begins there.
local stopped = 1
local events = EventManager.getInstance()

events:AddLuaEvent("AutoAttackChangeTarget", function()
    local map, me = GameMain.getInstance().currMapVo, GameMain.getInstance().m_SelfPlayer
    if not map then return false end
    local prey = prey_on(map.mapId)
    local guide = not prey and (whereabouts().ways[map.mapId] or {})[old_field]
    local place = place_of(prey or guide, map.mapId)
    levels.crosses = guide and place and { from = map.mapId, x = place.x, y = place.y }
    if place then me:SetCurMapAttackTargetInfo(place.x, place.y, prey or guide, prey and fights_there or by_person) end
    return false
end)

-- Whoever fights by himself where the best prey was is led on to a better one, unless he stays there for a reason. All others are told.
local camp, by_itself = 30, 1

local function stays(me)
    local managers = require "Data/managers"
    return me:needFixedPosAutoAttack() or me:getAutoAttackType() ~= by_itself or tasks():isFollowing()
        or #managers.teamManager.memberList > 0 or managers.timeIngActiveManager.joined ~= nil
end

events:AddLuaEvent("MainUserLevelUp", function()
    local me, map = GameMain.getInstance().m_SelfPlayer, GameMain.getInstance().currMapVo
    local before, now = levels.prey or worth_hunting(preys, me.level - 1), worth_hunting(preys)
    levels.prey = now
    if now == before or not me:isAutoAttacking() or not map or map.mapId ~= old_field then return false end
    UIManager.getInstance():ShowHintMsg("Stronger monsters wait: " .. GameTblManager.getInstance():getNpcBaseCfgData(now).name, "FFC46BFF")
    local here, left, place = me:GetGridPos(), place_of(before, old_field), place_of(now, old_field)
    if not stays(me) and left and math.max(math.abs(here.x - left.x), math.abs(here.y - left.y)) <= camp then
        me:MoveToAttack(place.x, place.y, old_field, now, fights_there, "levels.hunt", true, true)
    end
    return false
end)

-- It ends at the ferry, but for a while only.
events:AddLuaEvent("AutoAttackStateChange", function(_, state)
    local here, map, ferry = GameMain.getInstance().m_SelfPlayer:GetGridPos(), GameMain.getInstance().currMapVo, levels.crosses
    if state == stopped and ferry and map and map.mapId == ferry.from and math.abs(here.x - ferry.x) + math.abs(here.y - ferry.y) > 10 then levels.crosses = false end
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
function levels:EnterLogin() self.crosses, self.prey = false, nil end

for _, event in ipairs { "UpdateDailyTask", "EVENTFUNCTIONOPEN", "UpdateMainUserData", "MainUserUpdateVip", "UpdateUserExpStore" } do
    EventManager.getInstance():AddLuaEvent(event, function()
        levels:look()
        return false
    end)
end

return { levelManager = levels }
