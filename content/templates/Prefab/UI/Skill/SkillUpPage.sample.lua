-- The last skill is still locked.
own { level = 3, type = 1 }
local learned = {}
for i, skill in ipairs { 102, 103, 104, 109, 119, 731 } do
    learned[i] = { data = { skillid = skill, level = 6 } }
end
server("rtAddUserSkillPropertyUserCmd", { mainSkillDatas = learned })
open()
