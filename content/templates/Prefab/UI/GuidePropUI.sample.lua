-- A helmet that is better than the worn one.
local function helmet(id, this, grid)
    local item = PropVo()
    item.propId, item.thisId = id, this
    item:setNum(1)
    item.propPos.gridType, item.propPos.y = grid, 6
    require("Data/bag/holdings"):put(item)
    return item
end
helmet(1107014, 1, 2)
local offer = GuideManager.getInstance().guideVo
offer.guideType, offer.closeTime, offer.isShowTime = 2, 15, true
offer.data = make("GuideBufferVo", { type = 2, data = { helmet(1107034, 2, 1) } }).data
open(offer.data)
