-- A role with a weapon and wings.
local look = GameMain.getInstance().m_SelfPlayer:getRoleVo().sculpt
look.handId, look.dwBattleFlagEffect = 1540001, 3
open()
