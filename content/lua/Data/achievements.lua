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

-- Several levels may come at once.
local seen

function achievements:EnterGame() seen = GameMain.getInstance().m_SelfPlayer.level end
function achievements:EnterLogin() seen = nil end

on("MainUserLevelUp", function()
    local level = GameMain.getInstance().m_SelfPlayer.level
    for _, deed in ipairs(list) do
        if deed.level > (seen or level - 1) and deed.level <= level then UIManager.getInstance():Show("Achieve/AchievePop", deed.level) end
    end
    seen = level
end)

return { AchieveManager = achievements }
