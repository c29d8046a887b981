-- What the player has achieved, and the notes of it; and the way out of places that one can't walk out of.

local list = {
    { level = 2, name = "A first step" }, { level = 5, name = "No beginner any more" }, { level = 10, name = "Known in the harbour" },
    { level = 20, name = "Feared in the field" },
}
local names = {}
for _, deed in ipairs(list) do names[deed.level] = deed.name end
local cellar = 103

local achievements = { list = list }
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
