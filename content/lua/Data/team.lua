-- The team that one belongs to, and the screen as windows clear it.

local team = { memberList = {} }
function team:getTeamTempIDList() return {}, 0 end
function team:CheckKuaFuTimeLimit() return false end
function team:InviteTeam() end

-- Clears the screen for windows that want it to themselves: all groups of the HUD, or the named ones.
local menu_hidden, groups = 10, 11
local menus = {}

function menus:setUIHideShow(hide)
    for group = 0, groups - 1 do UIManager.getInstance():setStaticLayoutCanvasActive(group, not hide, menu_hidden) end
end

function menus:setUIHideShow_list(list, hide)
    for _, group in ipairs(list) do UIManager.getInstance():setStaticLayoutCanvasActive(group, not hide, menu_hidden) end
end

return { teamManager = team, menuScale = menus }
