-- What is new about the own player: a red dot tells of a level whose gains were not looked at yet.

local role = {
    attributes = {
        { "damage", "Attack" }, { "pdefence", "Defence" }, { "puncture", "Piercing" }, { "bang", "Critical hits" }, { "flex", "Toughness" },
        { "resumehp", "Healing in a fight" }, { "fiveDamage", "Elemental attack" }, { "fiveDefence", "Elemental defence" }, { "honorValue", "Honour" },
    },
}

local function prompts() return GamePromptMarkManager.getInstance() end

local function numbers()
    local data = GameMain.getInstance().m_SelfPlayer.mainData
    local now = {}
    for _, attribute in ipairs(role.attributes) do now[attribute[1]] = data and data[attribute[1]] or 0 end
    return now
end

-- The numbers at the last look.
function role:look()
    local before = self.seen or numbers()
    self.seen = numbers()
    prompts():setConditionValue("RoleHasGrown", 0)
    return before
end

-- What lies behind the player's pages goes by the figure, and each page begins without it.
function role:show_figure()
    if self.stage then self.stage:draw() end
end

function role:EnterLogin() self.seen = nil end

EventManager.getInstance():AddLuaEvent("MainUserLevelUp", function()
    -- The player has the new level before its data does.
    role.seen = role.seen or numbers()
    prompts():setConditionValue("RoleHasGrown", prompts():getConditionValue("RoleHasGrown") + 1)
    return false
end)

return { roleManager = role }
