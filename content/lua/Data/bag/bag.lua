-- The bag, the body and the warehouse as the client asks for them. Every request about items begins here; the server decides, and what it answers
-- reaches the holdings through Data/bag/news.

local holdings = require "Data/bag/holdings"
local forge = require "Data/forge/steps"

local common, worn, stored, special, finds, hidden = 1, 2, 3, 10, 11, 25
local equipment, guard, seal = 1, 29, 30

-- slots: how many the server gives each grid. gear: what others than the player wear, with its type, the grid that carries it, the one in which it is
-- worn, how many pieces that takes if more than one, the events of both, and what players call such things. Runes and souls are carried in oneself.
local bag = {
    slots = { [common] = 80, [worn] = 12, [stored] = 40, [finds] = 40, [hidden] = 20 },
    gear = {
        Horse = { kind = 106, carried = 12, worn = 13, places = 2, called = "gear for mounts", events = { "UpdateHorseEquip", "UpdateHorseEquipBag" } },
        Pet = { kind = 107, carried = 14, worn = 15, called = "gear for pets", events = { "UpdatePetEquip", "UpdatePetEquipBag" } },
        FightPet = { kind = 119, carried = 26, worn = 136, called = "gear for fighting pets", events = { "UpdateFightPetEquip", "UpdateFightPetEquipBag" } },
        Warship = { kind = 104, carried = 5, worn = 23, called = "ship's parts", events = { "UpdateWarshipEquip", "UpdateWarshipEquipBag" } },
        Rune = { kind = 89, carried = 21, worn = 22, called = "runes", inner = true, events = { "UpdateRuneBag", "UpdateRuneEquipBag" } },
        Soul = { kind = 124, carried = 7, worn = 6, called = "souls", inner = true, events = { "UPDATE_GRID_ITEM_6", "UPDATE_GRID_ITEM_7" } },
    },
}

local function base(item) return GameTblManager.getInstance():getPropBaseVo(item.propId) end
local function hint(text) UIManager.getInstance():ShowHintMsg(text, "F07A6AFF") end

function bag:getPropListByGridType(grid) return holdings:list(grid) end
bag.getPropListValueByGridType = bag.getPropListByGridType
function bag:getPropVo(grid, slot) return holdings:at(grid, slot) end

function bag:getPropVoByTypeAndThisId(grid, id)
    local entry = holdings.by_id[id]
    return entry and entry.grid == grid and entry.item or nil
end

local function first(stacks) return stacks[1] and stacks[1].item end

function bag:getBagPropById(kind) return first(holdings:stacks(kind, common)) end

function bag:getPropVoByPropID(kind, only_valid)
    for _, entry in ipairs(holdings:stacks(kind)) do
        if not only_valid or entry.item.overDue == 0 or not TimeUtils.IsTimeStampOut(entry.item.overDue) then return entry.item end
    end
end

function bag:getPropsByPropId(kind)
    local items = {}
    for i, entry in ipairs(holdings:stacks(kind)) do items[i] = entry.item end
    return items
end

function bag:getPropNumByPropId(kind) return holdings:count(kind, common) end
function bag:getPropNumByTypeAndPropId(grid, kind) return holdings:count(kind, grid) end
function bag:getAllPropNumById(kind) return holdings:count(kind) end

function bag:getNullGridIndexByGridType(grid)
    for slot = 0, (self.slots[grid] or 0) - 1 do
        if not holdings:at(grid, slot) then return slot end
    end
    return -1
end

-- Whether things that are found lie there.
function bag:carries(grid)
    for _, grids in pairs(self.gear) do
        if grids.carried == grid then return true end
    end
    return grid == common or grid == hidden
end

function bag:free_slots(grid) return (self.slots[grid] or 0) - #holdings:list(grid) end
function bag:is_full() return (self.slots[common] or 0) > 0 and self:free_slots(common) < 1 end
function bag:packHaveNullGrid(grid, number) return self:free_slots(grid) >= number end
function bag:getPropIntroTragetGrid() return common end

-- The grids of what others than the player wear, or what is carried in oneself; nil for all else.
function bag.gear_of(row)
    for _, grids in pairs(bag.gear) do
        if grids.kind == row.propType then return grids end
    end
end

-- Where things of a kind are carried.
local function home_of(row)
    local grids = bag.gear_of(row)
    return grids and grids.carried or row.propType == guard and row.pos == 2 and hidden or common
end

-- How many things of a kind the player can still take, onto stacks and into free slots.
function bag:room_for(kind)
    local row = GameTblManager.getInstance():getPropBaseVo(kind)
    if not row then return math.maxinteger end
    local most, grid = math.max(1, row.maxNum), home_of(row)
    local room = self:free_slots(grid) * most
    for _, entry in ipairs(holdings:stacks(kind, grid)) do
        if entry.item.isBind == 0 then room = room + most - entry.num end
    end
    return room
end

-- Which bag has no more room for a kind, and what its player hears of it.
function bag:full_for(kind)
    local row = GameTblManager.getInstance():getPropBaseVo(kind)
    local grid = row and home_of(row) or common
    if grid == hidden then return grid, "You can't carry more hidden weapons" end
    for _, grids in pairs(self.gear) do
        if grids.carried == grid then return grid, "You can't carry more " .. grids.called end
    end
    return grid, "Your bag is full"
end

-- Whether there is room for so many; whoever lacks it hears so.
function bag:has_room_for(kind, number)
    local room = self:room_for(kind)
    if room < number then hint(room < 1 and select(2, self:full_for(kind)) or ("Your bag has room for %d of these"):format(room)) end
    return room >= number
end

-- The slot on the body for pieces of this kind; nil for what nobody wears.
function bag.place_of(row) return row.propType == equipment and row.pos > 0 and row.pos - 1 or nil end

-- Those of the special places on the body that aren't numbered like the pieces for them.
local lantern, lantern_place = 7, 3

function bag.special_place(row) return row.pos == lantern and lantern_place or row.pos - 1 end
function bag:light() return holdings:at(special, lantern_place) end

-- What is worn where this piece would go.
function bag:worn_instead_of(item)
    local row = base(item)
    local beside = row and (row.propType == guard or row.propType == seal)
    local place = beside and self.special_place(row) or row and self.place_of(row)
    local other = place and holdings:at(beside and special or worn, place)
    return other and other.thisId ~= item.thisId and other or nil
end

-- What others wear, or show around, isn't the player's.
function bag:is_worn(item) return item.propPos.gridType == worn and holdings.by_id[item.thisId] ~= nil end
function bag:is_stored(item) return item.propPos.gridType == stored and holdings.by_id[item.thisId] ~= nil end
function bag:is_carried(item) return item.propPos.gridType == common and holdings.by_id[item.thisId] ~= nil end

-- Whether a piece is for the player's job, whatever his level.
local function is_for_me(item)
    local row = base(item)
    return row ~= nil and (bag.place_of(row) ~= nil or row.propType == guard) and row:canWearByJob(GameMain.getInstance().m_SelfPlayer:getJob())
end

function bag:equipIsCanWear(item) return is_for_me(item) and GameMain.getInstance().m_SelfPlayer.level >= base(item).needLevel end

-- The worn piece whose levels and findings this one takes over when it is put on: one of a plainer kind, or any hidden weapon.
function bag:takes_over_from(item)
    local row = UIMiscUtils.isPropVo(item) and item.propPos.gridType ~= worn and item.propPos.gridType ~= special and base(item)
    local other = row and self:worn_instead_of(item)
    if not other then return nil end
    local own = base(other)
    if row.propType == guard then return forge.is_hidden(row) and other or nil end
    return row.needJob == own.needJob and (row.qualityLv > own.qualityLv or row.rankLv > own.rankLv) and other or nil
end

-- Better than what is worn in its place, now or once the player has the level for it.
function bag:is_better(item)
    local own = holdings.by_id[item.thisId]
    if item.propPos.gridType == worn or own and own.grid == special or not is_for_me(item) then return false end
    local other = self:worn_instead_of(item)
    return not other or PowerCalculator.getScore(item) > PowerCalculator.getScore(other)
end

function bag:getCompareImgName(item) return self:equipIsCanWear(item) and self:is_better(item) and "better" or "" end

function bag:isFightPetEquipGrid(grid) return grid >= 136 and grid <= 155 end

-- The free place for a rune, or −1.
function bag:getCanXQRuneIndex(item)
    local row = base(item)
    return row and row.pos > 0 and not holdings:at(self.gear.Rune.worn, row.pos - 1) and row.pos - 1 or -1
end

function bag:GetWearEquipGuard(weapon)
    for _, item in ipairs(holdings:list(special)) do
        local row = base(item)
        if row and row.propType == guard and row.weaponType == weapon then return item, item.propPos.y end
    end
end

local function place(grid, slot)
    local position = PropPosVo()
    position.gridType, position.y = grid, slot
    return position
end

-- With slot −1 the piece goes where it belongs on the body, or to the first free slot.
function bag:SwapProp(item, grid, slot)
    if slot < 0 then
        local row = base(item)
        slot = grid == worn and row and self.place_of(row) or self:getNullGridIndexByGridType(grid)
    end
    if slot < 0 then return hint(grid == stored and "The warehouse is full" or "Your bag is full") end
    local request = rqSwapItemUserCmd()
    request.thisId, request.pos = item.thisId, place(grid, slot)
    request:SendCmd()
end

-- From the bag into the warehouse, or back: onto stacks of the same things first.
function bag:store_or_take(item)
    local grid, left = item.propPos.gridType == stored and common or stored, item.num
    for _, stack in ipairs(holdings:list(grid)) do
        local room = base(item).maxNum - stack.num
        if left > 0 and room > 0 and stack.propId == item.propId and stack.isBind == item.isBind then
            self:SwapProp(item, grid, stack.propPos.y)
            left = left - room
        end
    end
    if left > 0 then self:SwapProp(item, grid, -1) end
end

for owner, grids in pairs(bag.gear) do
    bag.slots[grids.carried], bag.slots[grids.worn] = 20, 2
    bag["dump" .. owner .. "Equip"] = function(self, item) self:SwapProp(item, grids.carried, -1) end
end

-- Whether it is one of those things, and whether it is in its place.
function bag:inner_family(grid)
    for _, grids in pairs(self.gear) do
        if grids.inner and (grid == grids.carried or grid == grids.worn) then return grids, grid == grids.worn end
    end
end

function bag:take_find(item)
    local request = rqGetXunbaoItemCmd()
    request.objID = item.thisId
    request:SendCmd()
end

-- What else can be done with a thing where it lies, as a word and an action; nothing for most places.
function bag:use_of(item)
    if item.composeOn >= 0 then return "Take back", function() EventManager.getInstance():Send("composeDown", item.composeOn) end end
    local grid = UIMiscUtils.isPropVo(item) and holdings.by_id[item.thisId] and item.propPos.gridType or 0
    if grid == finds then return "Take out", function() self:take_find(item) end end
    local family, is_in = self:inner_family(grid)
    if is_in then return "Take out", function() self:SwapProp(item, family.carried, -1) end end
    if family then return "Set in", function() self:SwapProp(item, family.worn, base(item).pos - 1) end end
    return require("Data/managers").luaGuildManager:use_of(item)
end

function bag:buyMallItem(kind, number, tab, way)
    local request = rqBuyMallObjectCmd()
    request.propId, request.buyNum, request.mallTabId, request.buyType = kind, number, tab, way
    request:SendCmd()
end

function bag:sendTidyCmd(grid)
    local request = rqPackageTidy()
    request.gridType = grid
    request:SendCmd()
end

function bag:rqWarehouseItemList()
    local request = rqOpenWarehouse()
    request.packageType = stored
    request:SendCmd()
end

function bag:onClearGameData() holdings:clear() end

-- Whether something in the bag gets better than the worn piece once it has taken over that one's work.
local function mark_passing_on()
    local waits = 0
    for _, item in ipairs(holdings:list(common)) do
        if waits == 0 and bag:is_better(item) and EquipDataManager.getInstance():getCanInheritEquip(item) then waits = 1 end
    end
    GamePromptMarkManager.getInstance():setConditionValue("CanPassOn", waits)
end

-- With another piece on, less in the bag may be better.
for _, event in ipairs { "UpdateRoleEquip", "UpdateBagItem", "MainUserLevelUp" } do
    EventManager.getInstance():AddLuaEvent(event, function()
        GuideManager.getInstance():checkEquipReplace(nil)
        mark_passing_on()
        return false
    end)
end

-- A step that repeats itself lacks its material.
EventManager.getInstance():AddLuaEvent("BUY_MALLITEMS", function(_, missing)
    bag:buyMallItem(missing.propId, missing.num, 0, 0)
    return false
end)

return bag
