-- Hands the server's commands to the scripts that have asked for them.

local commands = require "Data/commands"

return {
    NetCmdCallBack = function(respond)
        local handler = commands.handlers[respond.Cmd * 1000 + respond.Para]
        if handler then handler(respond) end
    end,
}
