-- The counting house: what silver buys everywhere. Where the publisher sells diamonds, the way to them is here too.

local Charge = require "UI/shop" "silver"
local init = Charge.Init

function Charge:Init()
    init(self)
    self:reveal("forMoney", AppConst.packWithSDK)
    self:press("forMoney", function() UIManager.getInstance():Show("charge/HallShop") end)
end

return (Charge)
