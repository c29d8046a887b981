-- A better helmet than the one that is worn, which has been enhanced.
local function helmet(id, this, grid, level)
    local item = PropVo()
    item.propId, item.thisId, item.addLevel = id, this, level
    item:setNum(1)
    item.propPos.gridType, item.propPos.y = grid, 6
    require("Data/bag/holdings"):put(item)
    return item
end
helmet(1107014, 1, 2, 2)
ToolTipsManager.getInstance():setClickMousePos(Vector3(300, 560, 0))
open(helmet(1107034, 2, 1, 0))
