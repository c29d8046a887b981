-- Presents a skill that was just learned. Several at once come one after another.

local SkillStudyGuide = require "UI/window" ()

local seconds, fade_time, windows = 5, 0.4, 5

function SkillStudyGuide:Init()
    self:press("", self.next)
end

-- The manager keeps what was learned while the window waited for its turn.
function SkillStudyGuide:Show(skill)
    if skill and not self.ends then self:next(skill) end
end

SkillStudyGuide.onUpdate = SkillStudyGuide.Show

function SkillStudyGuide:next(asked)
    local skill = SkillManager.getInstance():TakeNewSkill()
    if skill == 0 then skill = asked end
    if not skill then return self:close() end
    local row = GameTblManager.getInstance():getSkillCfgVo(skill, 1)
    local about = SkillManager.getInstance():getSkillStudyDes(skill)
    self:picture("icon", "skillIcons/" .. row.icon .. ".png")
    self:write("name", row.name)
    self:write("about", about ~= "" and about or row.describe)
    self.ends = GameTime.Now + seconds
    Frames.remove(self.fade, self)
    Frames.add(self.fade, self)
end

function SkillStudyGuide:fade()
    -- During a talk, beside a window and behind what one has got it waits.
    local beside_window = UIManager.getInstance():HasWindow(windows) or UIManager.getInstance():IsShow("GetItemShow")
    if beside_window or not self.transform.Owner.ActiveInScene then self.ends = GameTime.Now + seconds end
    local left = self.ends - GameTime.Now
    if left <= 0 then self:next() else self.transform.Owner:GetComponent("FadeGroup").Alpha = beside_window and 0 or math.min(left / fade_time, 1) end
end

function SkillStudyGuide:onClose()
    Frames.remove(self.fade, self)
    self.ends = nil
end

return SkillStudyGuide
