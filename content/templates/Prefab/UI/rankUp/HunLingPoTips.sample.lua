ToolTipsManager.getInstance():setClickMousePos(Vector3(300, 560, 0))
local soul = PropVo()
soul.propId = 1012
soul:setNum(1)
open(soul)
