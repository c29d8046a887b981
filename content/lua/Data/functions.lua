-- Which parts of the game are open to the player, and the operations that configuration attaches to buttons and events.

local data = DataManager.getInstance
local events = EventManager.getInstance

-- Function and the level at which it opens.
local opens_at = {
    [30] = 5,    -- mounts
    [57] = 40,   -- generals
    [68] = 6,    -- daily tasks
    [140] = 10,  -- guild
    [144] = 20,  -- wild bosses
    [210] = 60,
    [224] = 10,  -- combining equipment
    [227] = 1,   -- login rewards
    [230] = 6,   -- rage
    [231] = 20,  -- second rank of rage
    [240] = 30,  -- being reborn
    [287] = 10,  -- souls of the elements
    [314] = 80,
}

local functions = { told = false }

function functions:refreshFunAdvanceState() end

function functions:showFunAlertMsg(id)
    local level = opens_at[tonumber(id)]
    UIManager.getInstance():ShowHintMsg(level and "Opens at level " .. level or "This isn't open yet", "FFC46BFF")
end

-- Opens what the level allows; each function is announced once, in the order of the levels.
function functions:open_for(level)
    local new = {}
    for id, from in pairs(opens_at) do
        if level >= from and not data():isFunctionOpen(id) then new[#new + 1] = id end
    end
    table.sort(new, function(a, b) return opens_at[a] < opens_at[b] or opens_at[a] == opens_at[b] and a < b end)
    for _, id in ipairs(new) do data():addOpenFunction(id) end
    return new
end

function functions:announce(ids, news)
    for _, id in ipairs(ids) do
        events():Send("EVENTFUNCTIONOPEN", id)
        if news then
            events():Send("FUNCTION_BTM_ACTIVATE", id)
            -- Nothing flies to the bar here, so what waits for it comes at once.
            events():Send("FUNCIONOPEN_EFFECT_PLAYEND", id)
        end
    end
end

function functions:begin()
    local me = GameMain.getInstance() and GameMain.getInstance().m_SelfPlayer
    if self.told or not me or not me.mainData then return end
    self.told = true
    local open = self:open_for(me.level)
    events():Send("EVENTFUNCTIONINIT")
    self:announce(open, false)
end

-- Before the client asks for what is open: at every login, not only at the first.
local playing = 3
function functions:SetGameSceneState(state)
    if state == playing then self:begin() end
end

functions.EnterGame = functions.begin
function functions:EnterLogin() self.told = false end

local function attribute(operation, name) return operation.optXml:GetAttribute(name) end
local function number(operation, name) return tonumber(attribute(operation, name)) or 0 end

local operations = {
    [1] = function(operation)
        local tab = attribute(operation, "tab")
        if tab == "" then tab = nil end
        UIManager.getInstance():Show(attribute(operation, "ui"), tab)
    end,
    [2] = function(operation) UIManager.getInstance():ShowHintMsg(attribute(operation, "text"), "F4F1E6FF") end,
    [3] = function(operation) UIManager.getInstance():ShowMainFrame(number(operation, "frame"), number(operation, "tab"), 0) end,
    [4] = function(operation) LuaRequest(number(operation, "cmd"), number(operation, "para")):SendCmd() end,
    -- It leads away from the window in which one asked.
    [5] = function(operation)
        if operation.tempCloseUI then UIManager.getInstance():Close(operation.tempCloseUI) end
        local levels = require("Data/managers").levelManager
        levels[attribute(operation, "way")](levels)
    end,
    [6] = function()
        if GuildManager.getInstance().guildBaseInfo then UIManager.getInstance():ShowMainFrame(7, 0, 0)
        else UIManager.getInstance():Show("Guild/guildList") end
    end,
    [7] = function(operation)
        require("Data/activities").timeIngActiveManager:turn(number(operation, "activity"), attribute(operation, "over") == "")
    end,
    [8] = function(operation) require("Data/activities").timeIngActiveManager:take_part(operation.data) end,
}

local function carry_out(operation)
    local act = operations[operation.optType]
    if act then act(operation) else Util.LogWarning("There is no operation " .. tostring(operation.optType)) end
end

local function on(event, action)
    events():AddLuaEvent(event, function(_, value)
        local ok, failure = pcall(action, value)
        if not ok then Util.LogError(event .. ": " .. tostring(failure)) end
        return false
    end)
end

on("EXECUTE_OPT", function(operation)
    if operation then carry_out(operation) end
end)

on("MainUserLevelUp", function()
    -- The player has the new level before its data does.
    if functions.told then functions:announce(functions:open_for(GameMain.getInstance().m_SelfPlayer.level), true) end
end)

return { functionOpenManager = functions }
