-- What happens when the player wants to use a thing: it is put on or off, opens a window, or is used up.

local bag = require "Data/bag/bag"

local offered, common, worn, special = 0, 1, 2, 10
local package, seal, guard, box = 5, 30, 29, 15
local seal_place = 2
local wedding_ring, ring_place = 1001011, 0
local box_offer = 3

local parcel, treasure_map = 1006, 1010

-- When one looked at a treasure map last.
local use = { map_used = -10 }

local function base(item) return GameTblManager.getInstance():getPropBaseVo(item.propId) end
local function refuse(text) UIManager.getInstance():ShowHintMsg(text, "F07A6AFF") end

-- Why the own player can't use something of this kind; nil when nothing is in the way.
function use.objection(row)
    local me = GameMain.getInstance().m_SelfPlayer
    if me.level < row.needLevel then return "You need level " .. row.needLevel end
    if not row:canWearByJob(me:getJob()) then return "This isn't for your job" end
end

function use:useProp(item, number, may_open)
    local row = base(item)
    if not row then return false end
    if item.propPos.gridType == worn then
        bag:SwapProp(item, common, -1)
        return true
    end
    local objection = use.objection(row)
    if objection then
        refuse(objection)
        return false
    end
    -- An offer shows all boxes of a kind, and opens what it shows; a parcel costs diamonds each time.
    if row.propType == box and item.propId ~= parcel and item.propPos.gridType == offered then number = item.num end
    local gear = bag.gear_of(row)
    if gear then
        bag:SwapProp(item, gear.worn, row.pos - 1)
    elseif bag.place_of(row) then
        -- What the worn piece has become can go over to the better one.
        local old = may_open ~= false and EquipDataManager.getInstance():getCanInheritEquip(item)
        local own = require("Data/bag/holdings").by_id[item.thisId]
        -- An offer shows a copy, which lies nowhere.
        if old and own then UIManager.getInstance():Show("InheritQuickUI", { old, own.item }) else bag:SwapProp(item, worn, -1) end
    elseif item.propId == wedding_ring then
        bag:SwapProp(item, special, ring_place)
    elseif row.propType == guard and bag.special_place(row) ~= row.pos - 1 then
        require("Data/managers").lanternManager:light(item)
    elseif row.propType == guard then
        require("Data/managers").hiddenWeaponManager:wear(item)
    elseif row.propType == seal then
        bag:SwapProp(item, special, seal_place)
    elseif item.propId == DataManager.getInstance().renameCfg.propId then
        UIManager.getInstance():Show("changeUserNameUI")
    elseif EquipDataManager.getInstance():getCelebrationGift(item.propId) then
        UIManager.getInstance():Show("CelebrationGiftTips", item)
    elseif row.propType == package then
        UIManager.getInstance():Show("PropBagSelUI", item)
    elseif row.gameOptId > 0 and DataManager.getInstance():getGameOpt(row.gameOptId) then
        EventManager.getInstance():Send("EXECUTE_OPT", DataManager.getInstance():getGameOpt(row.gameOptId))
    elseif row.canUse ~= 1 then
        refuse("This can't be used by itself")
        return false
    else
        if item.propId == treasure_map then self.map_used = GameTime.Now end
        self:usePropItem(item.thisId, number or 1)
        if row.useSoundId > 0 then AudioManager.PlaySound(row.useSoundId) end
    end
    return true
end

-- With a package the argument tells which of its things one takes, from 1.
function use:usePropItem(id, number, kind, argument)
    local request = rqUseItemUserCmd()
    request.thisId, request.num, request.type, request.useArg = id, number, kind or 0, argument or 0
    request:SendCmd()
end

local together = "PropMutileUse"
local asking = false

local function offer(kind, items)
    local made = GuideBufferVo()
    made.type, made.data = kind, items
    return made
end

-- All boxes of a kind are opened at once. The window takes the place of what is offered, which comes again afterwards.
function use:several(item)
    local shown, ui, boxes = GuideManager.getInstance().guideVo, UIManager.getInstance(), {}
    for i, stack in ipairs(require("Data/bag/holdings"):stacks(item.propId, common)) do boxes[i] = stack.item end
    local waits = shown.guideType ~= 0 and offer(shown.guideType, shown.data)
    ui:Close("GuidePropUI")
    asking, shown.guideType, shown.closeTime = true, box_offer, 0
    ui:Show(together, offer(box_offer, boxes).data)
    if waits then EventManager.getInstance():Send("doCurGuide", waits) end
end

EventManager.getInstance():AddLuaEvent("doNextGuide", function()
    if asking then
        asking = false
        UIManager.getInstance():Close(together)
    end
    return false
end)

EventManager.getInstance():AddLuaEvent("WIN_CLOSE", function(_, window)
    if asking and window == together then
        asking = false
        EventManager.getInstance():Send("doNextGuide")
    end
    return false
end)

-- The things in a package, in the order in which they can be chosen.
function use.offered_by(item)
    local packages = MultiPropManager.getInstance()
    if not use.knows_packages then
        packages:onLoadConfig()
        use.knows_packages = true
    end
    local package, things = packages:getMultiPropBagCfgVo(item.propId), {}
    for i = 0, (package and package.propVec.Count or 0) - 1 do things[i + 1] = package.propVec[i] end
    return things
end

function use:checkFunActivate() return true end

return use
