-- Something costs more diamonds than the player has.

local GoldNotEnough = require "UI/window" ()

function GoldNotEnough:Init()
    self:press("OkBtn", self.close)
    self:press("CloseButton", self.close)
end

return GoldNotEnough
