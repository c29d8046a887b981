-- A worn weapon, and a better one to put on.
local function put(kind, grid, slot, level)
    local item = PropVo()
    item.propId, item.thisId, item.addLevel = kind, grid * 1000 + slot, level
    item:setNum(1)
    item.propPos.gridType, item.propPos.y = grid, slot
    require("Data/bag/holdings"):put(item)
end
put(29002013, 10, 1, 3)
put(29002024, 25, 0, 0)
open()
