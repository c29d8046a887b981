-- The script side of the game's data. Each field is a manager that the client calls by name.

local answers = require "Data/answers"

-- Modules with managers of their own: each returns them as a table from name to manager.
local modules = {
    "Data/honours",
    "Data/scene",
    "Data/skills",
    "Data/functions",
    "Data/talk",
    "Data/mounts",
    "Data/settings",
    "Data/role",
    "Data/levels",
    "Data/menus",
    "Data/tips",
    "Data/strength",
    "Data/bag",
    "Data/forge",
    "Data/drops",
    "Data/rivals",
    "Data/power",
    "Data/team",
    "Data/screen",
    "Data/tasks",
    "Data/treasure",
    "Data/dungeons",
    "Data/rebirth",
    "Data/arena",
    "Data/activities",
    "Data/hidden",
    "Data/guild",
    "Data/bricks",
    "Data/achievements",
    "Data/films",
    "Data/offers",
    "Data/gear",
    "Data/lantern",
    "Data/marks",
    "Data/quiet",
}

local managers = {}

for name, replies in pairs(answers) do
    local manager = {}
    for question, answer in pairs(replies) do
        local isReady = type(answer) == "function" or type(answer) == "table"
        manager[question] = isReady and answer or function() return answer end
    end
    managers[name] = manager
end

for _, module in ipairs(modules) do
    for name, manager in pairs(require(module)) do managers[name] = manager end
end

-- Tells every manager that wants to know. One that fails does not stop the others.
local function tell(event, ...)
    for name, manager in pairs(managers) do
        local listener = type(manager) == "table" and manager[event]
        if listener then
            local ok, failure = pcall(listener, manager, ...)
            if not ok then print(name .. "." .. event .. " has failed: " .. tostring(failure)) end
        end
    end
end

local data = setmetatable({}, { __index = managers })

-- The moments of a game, in the order in which they come.
for _, event in ipairs { "InitGlobalXML", "onLoadLuaConfig", "SetGameSceneState", "rest", "StartEnterGame", "EnterGame", "ReEnterGame", "ClearSceneData", "EnterLogin" } do
    data[event] = function(_, ...) tell(event, ...) end
end

return data
