-- The activities of the week. config/triggers.xml opens and closes them by the server's clock; here stands what players read and do.

local notices = require "Data/notices"

local every_day, weekend = { 0, 1, 2, 3, 4, 5, 6 }, { 6, 0 }

-- He stands on the square for as long as the fair lasts.
local town, by_person, pedlar = 100, 1, { id = 1011, x = 82, y = 166 }

local function go_to_the_fair()
    local me = GameMain.getInstance().m_SelfPlayer
    me:StopMoveAndAttack("activities", true, false)
    me:OnUserOptionMove()
    me:MoveToAttack(pedlar.x, pedlar.y, town, pedlar.id, by_person, "activities", true, true)
end

-- Days as the calendar counts them, from Sunday 0. "map" is where one takes part. What has an icon gets a button with a count-down; the fair has one of the bar.
local timetable = {
    { id = 1, icon = "hunt", name = "Wolf hunt", map = 101, days = every_day, from = "12:00", to = "14:00", text = "Wolves come close to the camp.", act = function(leaves) require("Data/managers").levelManager:hunt_wolves(leaves) end },
    { id = 2, icon = "fish", name = "Night fishing", map = 100, days = every_day, from = "18:00", to = "22:00", text = "The fish bite at the town's pier.", act = function(leaves) UIManager.getInstance():Show("Fishing", leaves) end },
    { id = 3, icon = "guard", name = "Field watch", map = 101, days = { 1, 3, 5 }, from = "20:00", to = "21:00", text = "Fights for the old field and its crystals.", act = function(leaves) require("Data/managers").levelManager:guard_crystal(leaves) end },
    { id = 4, name = "Town fair", press = "Go there", map = 100, days = weekend, from = "10:00", to = "18:00", text = "A pedlar sells at half the price.", act = go_to_the_fair },
}

-- Seconds between two questions for what is published between two releases.
local pause = 600
local fair, fair_button = 4, 910

local on = {}
local activities = { timetable = timetable }

local function raise(event, data) EventManager.getInstance():Send(event, data) end

-- A trigger has opened an activity or closed it.
function activities:turn(id, begins)
    on[id] = begins or nil
    if not begins then self:finish(id) end
    for _, activity in ipairs(timetable) do
        if activity.id == id then notices.say("chat/ActiveMsg", activity.name .. (begins and " has begun" or " is over"), 5) end
    end
    if id == fair and begins then TopFunctionManager.getInstance():setBtnTxtStr(fair_button, "Fair") end
    raise(begins and "onUpdateStartActive" or "ONREMSTARTACTIVITY")
    raise("ONUPDATETOPLEFTADWEIGH")
end

local function is_today(activity)
    for _, day in ipairs(activity.days) do
        if day == TimeUtils.curWeek() then return true end
    end
    return false
end

-- What the activity server has published keeps its hours by itself.
function activities:is_on(activity)
    if not activity.published then return on[activity.id] == true end
    return is_today(activity) and TimeUtils.checkTime(activity.from, activity.to) == 2
end

local function has_hours(activity)
    return pcall(function() return TimeUtils.checkTime(activity.from, activity.to), TimeUtils.getLeftTimeSceonds(activity.from), TimeUtils.getLeftTimeSceonds(activity.to) end)
end

-- A later version takes the place of the one before it. One whose hours can't be read would end the drawing of all others.
function activities:publish(activity)
    if not has_hours(activity) then return Util.LogError("The activity " .. tostring(activity.name) .. " is left out: its hours have to be like 08:00") end
    activity.published, activity.days = true, activity.days or every_day
    for i, known in ipairs(timetable) do
        if known.id == activity.id then
            timetable[i] = activity
            return
        end
    end
    table.insert(timetable, activity)
end

function activities:ask(seconds)
    self.wait = self.wait - seconds
    if self.wait > 0 then return end
    self.wait = pause
    DataManager.getInstance():beginCheckBussinessActCfg()
end

function activities:EnterGame()
    self.wait = 0
    Frames.remove(self.ask, self)
    Frames.add(self.ask, self)
end

-- Another day has others.
EventManager.getInstance():AddLuaEvent("SERVER_SYN_TIME", function()
    raise("ONUPDATETOPLEFTADWEIGH")
    return false
end)

EventManager.getInstance():AddLuaEvent("updateActivePackageCfg", function()
    raise("onUpdateStartActive")
    raise("ONUPDATETOPLEFTADWEIGH")
    return false
end)

-- On, or within the hour.
function activities:is_near(activity)
    return activity.icon ~= nil and is_today(activity) and TimeUtils.getLeftTimeSceonds(activity.from) <= 3600 and TimeUtils.getLeftTimeSceonds(activity.to) > 0
end

-- The button counts down to the second, and the trigger comes a moment later.
local function begins_now(activity) return is_today(activity) and TimeUtils.getLeftTimeSceonds(activity.from) < 1 and TimeUtils.getLeftTimeSceonds(activity.to) > 0 end

function activities:join(activity)
    if GameMain.getInstance().m_SelfPlayer:MustGetOff(activity.map or 0) then return end
    if not self:is_on(activity) and not begins_now(activity) then return UIManager.getInstance():ShowHintMsg("It begins at " .. activity.from, "FFC46BFF") end
    local dungeons = require("Data/dungeons").dungeonManager
    if not activity.map or not dungeons:isInDungeonMap() then return self:begin(activity) end
    local way_out = { yes = function() self:begin(activity, true) end, holds = function() return dungeons:isInDungeonMap() end }
    UIManager.AskFor(("Leave this place for the %s?"):format(activity.name:lower()), "Leave", "Stay", way_out, "yes", "", "holds", false)
end

-- Its panel takes the place of the tasks until the player leaves, or until it is over.
function activities:begin(activity, leaves)
    activity.act(leaves)
    if not activity.icon then return end
    self.joined = activity
    UIManager.getInstance():Close("Task")
    UIManager.getInstance():Show("LeftCenterSideBar", "ActivityPanel-" .. activity.name)
end

-- What the player does for it ends too.
function activities:give_up()
    require("Data/fishing").leave()
    GameMain.getInstance().m_SelfPlayer:StopMoveAndAttack("activities", true, false)
    self:leave()
end

function activities:leave()
    self.joined = nil
    UIManager.getInstance():Close("LeftCenterSideBar")
    UIManager.getInstance():Show("Task")
end

-- The player takes part no more.
function activities:finish(id)
    if self.joined and self.joined.id == id then self:leave() end
end

-- Whoever goes to another map has his tasks back.
EventManager.getInstance():AddLuaEvent("MapLoadCmp", function()
    local place, here = activities.joined and activities.joined.map, GameMain.getInstance().currMapVo
    if place and here and here.mapId ~= place then activities:leave() end
    return false
end)

function activities:take_part(id)
    for _, activity in ipairs(timetable) do
        if activity.id == id then self:join(activity) end
    end
end

function activities:today()
    local list = {}
    for _, activity in ipairs(timetable) do
        if is_today(activity) then list[#list + 1] = activity end
    end
    table.sort(list, function(a, b) return a.from < b.from end)
    return list
end

-- What is on, else what comes next, else what was last.
function activities:current()
    local list, next_one = self:today(), nil
    for _, activity in ipairs(list) do
        if self:is_on(activity) then return activity end
        if not next_one and TimeUtils.checkTime(activity.from, activity.to) == 0 then next_one = activity end
    end
    return next_one or list[#list]
end

function activities:getTopLeftTimeIngNowActDataCSharp()
    local activity = self:current()
    if activity then return activity.name, "", activity.from, activity.to end
end

function activities:getTimeingActivities()
    local count = 0
    for _ in pairs(on) do count = count + 1 end
    return count
end

-- The buttons with a count-down take this much of the bar's row.
local room = 0

function activities:take_room(width)
    if room == width then return end
    room = width
    raise("onUpdateStartActiveListWidth")
end

function activities:getLimitActiveBtnWidth() return room end

function activities:EnterLogin()
    on, self.joined = {}, nil
    Frames.remove(self.ask, self)
end

-- Wolves draw nearer to the camp as long as they are hunted: where they are by now, and where they will be at the end, in cells around it.
local field, camp_x, camp_y, far, near = 101, 141, 128, 48, 15
local circle = {}

function circle:getSceneSafeRandiusInfo()
    local hunt, map = timetable[1], GameMain.getInstance().currMapVo
    if not map or map.mapId ~= field or not activities:is_on(hunt) then return "" end
    local left, all = TimeUtils.getLeftTimeSceonds(hunt.to), TimeUtils.getLeftTimeSceonds(hunt.to) - TimeUtils.getLeftTimeSceonds(hunt.from)
    local now = math.floor(GameTime.Now)
    return ("%d,%d-%d-%d-%d-%d"):format(camp_x, camp_y, near + (far - near) * left // all, near, now, now + math.floor(left))
end

EventManager.getInstance():AddLuaEvent("onUpdateStartActive", function()
    raise("Event_SafeAreaDataChange", circle:getSceneSafeRandiusInfo())
    return false
end)

-- The map in the corner draws what it hears last: circles without a size are none.
EventManager.getInstance():AddLuaEvent("ONREMSTARTACTIVITY", function()
    if not activities:is_on(timetable[1]) then raise("Event_SafeAreaDataChange", "0,0-0-0-0-1") end
    return false
end)

return { timeIngActiveManager = activities, excitingWarManager = circle }
