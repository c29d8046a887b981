-- A sharpened weapon, and the worn one beside it.
local function weapon(kind, this, level, suit, found)
    local item = PropVo()
    item.propId, item.thisId, item.addLevel, item.suitLevel, item.epicProp = kind, this, level, suit, EpicPropVo()
    item:setNum(1)
    item.propPos.gridType, item.propPos.y = 10, 1
    for i, kind in ipairs { 5, 7, 2 } do
        local value = ObjRandomPropVo()
        value.pType, value.pValue = kind, found[i]
        item.epicProp.propertyList:Add(value)
    end
    return item
end
require("Data/bag/holdings"):put(weapon(29002013, 1, 2, 0, { 22, 8, 96 }))
ToolTipsManager.getInstance():setClickMousePos(Vector3(200, 640, 0))
open(weapon(29002024, 2, 4, 2, { 70, 28, 390 }))
wait()
EventManager.getInstance():Send("Event_openScoreTips")
