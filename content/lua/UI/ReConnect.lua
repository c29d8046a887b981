-- When the client has given up looking for the server. Opens with 0 after the last attempt, with 1 when the server asks for a new login.

local ReConnect = require "UI/window" ()

local words = {
    [0] = "The server doesn't answer. Try again, or go back and log in anew.",
    [1] = "The server asks you to connect again.",
}

function ReConnect:Init()
    self:press("card/again", function() MessageEventsMgr.getInstance():reLogin() end)
    self:press("card/login", function()
        self:close()
        MessageEventsMgr.getInstance():ReturnLogin(false)
    end)
end

function ReConnect:onAddEventListen() self:hear("RECONNECT_SUCCEED", self.close) end

function ReConnect:Show(reason)
    self:write("card/text", words[reason] or words[0])
    EventManager.getInstance():Send("ReConnect_Show")
end

function ReConnect:onUpdate(reason) self:write("card/text", words[reason] or words[0]) end

return ReConnect
