-- Explains a skill, given its row.

local managers = require "Data/managers"
local tips, hidden = managers.luaToolTipsManager, managers.hiddenWeaponManager
local SkillTips = require "UI/window" ()

local head, foot = 70, 14

-- What a hidden weapon does depends on how sharp it is.
local function about_skill(row)
    if row.describe == "" then return "Strikes at once, one blow with each press." end
    local worn = hidden:worn()
    local rate = worn and hidden:getSkillRate(row.skillId, worn.addLevel) or 0
    return rate > 0 and row.describe:gsub(" s ", " " .. rate .. "%% ") or row.describe
end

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
    about.Value = about_skill(row) .. needed
    about.Node.SizeDelta = Vector2(about.Node.SizeDelta.x, about.PreferredHeight)
    local size = Vector2(self.transform.SizeDelta.x, head + about.PreferredHeight + foot)
    self.transform.SizeDelta = size
    ToolTipsManager.setToolTipsShowPos(self.transform, size, 0)
end

SkillTips.onUpdate = SkillTips.Show

return SkillTips
