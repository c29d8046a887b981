-- Which panel explains what. Items and fixed explanations come here through the client, which knows their kinds and the place.

local explanation, ship_skill, number, sub_skill, suit_skill, soul, skill = 0, 4, 6, 7, 13, 16, 26
local panels = {
    [explanation] = "commonRichTextTips", [number] = "commonRichTextTips", [ship_skill] = "SkillTips", [sub_skill] = "SubSkillTips", [suit_skill] = "SuitActive/SuitActiveSkillTips", [soul] = "rankUp/HunLingPoTips",
    [skill] = "SkillTips",
}
for _, kind in ipairs { 1, 2, 10 } do panels[kind] = "ItemToolTips" end
panels[5], panels[9] = "MarriageRingToolTips", "hiddenWeapon/HiddenEquipToolTips"
panels[11], panels[14] = "Warship/WarshipEquipToolTips", "rankUp/NormalEquipToolTips"

-- By the type of the item: these panels want the cell that was clicked, since it tells what may be done with the piece.
local of_cells, wedding_ring, guard = { [104] = 11, [106] = 14, [107] = 14, [119] = 14 }, 1001011, 29

local tips = {}

function tips.kind_for_cells(base)
    return base.id == wedding_ring and 5 or base.propType == guard and base.pos == 2 and 9 or of_cells[base.propType]
end

function tips:showToolTips(kind, data)
    local panel = panels[kind]
    if not panel then return end
    if self.open and self.open ~= panel then self:hideToolTips() end
    self.open = panel
    -- A skill that the ship hasn't got yet comes with the rank that brings it.
    self.needed_rank = kind == ship_skill and data[2] or nil
    UIManager.getInstance():Show(panel, kind == ship_skill and data[0] or data)
end

function tips:hideToolTips()
    if self.open and UIManager.getInstance():IsOpen(self.open) then UIManager.getInstance():Close(self.open) end
    self.open = nil
end

-- True when an item has been explained here, and not by the common panel.
function tips:showItemToolTips() return false end

-- A window that embeds the common panel gets one of its own.
function tips:getItemToolTipsController() return setmetatable({}, { __index = require "UI/ItemToolTips" }) end

-- Items with a panel all to themselves: none yet.
local super = {}
function super:getSuperTipsVoByPropId() end

return { luaToolTipsManager = tips, superToolTipsManager = super }
