own { level = 60, dwGuildID = 1, dwGuildRank = 4 }
server("stGuildBaseInfoCmd", { guildBaseInfo = { guildName = "Lanterns", masterName = "Ann", dwLevel = 2, agreeAutoJoin = 1, joinNeedLev = 20 } })
open()
server("stGuildRequestListCmd", { requestUserList = {
    { userID = 1, name = "Bo", level = 42, jobType = 1, equipValue = 14500 },
    { userID = 2, name = "Cy of the Field", level = 87, jobType = 2, vipLevel = 3, equipValue = 2310000 },
    { userID = 3, name = "Dee", level = 12, jobType = 3, equipValue = 900 },
} })
