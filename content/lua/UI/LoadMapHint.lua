-- Asks before a part of the game's files is loaded that this device doesn't have yet.

local LoadMapHint = require "UI/window" ()

function LoadMapHint:Init()
    self:press("card/load", function()
        local request = self.request
        self:answer()
        DataManager.getInstance():onConfirmLoad(request)
    end)
    self:press("card/later", self.answer)
end

function LoadMapHint:onAddEventListen() self:hear("TRIGGER_DOWNLOAD_SCENE", self.ask) end

function LoadMapHint:ask(request)
    self.request = request
    self:reveal("card", request ~= nil)
end

function LoadMapHint:answer() self:ask(nil) end

return LoadMapHint
