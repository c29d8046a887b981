-- What is offered on the way up: a seal, once, to those who have never been at the counting house, and what waits for a level beside the common bag.

local fabao, seal_model = 5, 2010213
local seal_item, shown_at = 9762, 15

local hidden_bag, soul_bag = 25, 7

local offers = {}

function offers:hasChargeCSharp() return false end
function offers:getWeaponModel() return GameTblManager.getInstance():getModeBaseVoByTypeAndId(fabao, seal_model) end

function offers:getFightNum()
    local seal = PropVo()
    seal.propId = seal_item
    seal:setNum(1)
    return PowerCalculator.getScore(seal)
end

local function level() return GameMain.getInstance().m_SelfPlayer.level end

-- Calls for all in a grid that the player couldn't wear at a lower level.
local function each_new(grid, lower, call)
    for _, item in ipairs(require("Data/managers").luaPropManager:getPropListByGridType(grid)) do
        local needed = GameTblManager.getInstance():getPropBaseVo(item.propId).needLevel
        if needed > lower and needed <= level() then call(item) end
    end
end

local function offer(item) EventManager.getInstance():Send("addPropGuide", item) end

-- The best of them is enough.
local function offer_hidden_weapon(lower)
    local hidden, best = require("Data/managers").hiddenWeaponManager, nil
    each_new(hidden_bag, lower, function(item)
        if hidden:isBatter(item) and (not best or PowerCalculator.getScore(item) > PowerCalculator.getScore(best)) then best = item end
    end)
    if best then offer(best) end
end

function offers:EnterGame()
    self.level = level()
    offer_hidden_weapon(-1)
end

function offers:EnterLogin() self.level = nil end

-- The player has the new level before its data does, which some offers ask.
EventManager.getInstance():AddLuaEvent("UpdateMainUserData", function()
    local lower = offers.level
    if lower and level() > lower then
        offers.level = level()
        offer_hidden_weapon(lower)
        each_new(soul_bag, lower, offer)
    end
    return false
end)

EventManager.getInstance():AddLuaEvent("MainUserLevelUp", function()
    if (offers.level or level() - 1) < shown_at and level() >= shown_at and PropManager.getInstance():getPropNumByPropId(seal_item) == 0 then
        UIManager.getInstance():Show("RechargeTips")
    end
    return false
end)

return { rechargeFirstManager = offers }
