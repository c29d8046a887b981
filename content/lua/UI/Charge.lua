-- The counting house: what silver buys everywhere. Where the publisher sells diamonds, the way to them is here too.

local Charge, sold_by = require "UI/shop" "silver"
local init = Charge.Init

-- Whoever comes here for an item finds it first.
function Charge.goods(wish)
    local wanted, offers = tonumber(wish), {}
    for _, offer in ipairs(sold_by(0, "silver")) do table.insert(offers, offer.item == wanted and 1 or #offers + 1, offer) end
    return offers
end

function Charge:Init()
    init(self)
    self:reveal("forMoney", AppConst.packWithSDK)
    self:press("forMoney", function() UIManager.getInstance():Show("charge/HallShop") end)
end

return (Charge)
