own { level = 60, name = "Ann", dwGuildID = 1, dwGuildRank = 4 }
server("stGuildBaseInfoCmd", { guildBaseInfo = { guildName = "Lanterns", masterName = "Ann", dwLevel = 2, userNum = 12 } })
open()
local now = TimeUtils.GetTimeStamp()
local members = {}
for i, name in ipairs { "Ann", "Bo", "Cy", "Dee", "Edda", "Finho", "Greta", "Holmir", "Ina", "Jasric", "Kel", "Lorna" } do
    members[i] = {
        tempID = i, memberName = name, level = 90 - i * 6, occupation = 1 + i % 4, vipLevel = i % 4 == 2 and i or 0, weekContribute = 1200 - i * 90, rank = math.max(0, 5 - i),
        equipValue = 910000 - i * 70000, byOnline = i < 7 and 1 or 0, lastOfflineTime = i < 7 and 0 or now - 30 * 7 ^ (i - 6),
    }
end
server("stGuildMemberListCmd", { memberList = members })
