-- Explains a soul. The own one can be called, and sent back.

local data = require "Data/managers"
local SoulTips = require "UI/window" ()

local head, foot, buttons = 86, 14, 46

function SoulTips:Awake()
    self:press("use", function()
        data.luaPropUseOrEquipManager:usePropItem(self.item.thisId, 1)
        self:close()
    end)
end

function SoulTips:Show(shown)
    if not shown then return self:close() end
    local item = not UIMiscUtils.isPropVo(shown) and shown.propVo or shown
    self.item = item
    local row = GameTblManager.getInstance():getPropBaseVo(item.propId)
    local carried = data.luaPropManager:is_carried(item)
    self:picture("cell", "gamebase1/qualityGrid_" .. math.min(row.qualityLv, 6) .. ".png")
    self:picture("cell/icon", "Icons/" .. row.iconName .. ".png")
    self:write("name", row:getNameWithQualityColor(false, "", ""))
    self:write("kind", row.showTypeName)
    self:reveal("use", carried)
    self:write("use/Text", GameMain.getInstance().m_SelfPlayer:getRoleVo().sculpt.fightSoulId > 0 and "Send it back" or "Call it")
    local about = self:part("about", "Text")
    about.Value = row.desc
    local size = Vector2(self.transform.SizeDelta.x, head + about.PreferredHeight + foot + (carried and buttons or 0))
    self.transform.SizeDelta = size
    ToolTipsManager.setToolTipsShowPos(self.transform, size, 0)
end

SoulTips.onUpdate = SoulTips.Show

return SoulTips
