-- What the player has, found by instance, by place and by kind. Nothing here changes a record: a changed one takes the place of the old, since cells
-- skip a record that they show already.

local holdings = {}

-- by_id holds for each item its record and what is asked often: { item, grid, slot, kind, num }.
function holdings:clear() self.by_id, self.places, self.kinds, self.sorted = {}, {}, {}, {} end
holdings:clear()

local function of(map, key)
    local found = map[key]
    if not found then
        found = {}
        map[key] = found
    end
    return found
end

-- What a thing is worth hangs on what one wears: it takes over some of that, and completes a suit. It is asked for anew.
local body = { [2] = true, [10] = true }

function holdings:weigh_anew()
    for _, entry in pairs(self.by_id) do entry.item.equipScore, entry.item.equipPower = 0, 0 end
end

local function changed(grid)
    if body[grid] then holdings:weigh_anew() end
end

function holdings:remove(id)
    local entry = self.by_id[id]
    if not entry then return nil end
    self.by_id[id] = nil
    self.kinds[entry.kind][id] = nil
    -- While two items change places, the second one already has its new place.
    local places = self.places[entry.grid]
    if places[entry.slot] == entry then places[entry.slot] = nil end
    self.sorted[entry.grid] = nil
    changed(entry.grid)
    return entry
end

function holdings:put(item)
    local id, place = item.thisId, item.propPos
    self:remove(id)
    local entry = { item = item, grid = place.gridType, slot = place.y, kind = item.propId, num = item.num }
    self.by_id[id] = entry
    of(self.kinds, entry.kind)[id] = entry
    of(self.places, entry.grid)[entry.slot] = entry
    self.sorted[entry.grid] = nil
    changed(entry.grid)
    return entry
end

-- The items of a grid in the order of their slots. The list is the same until something there changes.
function holdings:list(grid)
    local list = self.sorted[grid]
    if list then return list end
    local entries = {}
    for _, entry in pairs(self.places[grid] or {}) do entries[#entries + 1] = entry end
    table.sort(entries, function(a, b) return a.slot < b.slot end)
    list = {}
    for i, entry in ipairs(entries) do list[i] = entry.item end
    self.sorted[grid] = list
    return list
end

function holdings:at(grid, slot)
    local entry = self.places[grid] and self.places[grid][slot]
    return entry and entry.item
end

-- All stacks of a kind; with a grid only those that lie there. The fullest comes last, so that small rests go first.
function holdings:stacks(kind, grid)
    local found = {}
    for _, entry in pairs(self.kinds[kind] or {}) do
        if not grid or entry.grid == grid then found[#found + 1] = entry end
    end
    table.sort(found, function(a, b) return a.num < b.num or a.num == b.num and a.item.thisId < b.item.thisId end)
    return found
end

function holdings:count(kind, grid)
    local sum = 0
    for _, entry in pairs(self.kinds[kind] or {}) do
        if not grid or entry.grid == grid then sum = sum + entry.num end
    end
    return sum
end

return holdings
