own { level = 60, dwGuildID = 1, dwGuildRank = 4 }
server("stGuildBaseInfoCmd", { guildBaseInfo = { guildName = "Lanterns", masterName = "Ann", dwLevel = 2 } })
open()
local items, lines = {}, {}
for i, id in ipairs { 1107014, 1107024, 1107034, 1107024, 1107014, 1107034, 1107014 } do
    items[i] = { index = i - 1, propVo = { thisId = i, propId = id, num = 1 } }
    lines[i] = { optType = i % 4, name = "Bo", propVo = { thisId = i, propId = id, num = 1 }, time = TimeUtils.GetTimeStamp() - i * 5000 }
end
server("stRefreshGuildSelfDataUserCmd", { nowContribute = 140, warehouseScore = 75, guildMoney = 7400 })
server("stWarehouseItemCmd", { type = 1, warehouseItemList = items })
server("stNotifyWarehouseLog", { type = 1, warehouseLogList = lines })
