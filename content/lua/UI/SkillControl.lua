-- The main skill bar: the plain strike in the corner and the job's other skills around it.

local SkillControl = require "UI/window" ()

local slots = 5

function SkillControl:Init()
    self.skills = {}
    for slot = 0, slots do self:press("skill" .. slot .. "/skillIcon", function() self:use(slot) end) end
end

function SkillControl:onAddEventListen()
    for _, event in ipairs { "UpdateSkillControl", "RefreshSkillControl", "SkillUpdate", "RefreshSkillState", "MainRoleJobChange" } do self:hear(event, self.draw) end
    self:hear("StartSkillCd", self.draw_cooldowns)
end

function SkillControl:Show() self:draw() end
function SkillControl:onUpdate() self:draw() end

function SkillControl:draw()
    local manager = SkillManager.getInstance()
    local list = manager:getJobSkillIds(GameMain.getInstance().m_SelfPlayer:getJob())
    for slot = 0, slots do
        local skill = list and slot < #list and list[slot] or nil
        if skill and not manager:isSkillStudy(skill) then skill = nil end
        local row = skill and GameTblManager.getInstance():getSkillCfgVo(skill, 1)
        self.skills[slot] = row and skill
        self:reveal("skill" .. slot, row ~= nil)
        if row and row.icon > 0 then self:picture("skill" .. slot .. "/skillIcon", "skillIcons/" .. row.icon .. ".png") end
    end
    self:draw_cooldowns()
end

function SkillControl:draw_cooldowns()
    for slot, skill in pairs(self.skills) do
        local shade, left = self:part("skill" .. slot, "CdEffect"), SkillManager.getInstance():getSkillLastCD(skill)
        if left <= 0 then
            shade:ClearCDEffect()
        elseif not shade:IsPlaying() then
            shade:StartCdEffect(left)
        end
    end
end

function SkillControl:use(slot)
    local skill = self.skills[slot]
    if skill and not SkillManager.getInstance():AutoUseSkill(skill, false) then self:not_yet() end
end

return SkillControl
