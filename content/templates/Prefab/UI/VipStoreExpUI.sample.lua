own { level = 12, name = "Ann", vipLevel = 4, vipEndTime = 2147483647 }
server("rtNoVipStoreExpUserCmd", { storeExp = 48000 })
open()
