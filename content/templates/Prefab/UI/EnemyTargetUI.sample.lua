-- Four enemies: the attacker comes first, the dead one last and far ones with a boot.
local names, lives = { "Bo", "Ann", "Cyrus the Tall", "Dan" }, { 300, 800, 90, 640 }
own { pkmode = 1, hp = 240 }
GameMain.getInstance().m_SelfPlayer:updateArea()
for i, name in ipairs(names) do
    server("rtAddUserAndPosMapScreenStateUserCmd",
        { data = { tempID = 76 + i, name = name, type = i, level = 30 + i * 170, hp = lives[i], maxHp = 800, x = 142 + i * 4, y = 146, movespeed = 220 } })
end
wait()
open()
