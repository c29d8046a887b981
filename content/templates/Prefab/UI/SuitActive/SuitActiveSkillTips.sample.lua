ToolTipsManager.getInstance():setClickMousePos(Vector3(300, 560, 0))
local list = make("object[]", { GameTblManager.getInstance():getSkillCfgVo(102, 1), "Blade-1-3-,Helmet-1-3-,Pauldrons-3-3-Pauldrons of the fourth rank,", "Wear all of them to wake the skill.", 0, 0, 1, 2, "" })
open(list)
