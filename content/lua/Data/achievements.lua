-- What the player has achieved, and the notes of it; and the way out of places that one can't walk out of.

local names = { [2] = "A first step", [5] = "No beginner any more", [10] = "Known in the harbour", [20] = "Feared in the field" }
local cellar = 103

local achievements = {}
function achievements:getgetAchieveName(id) return names[tonumber(id)] or "" end

local function on(event, action)
    EventManager.getInstance():AddLuaEvent(event, function()
        action()
        return false
    end)
end

on("MainUserLevelUp", function()
    local level = GameMain.getInstance().m_SelfPlayer.level
    if names[level] then UIManager.getInstance():Show("Achieve/AchievePop", level) end
end)

on("MapLoadCmp", function()
    local ui, map = UIManager.getInstance(), World.getInstance():getCurrentMapConfig()
    if map and map.mapId == cellar then
        ui:Show("ExitActivityMap", "31-41-Back to the town?-1")
    elseif ui:IsShow("ExitActivityMap") then
        ui:Close("ExitActivityMap")
    end
end)

return { AchieveManager = achievements }
