-- What the tooltip of an item offers beside its own buttons while the guild's warehouse is open: to give it, to take it, or to exchange points for it.

local bag = require "Data/bag/bag"
local guild, war = {}, require "Data/guildWar"

local store_grid = 96
local put_in, take_out = 0, 1
local findings = 4
local unknown = 0xFFFFFFFF

local function ask(operation, slot, item) GuildManager.getInstance():sendWarehouseOptCmd(operation, slot, item, nil) end

-- What a piece in the warehouse is worth in points; the server reckons the same.
local function points(item)
    local row = GameTblManager.getInstance():getPropBaseVo(item.propId)
    if item.thisId == 0 then return row.repeatUseValue end
    local found = 0
    for slot = 0, findings - 1 do
        local finding = item:getAppraisal(slot)
        if finding and finding:isHaveValue() then found = found + 1 end
    end
    return row.rankLv * 10 + row.qualityLv * 5 + item.suitLevel * 20 + found * 5
end

-- What it costs to take a thing, or brings to give it; nil for whatever has nothing to do with the warehouse.
function guild:price_of(item)
    if not self:use_of(item) then return end
    local price, own = points(item), GuildManager.getInstance().curWarehouseScore
    if item.propPos.gridType ~= store_grid then return "<color=#F2C14E>Brings " .. price .. " points</color>" end
    -- Until the server has told, there are none.
    local enough = own ~= unknown and own >= price
    return ("<color=#%s>Costs %d points</color>"):format(enough and "F2C14E" or "F07A6A", price)
end

-- The label of a button and what it does, or nil.
function guild:use_of(item)
    local place = UIMiscUtils.isPropVo(item) and item.propPos
    if not place then return end
    if place.gridType == store_grid then
        -- What the warehouse always has, lies in no slot.
        if item.thisId == 0 then
            return "Exchange", function() UIManager.getInstance():Show("Guild/GuildWarehouseExchange", item.propId) end
        end
        return "Take", function() ask(take_out, place.y, item) end
    end
    if UIManager.getInstance():IsShow("Guild/guildDonateEquip") and require("Data/bag/bag"):is_carried(item) then
        return "Give", function()
            bag:give_away(item, ("Give the %%s to your guild for %d points?"):format(points(item)), function() ask(put_in, 0, item) end)
        end
    end
end

function guild:updateLuaPromptMark() end

-- Each round of the guild's tasks ends with a pull at its lever.
local lever = "dailyTaskTurnTabel"

EventManager.getInstance():AddLuaEvent("UpadteGuildTaskData", function()
    local loop = TaskManager.getInstance().guildTaskData
    if loop and loop.isLoopFinish ~= 0 and loop.leftTurnTime > 0 then UIManager.getInstance():Show(lever, TurnTableType.GUILD_TASK) end
    return false
end)

EventManager.getInstance():AddLuaEvent("WIN_CLOSE", function(_, window)
    local loop = TaskManager.getInstance().guildTaskData
    if window == lever and loop and loop.leftTurnTime > 0 then
        UIManager.getInstance():ShowHintMsg("More turns wait with the guild clerk: " .. loop.leftTurnTime, "F4F1E6FF")
    end
    return false
end)

-- The alliance's windows ask for news of the score alone.
local score
EventManager.getInstance():AddLuaEvent("UpdateMainUserData", function()
    local now = GameMain.getInstance().m_SelfPlayer.mainData.allianceFeat
    if now ~= score then
        if score and now > score then DataManager.getInstance():alianFeatEffect(now - score) end
        score = now
        EventManager.getInstance():Send("Event_AllianceFeaScoreChange")
    end
    return true
end)

return { luaGuildManager = guild, guildActiveManager = war, guildActiceResourceManager = war.mine }
