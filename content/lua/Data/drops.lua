-- What lies on the ground: it shows with its name, and the own player picks up what is his.

local commands = require "Data/commands"
local bag = require("Data/bag").luaPropManager

local item_command, request = 4, 130
local pick_up_sound = 412
local reach = 3
-- What was left behind farther away isn't worth the way back.
local worth = 25
-- So long the server may take to answer.
local patience = 3
-- Long enough to see what fell.
local display = 1.5
-- Whoever collects nothing for others than himself hears of it now and then, of his own bag sooner.
local told_again, told_of_others = 20, 600
local common = 1

-- What the settings of automatic fighting tell apart, and the types of things that belong there. All others are the last kind.
local drops = { lying = {}, kinds = { "Equipment", "Food", "For the forge", "Chests", "All else" } }
local kind_of = { [1] = 1, [29] = 1, [30] = 1, [104] = 1, [106] = 1, [107] = 1, [119] = 1, [2] = 2, [12] = 3, [13] = 3, [93] = 3, [5] = 4, [15] = 4 }

local function is_collected(bag)
    local row = GameTblManager.getInstance():getPropBaseVo(bag.propId)
    return SettingDataBase.getInstance():isAtuoCollect(tostring(row and kind_of[row.propType] or #drops.kinds))
end

local function me() return GameMain.getInstance().m_SelfPlayer end

-- Some things are only there to be looked at, and what waits for room in the bag comes by itself.
local function is_free(drop) return not drop.record.isShowItem and GameTime.Now >= drop.free_at end

local function is_waiting(drop) return drop.record.ownerId == me().tempId and GameTime.Now < drop.free_at end

-- Whoever fights by itself goes for a thing once. What he can't reach, or doesn't get, keeps nobody from the fight.
local function is_worth_fetching(drop)
    local owner = drop.record.ownerId
    return not drop.fetched and is_free(drop) and (owner == 0 or owner == me().tempId) and is_collected(drop.bag)
end

local function distance_to(drop, here)
    local x, y = drop.bag.x - here.x, drop.bag.y - here.y
    return x * x + y * y
end

-- Whether a fight begins with picking things up.
local function count()
    local waits, here = false, me().roleVo and me():GetGridPos()
    for _, drop in pairs(here and drops.lying or {}) do waits = waits or is_worth_fetching(drop) and distance_to(drop, here) <= worth ^ 2 end
    DataManager.getInstance().isHaveDropItem = waits
end

local looked, look_every = 0, 0.5

-- Whoever has fought beside a drop takes it as soon as he stands still again. The next blow may come first, so this goes on as long as anything lies there.
function drops:await_rest(delta)
    looked = looked + delta
    if looked < look_every then return end
    looked = 0
    if not next(self.lying) then Frames.remove(self.await_rest, self)
    elseif me():isIdle() and not me():isAutoAttacking() then me():setPickUpPropEnable(true) end
end

-- What others have won is grey and bears their name.
local function name_owner(actor, owner)
    if owner == 0 or owner == me().tempId then return end
    local player = ScenePlayerManager.getInstance():getPlayer(owner)
    local whose = player and UIMiscUtils.nameOfPlayer(player:getRoleName()) or "somebody else's"
    UIManager.getInstance().m_titleManager:SetNameTxt(actor.avaterTitleUUid, "<color=#9AA3AD>" .. actor:getName() .. "<size=14> (" .. whose .. ")</size></color>")
end

-- Nobody knows how high the ground is before the map is there, nor while a duel takes its place.
local function show(drop)
    if drop.actor or DataManager.getInstance().m_isSceneLoading or ArenaPkManager.IsInArenaScene then return end
    drop.actor = MapPropActor()
    drop.actor:setMapPropVo(drop.record)
    -- The actor keeps the function: one that held the drop, and so the actor, would keep all three for ever.
    local owner = drop.record.ownerId
    drop.actor.onMapPropActorCreateFun = function(actor)
        name_owner(actor, owner)
        Frames.remove(drops.await_rest, drops)
        Frames.add(drops.await_rest, drops)
    end
    drop.actor:Load()
end

-- What joins a stack, or goes into a bag of its own, needs no free slot.
local function has_room(drop) return bag:room_for(drop.bag.propId) >= drop.record.num end

local told = {}

local function tell_full(drop, anew)
    local grid, text = bag:full_for(drop.bag.propId)
    if not anew and GameTime.Now < (told[grid] or 0) then return end
    told[grid] = GameTime.Now + (grid == common and told_again or told_of_others)
    UIManager.getInstance():ShowHintMsg(text, "F07A6AFF")
end

local function add(record)
    local drop = { record = record, bag = record.dropBagVo, asked = -patience, free_at = GameTime.Now + record.forbidTime }
    drops.lying[drop.bag.tempId] = drop
    -- It falls at his feet, and he has just heard why.
    if is_waiting(drop) then drops.is_away = false end
    show(drop)
    count()
end

local function remove(id)
    local drop = drops.lying[id]
    if not drop then return end
    drops.lying[id] = nil
    if drop.actor then
        if GameTime.Now - drop.asked < patience then
            PickUpBeizerEffectMgr.getInstance():addPickUpItem(drop.actor)
            AudioManager.PlaySound(pick_up_sound)
        end
        drop.actor:Clear()
    end
    count()
end

commands.listen(item_command, 20, function(respond)
    local record = MapPropVo()
    respond.buffer:readByte()
    record:unserialize(respond.buffer)
    add(record)
    if me():isAutoAttacking() then
        local drop = drops.lying[record.dropBagVo.tempId]
        if is_worth_fetching(drop) and not has_room(drop) then tell_full(drop) end
    end
    -- Who fights by itself fetches it before the next fight.
    if drops:next_to_fetch() then me():StartAutoPickItem(false) end
end)

commands.listen(item_command, 21, function(respond) remove(respond.buffer:readUInt32()) end)

commands.listen(item_command, 73, function(respond)
    for _ = 1, respond.buffer:readUShort() do remove(respond.buffer:readUInt32()) end
end)

-- Things that are only there to be looked at.
commands.listen(item_command, 115, function(respond)
    for _ = 1, respond.buffer:readUShort() do
        local shown = MapShowItemPropVo()
        shown:unserialize(respond.buffer)
        add(shown:getMapPropVo())
    end
end)

for _, event in ipairs { "MapLoadCmp", "LeaveArenaScene" } do
    EventManager.getInstance():AddLuaEvent(event, function()
        for _, drop in pairs(drops.lying) do show(drop) end
        return false
    end)
end

function drops:Clear()
    for _, drop in pairs(self.lying) do
        if drop.actor then drop.actor:Clear() end
    end
    self.lying = {}
    count()
end

local function can_take(drop, own, seen)
    local owner = drop.record.ownerId
    return drop.actor and is_free(drop) and (owner == 0 or owner == own)
        and drop.actor:getCreateTime() >= seen and GameTime.Now - drop.asked >= patience
end


-- The nearest thing that the own player may take, has room for and hasn't asked for.
function drops:nearest(within, seen, suits)
    local self_id, here = me().tempId, me():GetGridPos()
    local best, found = (within or worth) ^ 2, nil
    for _, drop in pairs(self.lying) do
        local distance = distance_to(drop, here)
        if distance <= best and can_take(drop, self_id, seen or display) and has_room(drop) and (not suits or suits(drop)) then best, found = distance, drop end
    end
    return found
end

-- Whoever stands before something and doesn't get it hears why, now and then. What waits for room may lie there for long: he hears it whenever he steps up to that.
function drops:tell_if_full()
    local self_id, here = me().tempId, me():GetGridPos()
    local lies, waits, is_there
    for _, drop in pairs(self.lying) do
        if distance_to(drop, here) <= reach ^ 2 then
            if is_waiting(drop) then
                -- Whoever makes room for one after the other stays there all the while.
                is_there = true
                if not waits and not has_room(drop) then waits = drop end
            elseif not lies and can_take(drop, self_id, display) and not has_room(drop) then lies = drop end
        end
    end
    if waits and self.is_away then tell_full(waits, true)
    elseif lies then tell_full(lies) end
    self.is_away = not is_there
end

-- Automatic battle has paused already.
function drops:next_to_fetch() return self:nearest(worth, 0, is_worth_fetching) end

-- For whoever has only to take what somebody has left, however far off it lies.
function drops:go_and_take()
    local everywhere, to_a_place = 1000, 0
    local drop = self:nearest(everywhere, 0)
    if not drop then return end
    me():StopMoveAndAttack("drops.go_and_take", true, false)
    local way = AutoMoveVo.getAutoMoveTo(to_a_place, MapLoader.gridToPos3D(drop.bag.x, drop.bag.y), 0)
    me():MoveToTarget(way, "drops.go_and_take", function() me():StartAutoPickItem(true) end)
end

function drops:ask(drop)
    drop.asked = GameTime.Now
    local command = LuaRequest(item_command, request)
    local body = command.getBuffer
    for _, number in ipairs { drop.bag.tempId, drop.bag.y, drop.bag.x, drop.record.fetchval, 0 } do body:writeUint32(number) end
    command:SendCmd()
end

function drops:reqPickUpItemVo(item)
    local drop = item and self.lying[item.mapPropVo.dropBagVo.tempId]
    if not drop then return end
    drop.fetched = true
    self:ask(drop)
    count()
end

function drops:SetUpdateEquipGuidePickUpMark() end
function drops:setShowPickErr() end
function drops:setDiaoluoTest() end

local picking = {}

-- Whoever stands still takes what lies within reach.
function picking:tryPickUp()
    for _ = 1, 10 do
        local drop = drops:nearest(reach)
        if not drop then return drops:tell_if_full() end
        drops:ask(drop)
    end
end

-- Where automatic battle goes next.
function picking:getNoGuardPickItem()
    local drop = drops:next_to_fetch()
    -- What can't be had from here holds up no fight.
    if not drop then
        DataManager.getInstance().isHaveDropItem = false
        return nil
    end
    local item = PickUpPropVo()
    item.mapPropVo = drop.record
    return item
end

return { sceneMapDropManager = drops, newPickUpPropUtils = picking }
