-- Another player arrives and is selected.
server("rtAddUserAndPosMapScreenStateUserCmd", { data = { tempID = 77, name = "Bo", type = 2, level = 41, hp = 300, maxHp = 800, x = 150, y = 146, movespeed = 220 } })
wait()
World.getInstance():setSelectAvatar(ScenePlayerManager.getInstance():getPlayer(77), false)
