-- The buttons of the activities that are on or begin within the hour.

local activities = require("Data/activities").timeIngActiveManager

local TimedActivities = require "UI/window" ()

local take_part, minute = 8, 60

function TimedActivities:Init() self.items, self.wait = {}, 0 end

function TimedActivities:onAddEventListen()
    for _, event in ipairs { "onUpdateStartActive", "ONREMSTARTACTIVITY", "SERVER_SYN_TIME" } do self:hear(event, self.draw) end
end

function TimedActivities:Show()
    self:draw()
    Frames.add(self.tick, self)
end

function TimedActivities:tick(seconds)
    self.wait = self.wait - seconds
    if self.wait <= 0 then self:draw() end
end

local function record(activity)
    local operation, vo = CommonOptVo(), TimeIngActivityVo()
    operation.optType, operation.data = take_part, activity.id
    vo.id, vo.startTime, vo.endTime, vo.opt = activity.id, activity.from, activity.to, operation
    vo.bg = "UITexture/MainUI/function/" .. activity.icon .. ".png"
    return vo
end

function TimedActivities:draw()
    self.wait = minute
    local shown = 0
    for _, activity in ipairs(activities.timetable) do
        local item = self.items[activity.id]
        if activities:is_near(activity) then
            shown = shown + 1
            if not item then
                item = Objects.Clone(self:node("item"), self.transform)
                self.items[activity.id] = item
            end
            item.Active = true
            item:GetComponent("TimeActiveItem"):setDate(record(activity))
        elseif item and item.Active then
            item:GetComponent("TimeActiveItem"):close()
        end
    end
    activities:take_room(shown * 62)
end

function TimedActivities:onClose() Frames.remove(self.tick, self) end
TimedActivities.OnDestroy = TimedActivities.onClose

return TimedActivities
