-- What is new about the own player: a red dot tells of a level whose gains were not looked at yet.

local role = { seen = nil }

local function prompts() return GamePromptMarkManager.getInstance() end

function role:look_at(attributes)
    local before = self.seen or attributes
    self.seen = attributes
    prompts():setConditionValue("RoleHasGrown", 0)
    return before
end

function role:EnterLogin() self.seen = nil end

EventManager.getInstance():AddLuaEvent("MainUserLevelUp", function()
    prompts():setConditionValue("RoleHasGrown", prompts():getConditionValue("RoleHasGrown") + 1)
    return false
end)

return { roleManager = role }
