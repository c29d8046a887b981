-- What pages with items have in common: lists of cells that follow a grid of the bag.

local bag = require("Data/managers").luaPropManager
local cells = {}

-- The list at a path below the window shows the items of a grid, in the order of their slots. The result draws what has changed, or all anew: a
-- changed record is always another one. "beside" is for a list with room at its left: what explains a thing stands there, and covers no other one.
function cells.list(page, path, grid, compare, beside)
    local list = page:part(path .. "/cells", "RenderListCreater")
    local options = ItemRenderParam.CreateDefealtItemRenderParam(page.behaviour, true, page:node(path), true)
    options.isShowCompare = compare or false
    if beside then options.Offer = page:node(path).Transform end
    options.CanOperate = true
    local shown = {}
    return function(anew)
        local items = bag:getPropListByGridType(grid)
        for i, item in ipairs(items) do
            if anew or shown[i] ~= item then list:CreateOrUpdateRender(item, i - 1, options) end
            shown[i] = item
        end
        for i = #shown, #items + 1, -1 do
            list:setRenderActive(i - 1, false)
            shown[i] = nil
        end
        page:write(path .. "Count", #items .. " of " .. bag.slots[grid])
    end
end

return cells
