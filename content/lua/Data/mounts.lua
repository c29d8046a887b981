-- Getting on and off a mount is the server's word: everybody has to see it.

local mount_command, mount_para = 47, 1

-- 1 asks for the mount, 0 leaves it.
EventManager.getInstance():AddLuaEvent("RefreshRideOrDown", function(_, wanted)
    local request = LuaRequest(mount_command, mount_para)
    request.getBuffer:writeByte(wanted)
    request:SendCmd()
    return false
end)

return {}
