-- Beside the fight: what the activity is about, how long it goes on, and a way out.

local activities = require("Data/activities").timeIngActiveManager

local ActivityPanel = require "UI/window" ()

local hours_minutes_seconds = 1

function ActivityPanel:Init() self:press("leave", function() activities:give_up() end) end

function ActivityPanel:Show()
    local activity = activities.joined
    if not activity then return end
    self:write("text", activity.text)
    self:part("time", "UITimeDown"):setNowTime(math.floor(TimeUtils.getLeftTimeSceonds(activity.to)), hours_minutes_seconds, "Over")
end

return ActivityPanel
