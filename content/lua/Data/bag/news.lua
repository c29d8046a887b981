-- What the server tells of items, and the events that follow from it.

local commands = require "Data/commands"
local holdings = require "Data/bag/holdings"
local bag = require "Data/bag/bag"
local gains = require "Data/bag/gains"

local item_command = 4
local common, worn, stored, finds, hidden = 1, 2, 3, 11, 25
local obtained = 1

local changed = {
    [common] = "UpdateBagItem", [worn] = "UpdateRoleEquip", [stored] = "UpdateWarehouseItem", [5] = "UpdateWarshipEquipBag", [6] = "UPDATE_GRID_ITEM_6",
    [7] = "UPDATE_GRID_ITEM_7", [10] = "UpdateSpecialItem", [11] = "UpdateXunbaoItem", [12] = "UpdateHorseEquipBag", [13] = "UpdateHorseEquip",
    [14] = "UpdatePetEquipBag", [15] = "UpdatePetEquip", [21] = "UpdateRuneBag", [22] = "UpdateRuneEquipBag", [23] = "UpdateWarshipEquip",
    [24] = "UpdateShenShouBagItem", [25] = "UpdateHiddenEquipBag", [26] = "UpdateFightPetEquipBag", [27] = "UpdateRebirthtEquip",
}

local function send(event, data) EventManager.getInstance():Send(event, data) end
-- They come after the bag.
local function managers() return require "Data/managers" end
local function tell(grid, item) send(changed[grid] or bag:isFightPetEquipGrid(grid) and "UpdateFightPetEquip" or "UPDATE_GRID_ITEM", item) end

-- A handler gets the command of a class, read from the body.
local function on(para, class, handler)
    commands.listen(item_command, para, function(respond)
        local command = class()
        command:unserialize(respond.buffer)
        handler(command)
    end)
end

-- Puts a changed copy in the place of a record; its numbers of strength are asked for anew.
local function replace(item, change)
    local copy = item:clone()
    change(copy)
    holdings:put(copy)
    return copy
end

-- The sizes come before all that the player has, which then comes in parts.
on(234, stBagGridMaxNum, function(sizes)
    bag.slots[common], bag.slots[stored] = sizes.bagMaxGridNum, sizes.storeMaxGridNum
    bag.coming = {}
    send("UpdateGridMaxNum")
end)

on(41, stItemAddListUserCmd, function(part)
    local list = part.addList
    local coming = bag.coming or {}
    for i = 0, list.Count - 1 do coming[#coming + 1] = list[i].propVo end
    if part.sendCount > 1 then return end
    -- Only now, so that nobody sees half a bag.
    bag.coming = nil
    holdings:clear()
    for _, item in ipairs(coming) do holdings:put(item) end
    send("AddPropList", list)
    send("UpdatePropNum")
    for _, grid in ipairs { common, worn, stored, 10 } do tell(grid) end
end)

on(1, stItemAddUserCmd, function(add)
    local item = add.propVo
    local known = holdings.by_id[item.thisId]
    holdings:put(item)
    if not known then send("AddProp", add) end
    send("UpdatePropNum", item)
    if known and known.grid ~= item.propPos.gridType then tell(known.grid, item) end
    tell(item.propPos.gridType, item)
    if not known and item.propPos.gridType == finds then UIManager.getInstance():Show("Finds") end
    if not known and add.actionType == obtained and bag:carries(item.propPos.gridType) then
        gains.show(item, item.num)
        local grid = item.propPos.gridType
        if grid == common or bag:inner_family(grid) or grid == hidden and managers().hiddenWeaponManager:isBatter(item) then
            send("addPropGuide", item)
        else
            managers().gearManager:offer(item)
        end
    end
end)

local function remove(id)
    local entry = holdings:remove(id)
    if not entry then return end
    send("DeleteProp", entry.item)
    send("delPropGuide", entry.item)
    tell(entry.grid, entry.item)
end

on(2, stItemDelUserCmd, function(gone) remove(gone.thisId) end)

on(3, stItemSwapUserCmd, function(move)
    local entry = holdings.by_id[move.thisId]
    if not entry then return end
    local item = replace(entry.item, function(copy) copy.propPos, copy.isBind = move.propPosVo, move.bind end)
    send("UpdateSwapProp", SwapPropInfo(item, nil, entry.item.propPos, item.propPos))
    -- What is worn or stored by now is offered no longer.
    if bag:carries(entry.grid) and item.propPos.gridType ~= entry.grid then send("delPropGuide", entry.item) end
    tell(entry.grid, item)
    if item.propPos.gridType ~= entry.grid then tell(item.propPos.gridType, item) end
end)

on(4, stItemSplitCmd, function(split)
    local entry = holdings.by_id[split.thisId]
    if not entry then return end
    local rest = replace(entry.item, function(copy) copy:setNum(entry.num - split.num) end)
    local part = replace(rest, function(copy)
        copy.thisId, copy.propPos = split.newThisId, split.propPosVo
        copy:setNum(split.num)
    end)
    send("SplitPropNum", SplitPropInfo(rest, part))
    tell(entry.grid, rest)
    if part.propPos.gridType ~= entry.grid then tell(part.propPos.gridType, part) end
end)

on(6, stItemNumChangeCmd, function(count)
    local entry = holdings.by_id[count.thisId]
    if not entry then return end
    local item = replace(entry.item, function(copy) copy:setNum(count.num) end)
    send("UpdatePropNum", item)
    tell(entry.grid, item)
    if count.type == obtained and count.num > entry.num then
        gains.show(item, count.num - entry.num)
        send("NUMUPDATE_PROP_GUIDE", item)
    end
end)

on(100, RtMeltEquipInfoRspdCmd, function(melting)
    RonglianManager.getInstance():setMeltInfo(melting.level, melting.exp, melting.setting, melting.isVip, melting.score)
    send("meltEquipBack", melting)
end)

on(102, RtMeltEquipDeleteRspdCmd, function(melted)
    for i = 0, melted.list.Count - 1 do remove(melted.list[i]) end
    send("meltEquipDelete", melted)
end)

on(129, stResponsePropertyUserCmd, function(answer) send("EquipOperateEvent", answer) end)
