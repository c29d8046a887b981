-- What diamonds buy. Whoever comes here for an item finds it first.

local Mall, sold_by = require "UI/shop" "diamonds"

function Mall.goods()
    local wanted, offers = GuidQuickBuyManager.getInstance().currPropId, {}
    for _, offer in ipairs(sold_by(0, "diamonds")) do table.insert(offers, offer.item == wanted and 1 or #offers + 1, offer) end
    return offers
end

return Mall
