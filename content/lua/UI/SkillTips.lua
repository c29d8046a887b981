-- Explains a skill, given its row.

local tips = require("Data/managers").luaToolTipsManager
local SkillTips = require "UI/window" ()

local head, foot = 70, 14

function SkillTips:Show(row)
    if not row then return self:close() end
    self:picture("icon", "skillIcons/" .. row.icon .. ".png")
    self:write("name", row.name)
    local times = {}
    if row.cdTime > 0 then times[1] = string.format("every %g s", row.cdTime / 1000) end
    if row.attackGridDistance > 0 then times[#times + 1] = "reaches " .. row.attackGridDistance end
    self:write("times", table.concat(times, "  ·  "))
    local about = self:part("about", "Text")
    local needed = tips.needed_rank and ("\n<color=#F2C14E>Your ship gets it with rank %d.</color>"):format(tips.needed_rank) or ""
    about.Value = (row.describe ~= "" and row.describe or "Strikes at once, again and again.") .. needed
    about.Node.SizeDelta = Vector2(about.Node.SizeDelta.x, about.PreferredHeight)
    local size = Vector2(self.transform.SizeDelta.x, head + about.PreferredHeight + foot)
    self.transform.SizeDelta = size
    ToolTipsManager.setToolTipsShowPos(self.transform, size, 0)
end

SkillTips.onUpdate = SkillTips.Show

return SkillTips
