-- What mounts, pets, fighting pets and ships could wear: better pieces are offered, and dots lead to them.

local bag = require "Data/bag/bag"

local gear = {}

local marks = { Horse = "BetterGearHorse", Pet = "BetterGearPet", FightPet = "BetterGearFightPet", Warship = "BetterGearWarship" }

local function level() return GameMain.getInstance().m_SelfPlayer.level end
local function base(item) return GameTblManager.getInstance():getPropBaseVo(item.propId) end

-- The best piece for each place, as long as it is carried and not worn.
local function better(grids)
    local best, found = {}, {}
    for _, grid in ipairs { grids.worn, grids.carried } do
        for _, item in ipairs(bag:getPropListByGridType(grid)) do
            local place = base(item).pos
            if base(item).needLevel <= level() and (not best[place] or PowerCalculator.getScore(item) > PowerCalculator.getScore(best[place])) then best[place] = item end
        end
    end
    for _, item in pairs(best) do
        if item.propPos.gridType == grids.carried then found[#found + 1] = item end
    end
    return found
end

local function each(call)
    for owner, condition in pairs(marks) do call(better(bag.gear[owner]), condition) end
end

-- With an item only that one, if it is the best.
function gear:offer(item)
    each(function(found)
        for _, piece in ipairs(found) do
            if not item or piece.thisId == item.thisId then EventManager.getInstance():Send("addNewPropGuide", piece) end
        end
    end)
end

local function mark()
    local all = 0
    each(function(found, condition)
        GamePromptMarkManager.getInstance():setConditionValue(condition, #found)
        if #found > 0 then all = 1 end
    end)
    GamePromptMarkManager.getInstance():setConditionValue("BetterGear", all)
end

function gear:EnterGame()
    self.level = level()
    self:offer()
    mark()
end

function gear:EnterLogin() self.level = nil end

local function hear(event, act)
    EventManager.getInstance():AddLuaEvent(event, function()
        if gear.level then act() end
        return false
    end)
end

for owner in pairs(marks) do
    for _, event in ipairs(bag.gear[owner].events) do hear(event, mark) end
end

-- The player has the new level before its data does, which offers ask.
hear("UpdateMainUserData", function()
    if level() == gear.level then return end
    gear.level = level()
    gear:offer()
    mark()
end)

return { gearManager = gear }
