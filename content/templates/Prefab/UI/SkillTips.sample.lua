ToolTipsManager.getInstance():setClickMousePos(Vector3(500, 400, 0))
open(GameTblManager.getInstance():getSkillCfgVo(102, 1))
