own { level = 60, dwGuildID = 1, dwGuildRank = 4, gold = 20 }
server("stGuildBaseInfoCmd", { guildBaseInfo = {
    guildName = "Lanterns", masterName = "Bo", masterJob = 3, masterSculptData = { bodyId = 3, handId = 1340001 }, dwLevel = 2, dwMoney = 7400, userNum = 12, maxUserNum = 20,
    notice = "Light the way home.\nWe meet at the fountain.", power = 91000, groupId = 2, noteNotifyCount = 1,
} })
server("stGuildDailyRewardCount", { getTime = 0 })
open()
