ToolTipsManager.getInstance():setClickMousePos(Vector3(300, 500, 0))
open(1)
