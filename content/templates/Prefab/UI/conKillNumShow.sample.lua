open()
local role = GameMain.getInstance().m_SelfPlayer.roleVo
role.tempKillNum = 7
GameMain.getInstance().m_SelfPlayer:setRoleVo(role)
