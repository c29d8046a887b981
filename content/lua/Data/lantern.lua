-- The lantern that one wears: while it burns low, and once it has gone out, the game offers new oil.

local bag = require "Data/bag/bag"

local special, place = 10, 3
local items, refill = 38, 83
local low = 60

local lantern = { wait = 0 }

local function send(event, item) EventManager.getInstance():Send(event, item) end

-- The one that is worn gets new oil, another one its place.
function lantern:light(item)
    local worn = bag:light()
    if worn and worn.thisId == item.thisId then LuaRequest(items, refill):SendCmd() else bag:SwapProp(item, special, place) end
end

-- What new oil costs for the one that is worn.
function lantern:price_of_oil(item)
    local worn = bag:light()
    if worn and UIMiscUtils.isPropVo(item) and item.thisId == worn.thisId then return GameTblManager.getInstance():getPropBaseVo(worn.propId).selPrice * 2 end
end

function lantern:tick(seconds)
    self.wait = self.wait - seconds
    if self.wait > 0 then return end
    self.wait = 1
    local worn = bag:light()
    if not worn or worn.overDue == 0 then return end
    -- New oil, or another one.
    if worn.overDue ~= self.due then
        if self.told then send("delPropGuide", worn) end
        self.due, self.told = worn.overDue, nil
    end
    local left = worn.overDue - TimeUtils.GetTimeStamp()
    if left <= 0 and self.told ~= "out" then
        self.told = "out"
        send("delPropGuide", worn)
        send("addPropGuide", worn)
    elseif left > 0 and left < low and not self.told then
        self.told = "low"
        local burning = worn:clone()
        burning.curBottleExp = math.floor(left)
        send("timeOverPropGuide", burning)
    end
end

function lantern:EnterGame()
    Frames.remove(self.tick, self)
    Frames.add(self.tick, self)
end

function lantern:EnterLogin()
    Frames.remove(self.tick, self)
    self.due, self.told = nil, nil
end

return { lanternManager = lantern }
