-- What the counting house offers to those who have never been there: a seal, shown once on the way up.

local fabao, seal_model, seal_power = 5, 2010213, 320
local seal_item, shown_at = 9762, 15

local offers = {}

function offers:hasChargeCSharp() return false end
function offers:getWeaponModel() return GameTblManager.getInstance():getModeBaseVoByTypeAndId(fabao, seal_model) end
function offers:getFightNum() return seal_power end

EventManager.getInstance():AddLuaEvent("MainUserLevelUp", function()
    if GameMain.getInstance().m_SelfPlayer.level == shown_at and PropManager.getInstance():getPropNumByPropId(seal_item) == 0 then
        UIManager.getInstance():Show("RechargeTips")
    end
    return false
end)

-- The window "Ways to the next level" shows as done what has no prompt.
EventManager.getInstance():AddLuaEvent("UpdateUserExpStore", function()
    GamePromptMarkManager.getInstance():setConditionValue("ExperiencePutBy", GameMain.getInstance().m_SelfPlayer.vipStoreExp > 0 and 1 or 0)
    return false
end)

return { rechargeFirstManager = offers }
