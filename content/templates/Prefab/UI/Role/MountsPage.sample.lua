-- A saddle on the mount, a better one and a bridle beside it.
local function put(grid, slot, kind)
    local item = PropVo()
    item.propId, item.thisId = kind, grid * 1000 + slot
    item:setNum(1)
    item.propPos.gridType, item.propPos.y = grid, slot
    require("Data/bag/holdings"):put(item)
end
put(13, 0, 106001013)
put(12, 0, 106001024)
put(12, 1, 106002013)
open()
