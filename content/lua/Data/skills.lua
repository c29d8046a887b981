-- What scripts add to the skills that the client knows by itself: rage, which grows with each blow.

local commands = require "Data/commands"

local fight, rage = 13, 90

local skills = { rage = 0 }

function skills:refreshSpecialSkillQueue() end
function skills:getSuitSkills() end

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

return { luaSkillManager = skills }
