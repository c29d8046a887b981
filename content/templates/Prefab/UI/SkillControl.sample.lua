own { level = 12, type = 1 }
server("rtAddUserSkillPropertyUserCmd", { isAll = 0 })
