-- What pages with items have in common: lists of cells that follow a grid of the bag.

local bag = require("Data/managers").luaPropManager
local cells = {}

-- The list at a path below the window shows the items of a grid, in the order of their slots.
function cells.list(page, path, grid, compare)
    local list = page:part(path .. "/cells", "RenderListCreater")
    local options = ItemRenderParam.CreateDefealtItemRenderParam(page.behaviour, true, page:node(path), true)
    options.isShowCompare = compare or false
    return function()
        local items = bag:getPropListByGridType(grid)
        list:HideAllRender()
        if #items > 0 then list:CreateRenderList(items, options, -1) end
        page:write(path .. "Count", #items .. " of " .. bag.slots[grid])
    end
end

return cells
