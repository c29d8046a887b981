-- The field, where the crystals stand.
GameMain.getInstance().currMapVo = make("MapVo", { mapTempId = 0x10065000, tileCol = 250, tileRow = 253, mapFileName = "field/novice_village_01" })
