-- What the player has achieved, and the notes of it.

local names = { [2] = "A first step", [5] = "No beginner any more", [10] = "Known in the harbour", [20] = "Feared in the field" }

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

return { AchieveManager = achievements }
