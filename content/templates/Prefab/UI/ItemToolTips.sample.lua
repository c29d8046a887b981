-- A better helmet than the one that is worn.
local function helmet(id, this, grid)
    local item = PropVo()
    item.propId, item.thisId = id, this
    item:setNum(1)
    item.propPos.gridType, item.propPos.y = grid, 6
    require("Data/bag/holdings"):put(item)
    return item
end
helmet(1107014, 1, 2)
ToolTipsManager.getInstance():setClickMousePos(Vector3(300, 560, 0))
open(helmet(1107034, 2, 1))
