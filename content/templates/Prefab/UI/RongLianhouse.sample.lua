-- Some scrap and an old piece in the bag.
for slot, kind in ipairs { 9301, 1109012, 1112012, 1110012 } do
    local item = PropVo()
    item.propId, item.thisId, item.epicProp = kind, slot, EpicPropVo()
    item:setNum(kind == 9301 and 12 or 1)
    item.propPos.gridType, item.propPos.y = 1, slot
    require("Data/bag/holdings"):put(item)
end
open()
server("RtMeltEquipInfoRspdCmd", { level = 2, exp = 90 })
