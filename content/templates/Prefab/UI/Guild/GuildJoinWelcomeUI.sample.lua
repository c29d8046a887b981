server("stGuildBaseInfoCmd", { guildBaseInfo = { guildName = "Lanterns", masterName = "Bo", dwLevel = 2 } })
open()
