-- Where one fishes: at the end of the town's first pier, on foot. The server knows the place too, and gives the fish.

local town, pier_x, pier_y, reach = 100, 67, 37, 5
local night_fishing = 2
local fishing_command, begins, landed, ends = 38, 80, 81, 82

local fishing = {}

local function me() return GameMain.getInstance().m_SelfPlayer end

-- The window can also be looked at without a world around it.
function fishing.is_there()
    local map = GameMain.getInstance().currMapVo
    if not map then return true end
    local at = me():GetGridPos()
    return map.mapId == town and (at.x - pier_x) ^ 2 + (at.y - pier_y) ^ 2 < reach ^ 2
end

-- Leads the player to the pier, where the window opens, but out of a dungeon only if he has said so.
function fishing.go(leaves)
    if not leaves and require("Data/dungeons").dungeonManager:must_leave_first() then return end
    UIManager.getInstance():ShowHintMsg("One fishes from the pier", "F4F1E6FF")
    me():StopMoveAndAttack("fishing", true, false)
    me():OnUserOptionMove()
    me():MoveToAttack(pier_x, pier_y, town, 0, 0, "fishing", true, true)
    fishing.expected = me().tempId
end

local function tell(what) LuaRequest(fishing_command, what):SendCmd() end

-- Others see him sit where his last step led.
function fishing.get_ready()
    me():StopMovePos("fishing", true)
    me():rideOrDown(PRideState.DOWN, true)
    tell(begins)
end

function fishing.land() tell(landed) end

function fishing.get_up()
    fishing.leaves = true
    tell(ends)
end

function fishing.leave()
    fishing.expected = nil
    UIManager.getInstance():Close("Fishing")
end

-- Something else that the player does, or that is done to him, ends it too. Whoever got off a mount for it, or still walked, is there without his rod.
function fishing.told(sits)
    if sits then
        if me():isIdle() or me():isMoving() then me():playAni("fishingIdle") end
        -- The face to the water: nobody turns before his walk has ended.
        me():setDir(Vector3(0, 0, -1), 0)
    end
    if fishing.sits and not sits then
        if not fishing.leaves then UIManager.getInstance():Close("Fishing") end
        UIManager.getInstance():ShowHintMsg("You put the rod away", "F4F1E6FF")
        require("Data/activities").timeIngActiveManager:finish(night_fishing)
    end
    fishing.sits, fishing.leaves = sits, false
end

local events = EventManager.getInstance()
events:AddLuaEvent("IS_STOPMOVE", function()
    if fishing.expected == me().tempId and fishing.is_there() then
        fishing.expected = nil
        UIManager.getInstance():Show("Fishing")
    end
    return false
end)
for _, event in ipairs { "ClickMoveTerrain", "EXECUT_JOYSTICK_OPT" } do
    events:AddLuaEvent(event, function()
        fishing.expected = nil
        return false
    end)
end

return fishing
