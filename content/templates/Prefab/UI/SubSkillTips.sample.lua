-- [skill, sub-skill, level]
ToolTipsManager.getInstance():setClickMousePos(Vector3(500, 400, 0))
open(make("uint[]", { 102, 711, 2 }))
