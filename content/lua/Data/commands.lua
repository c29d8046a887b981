-- The commands that scripts handle in place of the client.

local commands = { handlers = {} }

-- From now on the command comes to the handler, with its body behind the header in respond.buffer.
function commands.listen(cmd, para, handler)
    MessageEventsMgr.getInstance():registerLuaNetMessageCmd(cmd, para)
    commands.handlers[cmd * 1000 + para] = handler
end

return commands
