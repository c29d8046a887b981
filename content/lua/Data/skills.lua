-- What scripts add to the skills that the client knows by itself: rage, which grows with each blow, and what one has borrowed.

local commands = require "Data/commands"

local fight, rage = 13, 90
local suit_skill = 741
-- The kind of assist skill that a hidden weapon has, and its place in the queue.
local hidden, hidden_place = 4, 7

-- The buff that says how long one has a skill of another job.
local lent, lent_skill, lent_seconds = 21, 302, 60

local skills = { rage = 0 }

function skills:refreshSpecialSkillQueue()
    SkillManager.getInstance():SetAssistSkill(hidden, require("Data/managers").hiddenWeaponManager:thrown(), SettingDataBase.getInstance().autoHidden == 1, hidden_place)
end
function skills:getSuitSkills() SkillManager.getInstance():setSuitSkillList { suit_skill } end

EventManager.getInstance():AddLuaEvent("UpdateSpecialItem", function()
    skills:refreshSpecialSkillQueue()
    return false
end)

-- A suit may have got its skill.
EventManager.getInstance():AddLuaEvent("SkillUpdate", function()
    SkillManager.getInstance():refreshSuitAutoSkill()
    return false
end)

-- How much of it is needed.
function skills:full_rage()
    local rank = SkillManager.getInstance():getCurAngerySkillLevelVo()
    return rank and rank.maxAngeryVal or 100
end

commands.listen(fight, rage, function(respond)
    skills.rage = respond.buffer:readByte()
    SkillManager.getInstance().isAngeryValMax = skills.rage >= skills:full_rage()
    EventManager.getInstance():Send("UpdateAngeryValue", skills.rage)
end)

function skills:onClearGameData() self.rage = 0 end

-- The borrowed skill, for how long one still has it, and of how long.
function skills:borrowed()
    local buffs, left = BuffManager.getInstance().selfBuffList, 0
    for i = 0, buffs.Count - 1 do
        if buffs[i].buffID == lent then left = math.max(left, buffs[i].endTime - GameTime.Now) end
    end
    return left > 0 and lent_skill or 0, math.ceil(left), lent_seconds
end

for _, event in ipairs { "UpdateRoleBuff", "ClearRoleBuff" } do
    EventManager.getInstance():AddLuaEvent(event, function(_, own)
        if not own then return false end
        local skill, left = skills:borrowed()
        SkillManager.getInstance():changeTempCloneSkill(skill ~= 0 and skill .. ":" .. left or "")
        EventManager.getInstance():Send("RefreshSkillControl")
        return false
    end)
end

return { luaSkillManager = skills }
