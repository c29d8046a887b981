local WildBoss = require "UI/window" ()

function WildBoss:Init()
    self:press("panel/go", function()
        UIManager.getInstance():Close("UIFrame")
        require("Data/managers").levelManager:boss()
    end)
end

return WildBoss
