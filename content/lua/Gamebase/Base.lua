-- Makes the objects of script classes, and ticks whatever asks for frames.

local updates = {}

-- Called by the client once a frame. An update that fails is told once and then left out. One may end others while it runs.
function OnFrame(delta)
    for i = #updates, 1, -1 do
        -- An update may have taken others away.
        local update = updates[i]
        local ok, failure = true, nil
        if update then ok, failure = pcall(update.call, update.owner, delta) end
        if not ok then
            Frames.remove(update.call, update.owner)
            Util.LogError("An update has failed and stops: " .. tostring(failure))
        end
    end
end

Frames = {}

function Frames.add(call, owner)
    table.insert(updates, 1, { call = call, owner = owner })
end

function Frames.remove(call, owner)
    for i = #updates, 1, -1 do
        if updates[i].call == call and updates[i].owner == owner then table.remove(updates, i) end
    end
end

-- An instance finds in its class what it lacks itself.
return function(class)
    class.__index = class
    return setmetatable({}, class)
end
