-- Being reborn: who has grown enough begins anew under another name of the own job, and strikes harder. The server counts.

local command, be_reborn = 38, 78
-- The level that each rebirth takes; the server has the same.
local levels = { 30, 60, 90 }
local guide_step = 1

local rebirth = {}

ReincarnateManager.getInstance().maxReincarnateLevel = #levels

local function me() return GameMain.getInstance().m_SelfPlayer end

-- The level that the next one takes; none after the last.
function rebirth:next_level() return levels[me():getReincarnateLevel() + 1] end

function rebirth:is_ready()
    local level = self:next_level()
    return level ~= nil and me().level >= level
end

function rebirth:isCanShowTab() return self:is_ready() end
function rebirth:isCanShowReincarnateBtn() return self:is_ready() end
function rebirth:needShowReincarnateTaskGuide() return guide_step end
function rebirth:getReincarnateTaskTipsId() return 0 end

function rebirth:begin() LuaRequest(command, be_reborn):SendCmd() end

-- What waits in the column of tasks has come true.
EventManager.getInstance():AddLuaEvent("ReincarnateSucc", function()
    EventManager.getInstance():Send("UpdateStageNum")
    return false
end)

return { luaReincarnateManager = rebirth }
