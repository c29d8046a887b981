-- Against which players the own player fights. The server keeps it.

local commands = require "Data/commands"

local peace, everyone, not_the_guild, no_friends = 0, 1, 3, 19
local after = { [peace] = no_friends, [no_friends] = not_the_guild, [not_the_guild] = everyone, [everyone] = peace }
local told = {
    [peace] = "You leave other players in peace", [everyone] = "You may fight any player out in the field",
    [not_the_guild] = "You may fight any player but your guild", [no_friends] = "You may fight any player but your team and guild",
}

local rivals = {}

local function me() return GameMain.getInstance().m_SelfPlayer end

function rivals:mode() return me().mainData and me().mainData.pkmode or peace end

function rivals:next_mode()
    local command = LuaRequest(13, 60)
    command.getBuffer:writeByte(after[self:mode()] or peace)
    command:SendCmd()
end

commands.listen(13, 60, function(respond)
    local mode = respond.buffer:readByte()
    me():setPkMode(mode)
    EventManager.getInstance():Send("EVENT_PKMODE_CHANGE")
    if told[mode] then UIManager.getInstance():ShowHintMsg(told[mode], mode == peace and "7BE07AFF" or "FFC46BFF") end
end)

return { pkModeManager = rivals }
