server("stRefreshGuildSelfDataUserCmd", { nowContribute = 140, warehouseScore = 75, guildMoney = 7400 })
open(1003)
