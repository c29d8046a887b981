-- What a treasure map shows is dug up, and whoever guards it is fought, until nothing is left.

local hunts = 3
local treasure_mark = 8
local chest, map, common = 3002, 1010, 1

local me = function() return GameMain.getInstance().m_SelfPlayer end

-- The map has been used: what it shows appears somewhere around.
EventManager.getInstance():AddLuaEvent("AddSceneNpc", function(_, found)
    local kind = found.npcCfg
    if not kind or not kind:isResourceNpc() or not kind:checkNpcSpecialMark(treasure_mark) then return false end
    if GameTime.Now - require("Data/bag").luaPropUseOrEquipManager.map_used > 3 then return false end
    UIManager.getInstance():HideMainFrame()
    me():StopMoveAndAttack("treasure", true, false)
    me():OnUserOptionMove()
    me():setAutoAttackType(hunts)
    -- Whatever was gathered for a task before.
    me().targetGatherNpcId = 0
    me():StartAutoAttackTarget("treasure")
    return false
end)

-- Each chest takes a map: nobody goes on to those of others when he has none left.
EventManager.getInstance():AddLuaEvent("UpdateBagItem", function()
    DataManager.getInstance():setNpcCollectUseNum(chest, require("Data/bag/holdings"):count(map, common))
    return false
end)

EventManager.getInstance():AddLuaEvent("Event_TreasureMapAutoEnd", function()
    me():StopAutoAttackTarget()
    UIManager.getInstance():ShowHintMsg("Nothing more is buried here", "F4F1E6FF")
    return false
end)

return {}
