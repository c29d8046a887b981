-- The square of the town.
GameMain.getInstance().currMapVo = make("MapVo", { mapTempId = 0x10064000, tileCol = 201, tileRow = 243, mapFileName = "town/harbour_town" })
server("rtAddUserAndPosMapScreenStateUserCmd", { data = { tempID = 77, name = "Bo", type = 2, level = 41, hp = 300, maxHp = 800, x = 150, y = 130, movespeed = 220 } })
wait()
open()
wait()
EventManager.getInstance():Send("Event_SafeAreaDataChange", "160,140-40-15-0-60")
