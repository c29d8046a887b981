-- Clears the screen for windows that want it to themselves: all groups of the HUD, or the named ones.

local menu_hidden, groups = 10, 11
local menus = {}

local function show(group, shown) UIManager.getInstance():setStaticLayoutCanvasActive(group, shown, menu_hidden) end

function menus:setUIHideShow(hide)
    for group = 0, groups - 1 do show(group, not hide) end
end

function menus:setUIHideShow_list(list, hide)
    for i = 0, #list - 1 do show(list[i], not hide) end
end

return { menuScale = menus }
