-- Hidden weapons: what each rank can be worth, what sharpening adds, and what their panel asks for.

local bag = require "Data/bag/bag"
local forge = require "Data/forge/steps"

local special, slot = 10, 1

-- By rank: the skill, the suit level at which the second one comes, and how a weapon of each grade is found. The server draws within these.
local ranks = {
    { skill = 9800, need = 1, second = 9801, adds = 5, grades = {
        { "Fair", 10, 17, 4, 6, 50, 87 }, { "Good", 18, 25, 7, 9, 88, 125 }, { "Fine", 26, 33, 10, 12, 126, 163 }, { "Masterly", 34, 40, 13, 16, 164, 200 } } },
    { skill = 9810, need = 2, second = 9811, adds = 8, grades = {
        { "Fair", 30, 45, 12, 18, 150, 225 }, { "Good", 46, 60, 19, 24, 226, 300 }, { "Fine", 61, 75, 25, 30, 301, 375 }, { "Masterly", 76, 90, 31, 36, 376, 450 } } },
}

local hidden = {}

function hidden:anqiData(rank)
    local about = ranks[rank]
    return about and ("%s;%d;%d-%d"):format("", about.skill, about.need, about.second) or ""
end

function hidden:getPingfenData(rank)
    local texts = {}
    for i, grade in ipairs(ranks[rank] and ranks[rank].grades or {}) do texts[i] = ("%d-%s-%d~%d-%d~%d-%d~%d"):format(i, table.unpack(grade)) end
    return table.concat(texts, ";")
end

-- In percent
function hidden:getAddRate(level, suit) return math.min(300, 10 * (level + suit)) end

function hidden:getPingfenRank(rank, value)
    local best = 0
    for i, grade in ipairs(ranks[rank] and ranks[rank].grades or {}) do
        if value >= grade[2] then best = i end
    end
    return best
end

function hidden:getSkillRate(skill, level)
    for _, about in ipairs(ranks) do
        if about.skill == skill then return about.adds + math.min(level, 10) end
    end
    return 0
end

function hidden:worn() return bag:getPropVo(special, slot) end

-- The skill that the worn one gives; 0 without one.
function hidden:thrown()
    local worn = self:worn()
    local about = worn and ranks[forge.base(worn).rankLv]
    return about and about.skill or 0
end

-- What a weapon was found with, sharpened, as kinds of attributes and their values. It may have taken over how sharp an older one was.
function hidden.add_inborn(item, add, older)
    if not item.epicProp then return end
    older = older or item
    local rate = 100 + hidden:getAddRate(math.max(item.addLevel, older.addLevel), math.max(item.suitLevel, older.suitLevel))
    local list = item.epicProp.propertyList
    for i = 0, list.Count - 1 do
        if list[i].pType > 0 then add(list[i].pType, list[i].pValue * rate // 100) end
    end
end

-- Better than the worn one, or the first.
function hidden:isBatter(item)
    local worn = self:worn()
    return not worn or worn.thisId ~= item.thisId and PowerCalculator.getScore(item) > PowerCalculator.getScore(worn)
end

-- The place of the best of a list, from 0.
function hidden:mxaBatter(items)
    local best = 0
    for i = 1, items.Count - 1 do
        if PowerCalculator.getScore(items[i]) > PowerCalculator.getScore(items[best]) then best = i end
    end
    return best
end

-- The worn weapon is sharper or finer than the one with this id, which can take that over.
function hidden:canInhert(id)
    local worn, item = self:worn(), require("Data/bag/holdings").by_id[id]
    return worn ~= nil and item ~= nil and (worn.addLevel > item.item.addLevel or worn.suitLevel > item.item.suitLevel)
end

-- What the worn one has become goes over to the new one first.
function hidden:wear(item)
    local data, worn = DataManager.getInstance(), self:worn()
    if worn and data.hiddenEquipInhert then forge.ask(forge.inherit, worn, item.thisId) end
    data.hiddenEquipInhert = false
    bag:SwapProp(item, special, slot)
end

-- What is better than the worn one has been asked about already.
EventManager.getInstance():AddLuaEvent("EVENT_HIDDEN_FENJIE", function(_, id)
    local entry = require("Data/bag/holdings").by_id[id]
    if entry and not hidden:isBatter(entry.item) then bag:take_apart(entry.item) else DataManager.getInstance():equipResolveCmd(id) end
    return false
end)

EventManager.getInstance():AddLuaEvent("EVENT_HIDDEN_JILING", function(_, id)
    local worn, entry = hidden:worn(), require("Data/bag/holdings").by_id[id]
    if worn and entry then forge.ask(forge.inherit, entry.item, worn.thisId)
    else UIManager.getInstance():ShowHintMsg("Put on another hidden weapon first", "F07A6AFF") end
    return false
end)

return { hiddenWeaponManager = hidden }
