-- What the player has achieved, and the notes of it.

local list = {
    { level = 2, name = "A first step" }, { level = 5, name = "No beginner any more" }, { level = 10, name = "Known in the harbour" },
    { level = 20, name = "Feared in the field" },
}
local names = {}
for _, deed in ipairs(list) do names[deed.level] = deed.name end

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

return { AchieveManager = achievements }
