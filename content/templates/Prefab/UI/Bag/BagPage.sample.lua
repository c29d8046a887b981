-- Some things in the bag, some on the body.
local holdings = require "Data/bag/holdings"
local function put(grid, slot, kind, count)
    local item = PropVo()
    item.propId, item.thisId = kind, grid * 1000 + slot
    item:setNum(count or 1)
    item.propPos.gridType, item.propPos.y = grid, slot
    holdings:put(item)
end
put(2, 0, 1201012)
put(2, 8, 1109012)
put(2, 11, 1112012)
for slot, kind in ipairs { 1201023, 1109034, 1107024, 1110024, 1112024, 1109023, 1005, 1003, 1001, 1002, 3001 } do put(1, slot, kind, kind < 2000 and slot * 3 or 1) end
open()
