-- What attributes are worth, all in one number, and the sums of attributes that the client asks for.

local function worth() return require("Data/worth").worth end

-- Where a kind of attribute is summed, and how many points one of it is there. The configuration knows most by their own names.
local summed = { [3] = { "mxhp", 1 } }

local function field(kind)
    if summed[kind] == nil then
        local attribute = DataManager.getInstance():GetAttributeCfgVo(kind)
        summed[kind] = require("Data/worth").counted[kind] or attribute and worth()[attribute.attrKey] and { attribute.attrKey, 1 } or false
    end
    return summed[kind]
end

local power = {}

function power:addProperty(record, kind, value)
    local place = field(kind)
    if place then record[place[1]] = math.max(0, record[place[1]] + value * place[2]) end
end

function power:addPropertyVo(record, other)
    for key in pairs(worth()) do record[key] = record[key] + other[key] end
end

-- "5-12;7-4" are 12 of the kind 5 and 4 of the kind 7.
function power:setPropertyVoByStr(record, text)
    for kind, value in text:gmatch("(%d+)%-(%d+)") do self:addProperty(record, math.tointeger(kind), math.tointeger(value)) end
end

local function worth_of(record)
    local sum = 0
    for key, each in pairs(worth()) do sum = sum + each * record[key] end
    return sum
end

function power:getFightCapacity(record) return worth_of(record) // 1 end

-- What the own power changes by: some skills add to all health, whatever it comes from.
function power:getBaseFightCapacity(record)
    local percent = 0
    for skill, adds in pairs(require("Data/worth").hardy) do
        if SkillManager.getInstance():isSkillStudy(skill) then percent = percent + adds end
    end
    return (worth_of(record) + worth().mxhp * record.mxhp * percent / 100) // 1
end

power.getEquipBaseFightCapacity = power.getBaseFightCapacity

EventManager.getInstance():AddLuaEvent("SkillUpdate", function()
    require("Data/bag/holdings"):weigh_anew()
    return false
end)

-- What one has found in a piece.
local function findings_of(item)
    local sum = GameBasePropertyVo()
    for slot = 0, 3 do
        local own = item:getAppraisal(slot)
        if own and own.pType > 0 then power:addProperty(sum, own.pType, own.pValue) end
    end
    return sum
end

-- All that a piece gives: by its kind, what it has of its own, or has taken over from an older one, and the suit that it completes.
function power:sum_of(item, older)
    local row, sum = GameTblManager.getInstance():getPropBaseVo(item.propId), GameBasePropertyVo()
    if not row then return sum end
    if row.BaseProperty then self:addPropertyVo(sum, row.BaseProperty) end
    if not UIMiscUtils.isPropVo(item) then return sum end
    local forge = require "Data/forge/steps"
    -- Hidden weapons keep what they were found with.
    local found, theirs = findings_of(item), older and not forge.is_hidden(row) and findings_of(older)
    self:addPropertyVo(sum, theirs and self:getFightCapacity(theirs) > self:getFightCapacity(found) and theirs or found)
    forge.add_own(item, function(gains) self:addPropertyVo(sum, gains) end, older)
    local function add(kind, value) self:addProperty(sum, kind, value) end
    if forge.is_hidden(row) then require("Data/managers").hiddenWeaponManager.add_inborn(item, add, older) else forge.add_inborn(item, add) end
    return sum
end

function power:getPropVoPower(item) return self:getBaseFightCapacity(self:sum_of(item)) end

function power:getPropUpDate() end
function power:getVaildValue() end
function power:getVaildObj() end

-- What a piece is worth to the player: the levels and findings that it takes over count.
local score = {}
function score:getScore(item) return power:getBaseFightCapacity(power:sum_of(item, require("Data/managers").luaPropManager:takes_over_from(item))) end

return { luaPowerCalculator = power, luaEquipPowerCalculator = score }
