-- Rules of the forge that the client asks for, and the furnace.

local bag = require "Data/bag/bag"

local rules = {
    getJingzhuRate = 0, getMingkeAttributeToHost = "", getMingkeMaxLvToHost = 0, getJingzhuMaxLvToHost = 0, getGruadRankById = 0,
    getGruadEquipQualityById = 0, getGruadJinjieAttrStr = "", getGruadJinjieSkillStr = "", getTgLevelADText = "",
    equipCanJingzhuToHost = false, equipCanMingKeToHost = false, GuardJinJieIsOpen = false, needAddExtraJpPropertyToHost = false,
}
local manager = {}
for name, answer in pairs(rules) do manager[name] = function() return answer end end

local function open_slots(_, rank) return ({ "1", "1,2" })[rank] or "1,2,3" end
manager.getGemCanXqNumByRank, manager.getShenWenCanXqNumByRank = open_slots, open_slots

-- The furnace calls when there is enough for it, and at its highest level no more.
local furnace = {}

function furnace:updatePromptMark()
    local melting = RonglianManager.getInstance()
    local enough = melting.CanGrow and melting.costItem > 0 and bag:getPropNumByPropId(melting.costItem) >= melting.promptNum
    GamePromptMarkManager.getInstance():setConditionValue("RongLian", enough and 1 or 0)
end

-- Where the player wants it, plain pieces go into the furnace as soon as they are found: always, or only while he fights by himself.
local plain, left_by_a_monster, equipment = 2, 1, 1

local function melts_at_once()
    if not RonglianManager.getInstance().CanGrow then return false end
    return UIMiscUtils.GetInt("UIBag_AutoResolveIntoPackge") == 1
        or SettingDataBase.getInstance().autoRonglian == 1 and GameMain.getInstance().m_SelfPlayer:isAutoAttacking()
end

EventManager.getInstance():AddLuaEvent("AddProp", function(_, add)
    if add.from ~= left_by_a_monster or not melts_at_once() then return false end
    local row = GameTblManager.getInstance():getPropBaseVo(add.propVo.propId)
    if row and row.propType == equipment and row.qualityLv <= plain and RonglianManager.getInstance():isCanPutin(add.propVo, true)
        and not bag:isPrecious(add.propVo) then
        local request = stRequestMeltEquipCmd()
        request.list:Add(add.propVo.thisId)
        request:SendCmd()
    end
    return false
end)

return { equipManager = manager, luaRongLianManager = furnace }
