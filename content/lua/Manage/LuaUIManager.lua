-- The script side of the window manager.

local new_cell = require "UI/itemCell"

local ui = {}

function ui:OnOpenDefaultWindow()
    for _, window in ipairs { "SkillControl", "MiniMap", "conKillNumShow", "AutoGatherUI", "EnemyTargetUI" } do UIManager.getInstance():Show(window) end
end

function ui:AddLuaUpdate(update, owner) Frames.add(update, owner) end
function ui:RemoveLuaUpdate(update, owner) Frames.remove(update, owner) end

function ui:GetUIItemRender(cell) return new_cell(cell) end
function ui:OpenMapUI() UIManager.getInstance():Show("MapUI") end

-- The line that tells how much experience fighting has brought.
function ui:GetExpDefficiency(transform)
    local line = {}
    local text = transform.Owner:GetComponent("Text")
    function line:Init() self:clear() end
    function line:setText(value)
        text.Value = "+" .. value .. " experience a minute"
        transform.Owner.Active = true
    end
    function line:clear() transform.Owner.Active = false end
    function line:onUpdateEnterBtnAct() return true end
    function line:OnDestroy() text = nil end
    return line
end

return ui
