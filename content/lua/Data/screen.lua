-- Clears the screen for windows that want it to themselves: all groups of the HUD, or the named ones.

local all_hidden, some_hidden, groups = 10, 13, 11
local menus = {}

local function show(group, shown, reason) UIManager.getInstance():setStaticLayoutCanvasActive(group, shown, reason) end

function menus:setUIHideShow(hide)
    for group = 0, groups - 1 do show(group, not hide, all_hidden) end
end

-- What makes room for a panel stays away when all the others come back.
function menus:setUIHideShow_list(list, hide)
    for i = 0, #list - 1 do show(list[i], not hide, some_hidden) end
end

-- A talk covers half of the lower corners. They are clear until it is over; what was offered meanwhile opens for the player only then.
local talk_hidden, talk, corners, offer = 12, "VisitNpc", { 2, 3 }, "GuidePropUI"

local function show_corners(shown)
    for _, corner in ipairs(corners) do UIManager.getInstance():setStaticLayoutCanvasActive(corner, shown, talk_hidden) end
end

function menus:StartEnterGame() show_corners(true) end

EventManager.getInstance():AddLuaEvent("VISITNPC_SHOW", function()
    show_corners(false)
    return false
end)
EventManager.getInstance():AddLuaEvent("WIN_CLOSE", function(_, window)
    if window == talk then
        show_corners(true)
        if UIManager.getInstance():IsShow(offer) then EventManager.getInstance():Send("WIN_OPEN", offer) end
    end
    return false
end)

return { menuScale = menus }
