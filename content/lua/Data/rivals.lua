-- Against which players the own player fights. The server keeps it.

local commands = require "Data/commands"

local peace, everyone, not_the_guild = 0, 1, 3
local after = { [peace] = everyone, [everyone] = not_the_guild, [not_the_guild] = peace }
local told = {
    [peace] = "You leave other players in peace", [everyone] = "You may fight any player out in the field",
    [not_the_guild] = "You may fight any player but your guild",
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
