-- Old Horn has lost two layers of his life and half of the third to Bo.
server("rtAddMapNpcMapScreenStateUserCmd", { npcDataPos = { tempID = 90, baseId = 2010, level = 10, hp = 7500, maxHp = 10000, x = 150, y = 146 } })
wait()
World.getInstance():setSelectAvatar(SceneNpcManager.getInstance():getNpcByTempId(90), true)
wait()
server("stUpdateBossOwn", { objLockOwner = { type = 1, id = 77, npcId = 2010, killNmae = "Bo" } })
