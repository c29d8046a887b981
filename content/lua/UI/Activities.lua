-- The activity of the day, and the calendar of the week: two windows that show rows of lua/Data/activities.lua.

local activities = require("Data/activities").timeIngActiveManager

local Activities = require "UI/window" ()

local day_names = { [0] = "Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat" }

function Activities:Init()
    self:press("CloseButton", self.close)
    self.rows = {}
end

function Activities:onAddEventListen()
    for _, event in ipairs { "onUpdateStartActive", "ONREMSTARTACTIVITY", "SERVER_SYN_TIME" } do self:hear(event, self.draw) end
end

function Activities:Show() self:draw() end

local function days_of(activity)
    if #activity.days == 7 then return "Every day" end
    local names = {}
    for i, day in ipairs(activity.days) do names[i] = day_names[day] end
    return table.concat(names, ", ")
end

function Activities:draw()
    for _, row in ipairs(self.rows) do Objects.Destroy(row) end
    self.rows = {}
    local is_calendar = self.behaviour.uiName == "TimeActivityListTips"
    self:write("title", is_calendar and "Activities of the week" or "Today")
    for i, activity in ipairs(is_calendar and activities.timetable or activities:today()) do
        local row = Objects.Clone(self:node("list/rows/row"), self:node("list/rows").Transform)
        row.Active = true
        local function write(path, text) Parts.PartOf(row.Transform, path, "Text").Value = text end
        local running = activities:is_on(activity)
        write("name", activity.name)
        write("text", activity.text)
        write("time", (is_calendar and days_of(activity) .. "  " or "") .. activity.from .. " - " .. activity.to)
        Parts.Part(row.Transform, "go").Active = running
        if activity.press then write("go/Text", activity.press) end
        Parts.PartOf(row.Transform, "go", "Button").OnClick:Add(function()
            self:close()
            activities:join(activity)
        end)
        self.rows[i] = row
    end
end

return Activities
