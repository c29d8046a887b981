-- At sea there is nobody to ask for the way home.

local Sea = require "UI/window" ()

function Sea:Init()
    self:press("home", function() LuaRequest(5, 109):SendCmd() end)
end

return Sea
