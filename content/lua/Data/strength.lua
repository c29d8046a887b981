-- What attributes are worth, all in one number, and the sums of attributes that the client asks for.

-- A point of each. Rates are hundredths of a percent.
local worth = {
    mxhp = 0.1, damage = 10, defence = 5, puncture = 8, bang = 4, flex = 4, fiveDamage = 8, fiveDefence = 5, moveSpeed = 2, fightPetDmg = 5,
    mxhp_rank = 0.5, damage_rank = 1, defence_rank = 0.5, puncture_rank = 0.5, dodge_rank = 0.5, bang_rank = 0.5, atthurt_rank = 1, dishurt_rank = 1,
    hp = 0, bangResist_rank = 0.5, bangAtthurt_rank = 0.5, bangDishurt_rank = 0.5, holystrike_rank = 0.5, holystrikeDishurt_rank = 0.5,
    fiveDamage_rank = 0.5, fiveDefence_rank = 0.5, defencevar_rank = 0.5, defencevar_puncture_rank = 0.5, skill_damage_rank = 1, skill_defence_rank = 1,
    killMonster_exp_rank = 0, fightPetDmg_rank = 0.5, fightPetBang_rank = 0.5, bangAttAddhurt_rank = 0.5, bangDisSubhurt_rank = 0.5,
    pvpDisSubhurt_rank = 0.5, warshipMoveSpeed = 0, bossAddHurt_rank = 0.5,
}

-- Where a kind of attribute is summed. The configuration knows the others by their own names.
local summed = { [3] = "mxhp", [10] = "dodge_rank" }

local function field(kind)
    if summed[kind] == nil then
        local attribute = DataManager.getInstance():GetAttributeCfgVo(kind)
        summed[kind] = attribute and worth[attribute.attrKey] and attribute.attrKey or false
    end
    return summed[kind]
end

local power = {}

function power:addProperty(record, kind, value)
    local key = field(kind)
    if key then record[key] = math.max(0, record[key] + value) end
end

function power:addPropertyVo(record, other)
    for key in pairs(worth) do record[key] = record[key] + other[key] end
end

-- "5-12;7-4" are 12 of the kind 5 and 4 of the kind 7.
function power:setPropertyVoByStr(record, text)
    for kind, value in text:gmatch("(%d+)%-(%d+)") do self:addProperty(record, math.tointeger(kind), math.tointeger(value)) end
end

function power:getFightCapacity(record)
    local sum = 0
    for key, each in pairs(worth) do sum = sum + each * record[key] end
    return sum // 1
end

power.getEquipBaseFightCapacity = power.getFightCapacity
power.getBaseFightCapacity = power.getFightCapacity

-- All that a piece gives: by its kind, and what it has of its own.
function power:sum_of(item)
    local row, sum = GameTblManager.getInstance():getPropBaseVo(item.propId), GameBasePropertyVo()
    if not row then return sum end
    if row.BaseProperty then self:addPropertyVo(sum, row.BaseProperty) end
    if not UIMiscUtils.isPropVo(item) then return sum end
    for slot = 0, 3 do
        local own = item:getAppraisal(slot)
        if own and own.pType > 0 then self:addProperty(sum, own.pType, own.pValue) end
    end
    local forge = require "Data/forge/steps"
    forge.add_own(item, function(gains) self:addPropertyVo(sum, gains) end)
    if forge.is_hidden(row) then require("Data/managers").hiddenWeaponManager.add_inborn(item, function(kind, value) self:addProperty(sum, kind, value) end) end
    return sum
end

function power:getPropVoPower(item) return self:getFightCapacity(self:sum_of(item)) end

function power:getPropUpDate() end
function power:getVaildValue() end
function power:getVaildObj() end

local score = {}
function score:getScore(item) return power:getPropVoPower(item) end

return { luaPowerCalculator = power, luaEquipPowerCalculator = score }
