local function item(id)
    local got = PropVo()
    got.propId = id
    got:setNum(1)
    return got
end
open(item(1107034))
EventManager.getInstance():Send("showGetItem", item(1003))
