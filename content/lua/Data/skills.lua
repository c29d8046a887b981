-- What scripts add to the skills that the client knows by itself: nothing yet.

local skills = {}
function skills:refreshSpecialSkillQueue() end
function skills:getSuitSkills() end

return { luaSkillManager = skills }
