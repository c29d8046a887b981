-- How strong the own player is, all in one number, and the banner when that has grown.

local combat = 2

-- What the own record calls otherwise.
local called = { mxhp = "maxhp", defence = "pdefence" }

local power = {}

local function own()
    local data, sum = GameMain.getInstance().m_SelfPlayer.mainData, 0
    if not data then return 0 end
    local worth = require("Data/worth").worth
    for _, name in ipairs { "damage", "defence", "puncture", "bang", "flex", "bang_rank", "dodge_rank", "mxhp" } do
        sum = sum + worth[name] * data[called[name] or name]
    end
    return sum // 1 | 0
end

function power:isShowForceFight() return false end
function power:GetTotalFight() return own() end
function power:GetTotalFightStr() return tostring(own()) end
function power:GetFightByType(kind) return kind == combat and own() or 0 end
function power:GetFightStrByType(kind) return tostring(self:GetFightByType(kind)) end

function power:EnterLogin() self.known = nil end

EventManager.getInstance():AddLuaEvent("UpdateMainUserData", function()
    local now, before = own(), power.known
    power.known = now
    if now ~= before then EventManager.getInstance():Send("MainUserUpdateFight") end
    if not before or now <= before then return false end
    -- Somebody else's turn: the banner comes when that is over.
    if GameDelayOptManager.getInstance():checkPushDelayFightEffect(now - before) then return false end
    UIManager.getInstance():ShowFightChange(now - before, combat)
    return false
end)

return { luaFightPowerManager = power }
