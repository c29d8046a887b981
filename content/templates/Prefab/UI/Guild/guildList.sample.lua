-- A role that meets some conditions, and 23 guilds on three pages.
own { level = 40, bindMoney = 5000, allianceFlag = 1 }
open()
local names = { "Lanterns", "Anchors", "Gulls", "Tides", "Ropes", "Keels", "Oars", "Sails", "Buoys", "Crabs" }
for page = 1, 3 do
    local guilds = {}
    for i = 1, page < 3 and 10 or 3 do
        guilds[i] = {
            guildName = names[i] .. (page > 1 and page or ""), masterName = "Hale", guildLevel = 4 - page, memberNum = i == 3 and 15 or 9, guildMaxNum = 15,
            allianceID = i % 3, totalPower = 90000 - page * 10000 - i * 700, groupId = i % 6, isRequest = i == 2 and 1 or 0,
            autoJoinNeedLevel = i == 5 and 60 or 1, autoJoinNeedPower = i == 6 and 2000000 or 0, _notice = i == 1 and "Light the way home.\nWe meet at the fountain." or "",
        }
    end
    server("stGuildSortListCmd", { page = page, totalPage = 3, guildSortInfoList = guilds })
end
