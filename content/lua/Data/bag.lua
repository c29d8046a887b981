-- What the player carries, wears and has stored, as the server tells it. A record is replaced when something about it changes: cells skip
-- one that they show already.

local commands = require "Data/commands"

local common, worn, stored = 1, 2, 3
local item_command, shop_command = 4, 12
local slots = 80
local changed = { [common] = "UpdateBagItem", [worn] = "UpdateRoleEquip", [stored] = "UpdateWarehouseItem" }

local bag = { items = {} }

local function base(id) return GameTblManager.getInstance():getPropBaseVo(id) end

local function tell(grid, item)
    if changed[grid] then EventManager.getInstance():Send(changed[grid], item) end
end

local function replace(item, change)
    local copy = item:clone()
    change(copy)
    bag.items[copy.thisId] = copy
    return copy
end

local function send(cmd, para, write)
    local request = LuaRequest(cmd, para)
    write(request.getBuffer)
    request:SendCmd()
end

-- All things come in parts, each with the number of parts that are left.
commands.listen(item_command, 41, function(respond)
    local body = respond.buffer
    local left, count = body:readByte(), body:readUShort()
    if not bag.more then bag.items = {} end
    bag.more = left > 1
    for _ = 1, count do
        local item = PropVo()
        item:unserialize(body)
        bag.items[item.thisId] = item
    end
    if not bag.more then
        for grid = common, stored do tell(grid) end
    end
end)

commands.listen(item_command, 1, function(respond)
    local add = stItemAddUserCmd()
    add:unserialize(respond.buffer)
    local item = add.propVo
    bag.items[item.thisId] = item
    EventManager.getInstance():Send("AddProp", add)
    tell(item.propPos.gridType, item)
end)

commands.listen(item_command, 2, function(respond)
    local item = bag.items[respond.buffer:readUInt32()]
    if not item then return end
    bag.items[item.thisId] = nil
    EventManager.getInstance():Send("DeleteProp", item)
    tell(item.propPos.gridType, item)
end)

local function place(item, body)
    item.propPos = item.propPos:clone()
    item.propPos:unserialize(body)
end

commands.listen(item_command, 3, function(respond)
    local body = respond.buffer
    local item = bag.items[body:readUInt32()]
    if not item then return end
    local from = item.propPos.gridType
    body:readByte()
    body:readUInt32()
    item = replace(item, function(copy) place(copy, body) end)
    tell(from, item)
    if item.propPos.gridType ~= from then tell(item.propPos.gridType, item) end
end)

commands.listen(item_command, 4, function(respond)
    local body = respond.buffer
    local item = bag.items[body:readUInt32()]
    if not item then return end
    local id, part = body:readUInt32(), body:readUInt32()
    replace(item, function(copy) copy:setNum(item.num - part) end)
    local new = item:clone()
    new.thisId = id
    new:setNum(part)
    place(new, body)
    bag.items[id] = new
    tell(item.propPos.gridType, item)
    tell(new.propPos.gridType, new)
end)

commands.listen(item_command, 6, function(respond)
    local body = respond.buffer
    local item = bag.items[body:readUInt32()]
    if not item then return end
    local number = body:readUInt32()
    item = replace(item, function(copy) copy:setNum(number) end)
    EventManager.getInstance():Send("UpdatePropNum", item)
    tell(item.propPos.gridType, item)
end)

-- The things of a grid in the order of their places.
function bag:getPropListByGridType(grid)
    local list = {}
    for _, item in pairs(self.items) do
        if item.propPos.gridType == grid then list[#list + 1] = item end
    end
    table.sort(list, function(a, b) return a.propPos.y < b.propPos.y end)
    return list
end

bag.getPropListValueByGridType = bag.getPropListByGridType

local function first(fits)
    for _, item in pairs(bag.items) do
        if fits(item) then return item end
    end
end

local function count(fits)
    local sum = 0
    for _, item in pairs(bag.items) do
        if fits(item) then sum = sum + item.num end
    end
    return sum
end

function bag:getPropVo(grid, slot) return first(function(item) return item.propPos.gridType == grid and item.propPos.y == slot end) end
function bag:getPropVoByTypeAndThisId(grid, id) return self.items[id] and self.items[id].propPos.gridType == grid and self.items[id] or nil end
function bag:getPropVoByPropID(id) return first(function(item) return item.propId == id end) end
function bag:getBagPropById(id) return first(function(item) return item.propId == id and item.propPos.gridType == common end) end
function bag:getPropNumByPropId(id) return self:getPropNumByTypeAndPropId(common, id) end
function bag:getPropNumByTypeAndPropId(grid, id) return count(function(item) return item.propId == id and item.propPos.gridType == grid end) end
function bag:getAllPropNumById(id) return count(function(item) return item.propId == id end) end

function bag:getPropsByPropId(id)
    local list = {}
    for _, item in pairs(self.items) do
        if item.propId == id then list[#list + 1] = item end
    end
    return list
end

function bag:getNullGridIndexByGridType(grid)
    for slot = 0, slots - 1 do
        if not self:getPropVo(grid, slot) then return slot end
    end
    return -1
end

function bag:packHaveNullGrid(grid, number) return slots - #self:getPropListByGridType(grid) >= number end

-- What is worn where this piece would go; nil for what nobody wears.
function bag:worn_instead_of(item)
    local place = base(item.propId).pos
    if place == 0 then return nil end
    return first(function(other) return other.propPos.gridType == worn and other.thisId ~= item.thisId and base(other.propId).pos == place end)
end

function bag:is_worn(item) return item.propPos.gridType == worn end
function bag:is_carried(item) return self.items[item.thisId] ~= nil and item.propPos.gridType == common end

function bag:equipIsCanWear(item)
    local row, me = base(item.propId), GameMain.getInstance().m_SelfPlayer
    return row.pos > 0 and row:canWearByJob(me:getJob()) and me.level >= row.needLevel
end

function bag:getCompareImgName() return "" end
function bag:getPropIntroTragetGrid() return common end
function bag:isFightPetEquipGrid() return false end
function bag:getCanXQRuneIndex() return -1 end
function bag:GetWearEquipGuard() end
function bag:rqWarehouseItemList() end
for _, kind in ipairs { "Warship", "Horse", "Pet", "FightPet" } do bag["dump" .. kind .. "Equip"] = function() end end

function bag:onSellItem(item)
    send(shop_command, 41, function(body)
        body:writeUint32(item.thisId)
        body:writeUlong(0)
    end)
end

function bag:buyMallItem(id, number, tab, kind)
    send(shop_command, 10, function(body)
        body:writeUint32(id)
        body:writeUint32(number)
        body:writeByte(0)
        body:writeByte(kind)
        body:writeByte(tab)
    end)
end

-- A step that repeats itself lacks its material.
EventManager.getInstance():AddLuaEvent("BUY_MALLITEMS", function(_, missing)
    bag:buyMallItem(missing.propId, missing.num, 0, 0)
    return false
end)

function bag:SwapProp(item, grid, slot)
    if slot < 0 then slot = self:getNullGridIndexByGridType(grid) end
    if slot < 0 then return end
    send(item_command, 3, function(body)
        body:writeUint32(item.thisId)
        body:writeByte(0)
        body:writeUint32(0)
        body:writeUint32(grid)
        body:writeUint32(0)
        body:writeUShort(0)
        body:writeUShort(slot)
    end)
end

-- Puts a part of a stack into the first free place.
function bag:split(item, part)
    local slot = self:getNullGridIndexByGridType(common)
    if slot < 0 then return UIManager.getInstance():ShowHintMsg("Your bag is full", "F07A6AFF") end
    send(item_command, 4, function(body)
        body:writeUint32(item.thisId)
        body:writeUint32(0)
        body:writeUint32(part)
        body:writeUint32(common)
        body:writeUint32(0)
        body:writeUShort(0)
        body:writeUShort(slot)
    end)
end

function bag:sendTidyCmd(grid) send(item_command, 186, function(body) body:writeByte(grid) end) end
function bag:onClearGameData() self.items, self.more = {}, false end
bag.EnterLogin = bag.onClearGameData

local use = {}

function use:useProp(item, number)
    if item.propId == DataManager.getInstance().renameCfg.propId then return UIManager.getInstance():Show("changeUserNameUI") end
    self:usePropItem(item.thisId, number or 1)
end

function use:usePropItem(id, number, kind, argument)
    send(item_command, 7, function(body)
        body:writeUint32(id)
        body:writeUint32(number)
        body:writeByte(kind or 0)
        body:writeUint32(argument or 0)
    end)
end

function use:checkFunActivate() return true end

return { luaPropManager = bag, luaPropUseOrEquipManager = use }
