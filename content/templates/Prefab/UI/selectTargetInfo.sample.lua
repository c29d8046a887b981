-- Another player arrives and is selected.
server("rtAddUserAndPosMapScreenStateUserCmd", { data = { tempID = 77, name = "Bo", type = 2, level = 41, hp = 300, maxHp = 800, x = 150, y = 146, movespeed = 220 } })
wait()
World.getInstance():setSelectAvatar(ScenePlayerManager.getInstance():getPlayer(77), false)
open()
server("stAddBuffListCmd", { type = 1, tempId = 77, size = 2, buffList = { { buffTempID = 1, buffID = 126, time = 5 }, { buffTempID = 2, buffID = 129, time = 14 } } })
