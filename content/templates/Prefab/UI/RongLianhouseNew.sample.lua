open()
server("RtMeltEquipInfoRspdCmd", { level = 2, exp = 90 })
