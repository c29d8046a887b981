-- Gives the player things for the sample data of windows: thing(1001, { num = 5 }) lies in the bag, { worn = 0 } is worn in the first place,
-- { grid = 12, slot = 0 } lies wherever it is to.

local holdings = require "Data/bag/holdings"

local common, worn, special = 1, 2, 10
local last = 0

return function(kind, is)
    is = is or {}
    last = last + 1
    local item = PropVo()
    item.propId, item.thisId, item.addLevel, item.suitLevel = kind, last, is.level or 0, is.suit or 0
    item:setNum(is.num or 1)
    item.propPos.gridType = is.worn and worn or is.special and special or is.grid or common
    item.propPos.y = is.worn or is.special or is.slot or last
    item.equipGemVo, item.epicProp = EquipGemVo(), EpicPropVo()
    for i, kind in ipairs(is.gems or {}) do item.equipGemVo.gemList[i - 1] = GemVo(kind, 1, kind % 100, 0) end
    for i = 1, #(is.rolls or {}), 2 do
        local roll = ObjRandomPropVo()
        roll.pType, roll.pValue = is.rolls[i], is.rolls[i + 1]
        item.equipAppraisalList[i // 2] = roll
    end
    holdings:put(item)
    return item
end
