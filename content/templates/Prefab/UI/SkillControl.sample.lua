own { level = 12, type = 1 }
local learned = {}
for i, skill in ipairs { 102, 103, 104, 109 } do learned[i] = { data = { skillid = skill } } end
server("rtAddUserSkillPropertyUserCmd", { mainSkillDatas = learned })
open()
wait()
require("Data/managers").luaSkillManager.rage = 60
EventManager.getInstance():Send("UpdateAngeryValue", 60)
