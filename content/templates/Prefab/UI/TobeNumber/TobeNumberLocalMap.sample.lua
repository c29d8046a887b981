-- The square of the town.
GameMain.getInstance().currMapVo = make("MapVo", { mapTempId = 0x10064000, tileCol = 201, tileRow = 243, mapFileName = "town/harbour_town" })
