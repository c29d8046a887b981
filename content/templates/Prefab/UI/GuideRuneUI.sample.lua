local item = PropVo()
item.propId, item.thisId = 1109034, 3
item:setNum(1)
open(make("GuideBufferVo", { type = 2, data = { item } }).data)
