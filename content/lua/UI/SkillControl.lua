-- The main skill bar: the plain strike in the corner and the job's other skills around it.

local SkillControl = require "UI/window" ()

local slots = 5
local entered, left = 0, 1
local skill_tip = 26
local moment = 0.5

function SkillControl:Init()
    self.skills = {}
    for slot = 0, slots do
        self:press("skill" .. slot .. "/skillIcon", function() self:use(slot) end)
        self:explain(slot)
    end
end

-- Whoever rests the pointer on a skill reads what it does.
function SkillControl:explain(slot)
    local events = self:part("skill" .. slot .. "/skillIcon", "EventRegister")
    events:registerEventCallback(function()
        self.pointed, self.since = slot, GameTime.RealNow
        Frames.remove(self.rest, self)
        Frames.add(self.rest, self)
    end, entered)
    events:registerEventCallback(function() self:look_away() end, left)
end

function SkillControl:rest()
    if GameTime.RealNow - self.since < moment then return end
    Frames.remove(self.rest, self)
    local row = self.skills[self.pointed] and GameTblManager.getInstance():getSkillCfgVo(self.skills[self.pointed], 1)
    if row then ToolTipsManager.getInstance():showToolTips(skill_tip, row, true) end
end

function SkillControl:look_away()
    Frames.remove(self.rest, self)
    ToolTipsManager.getInstance():hideToolTips()
end

function SkillControl:onClose() self:look_away() end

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
