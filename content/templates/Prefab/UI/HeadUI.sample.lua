-- A wounded role with much money.
own { name = "Ann of the Harbour", level = 87, hp = 240, exp = 8200, bindMoney = 12345678 }
open()
local me = GameMain.getInstance().m_SelfPlayer.tempId
server("stAddBuffCmd", { tempId = me, buffVo = { buffTempID = 1, buffID = 5, buffLev = 1, time = 95 } })
server("stHaloPropertyUserCmd", { haloID = 20, haloLevel = 2 })
