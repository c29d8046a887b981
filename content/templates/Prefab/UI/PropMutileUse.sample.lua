local chests = {}
for i = 1, 2 do
    chests[i] = PropVo()
    chests[i].propId, chests[i].thisId = 1003, i
    chests[i]:setNum(2 + 2 * i)
end
open(make("GuideBufferVo", { type = 3, data = chests }).data)
