own { level = 112 }
server("stRefreshWorldLvCmd", { worldLv = 140, langMaxWorldLv = 140 })
