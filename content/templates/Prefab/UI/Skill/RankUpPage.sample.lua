own { level = 24, type = 3 }
local learned = {}
for i, skill in ipairs { 102, 103, 104, 309, 319, 731 } do
    learned[i] = { data = { skillid = skill, level = 6 } }
end
server("rtAddUserSkillPropertyUserCmd", { mainSkillDatas = learned })
open()
