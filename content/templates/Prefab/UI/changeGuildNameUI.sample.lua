own { dwGuildID = 1, dwGuildRank = 4 }
server("stGuildBaseInfoCmd", { guildBaseInfo = { guildName = "Lanterns", masterName = "Ann", dwLevel = 2 } })
open()
