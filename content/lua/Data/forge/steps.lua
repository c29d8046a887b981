-- The forge as the scripts know it: what the next step of a piece costs and gives, and the requests. Price and chance are the server's.

local forge = {
    enhance = 1, set_gem = 2, take_gem = 3, join_gems = 4, combine = 5, inherit = 6, raise_suit = 7, appraise = 8,
    -- Rows of the table of steps
    enhancing = 0, sealing = 3, suits = 20, gems = 21,
    equipment = 1, seal = 30, gem = 12, guard = 29,
    -- Weapon, helmet and pauldrons
    suit_size = 3,
}

local worn = 2
-- What ships, mounts, pets and fighting pets wear has steps of its own, and attributes that it may be born with.
local of_gear, born = { [104] = 2, [106] = 4, [107] = 5, [119] = 6 }, { [104] = 3, [106] = 4, [107] = 5, [119] = 6 }
local of_suit = { [1] = true, [7] = true, [8] = true }

function forge.base(item) return GameTblManager.getInstance():getPropBaseVo(item.propId) end

-- Purple ones and better: what can join a suit, and may hide something.
function forge.is_precious(item) return forge.base(item).qualityLv >= 4 end

function forge.is_hidden(row) return row ~= nil and row.propType == forge.guard and row.pos == 2 end

local function step(pos, level, kind) return GameTblManager.getInstance():getPropUpBaseVo(0, pos, level, kind) end

-- The row of a piece at a level: what it gives there, and what the next level costs.
function forge.step(item, level)
    local row = forge.base(item)
    if not row then return nil end
    if of_gear[row.propType] then return step(row.pos, level or item.addLevel, of_gear[row.propType]) end
    if row.propType == forge.seal then return step(row.pos, level or item.addLevel, forge.sealing) end
    return (row.propType == forge.equipment or forge.is_hidden(row)) and step(row.pos <= 6 and 1 or 2, level or item.addLevel, forge.enhancing) or nil
end

function forge.in_suit(item) return of_suit[forge.base(item).pos] == true end

-- How many pieces of the suit have reached a level.
function forge.bound(level)
    local there = 0
    for _, item in ipairs(require("Data/bag/bag"):getPropListByGridType(worn)) do
        if forge.in_suit(item) and item.suitLevel >= level then there = there + 1 end
    end
    return there
end

-- What the suit gives with a piece in its place: the lowest level counts, and a place without a piece has none.
function forge.suit_with(item, older)
    local row, level, others = forge.base(item), math.max(item.suitLevel, older and older.suitLevel or 0), 0
    if row.propType ~= forge.equipment or not forge.in_suit(item) then return nil end
    for _, other in ipairs(require("Data/bag/bag"):getPropListByGridType(worn)) do
        if forge.in_suit(other) and forge.base(other).pos ~= row.pos then level, others = math.min(level, other.suitLevel), others + 1 end
    end
    return others == forge.suit_size - 1 and EquipDataManager.getInstance().equipAddLevelSuitDic[level]
end

function forge.suit_step(item) return step(0, item.suitLevel, forge.suits) end
function forge.gem_step(row) return step(0, row.propLv, forge.gems) end

-- Pieces of the first rank have one slot for gems, and one more with each further rank.
function forge.slots(item)
    local row = forge.base(item)
    return row and row.propType == forge.equipment and math.min(3, row.rankLv) or 0
end

-- The kind of gem in a slot, from 0; 0 for an empty one.
function forge.gem_in(item, slot) return item.equipGemVo and item.equipGemVo.gemList[slot].gemId or 0 end

function forge.ask(kind, item, param, param1)
    local request = stUpgradeEquipPropertyUserCmd()
    request.type, request.qwThisID, request.param, request.param1 = kind, item.thisId, param or 0, param1 or 0
    request:SendCmd()
end

-- What a piece has of its own beyond its kind, with the levels of an older one that it has taken over, and what its suit gives with it.
function forge.add_own(item, add, older)
    local now = not forge.is_hidden(forge.base(item)) and forge.step(item, older and math.max(item.addLevel, older.addLevel))
    if now and now.baseProperty then add(now.baseProperty) end
    for slot = 0, forge.slots(item) - 1 do
        local gem = GameTblManager.getInstance():getPropBaseVo(forge.gem_in(item, slot))
        if gem and gem.BaseProperty then add(gem.BaseProperty) end
    end
    local suit = forge.suit_with(item, older)
    if suit then add(suit.rankPropvo) end
end

-- What a piece of gear was born with, as kinds of attributes and their values.
function forge.add_inborn(item, add)
    local of = born[forge.base(item).propType]
    local list = of and item.epicProp and item.epicProp.propertyList
    for i = 0, list and list.Count - 1 or -1 do
        if list[i].pValue > 0 then add(list[i].pValue, EquipDataManager.getInstance():getJPPropertyValue(of, list[i], item)) end
    end
end

return forge
