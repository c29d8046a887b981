-- What the player sees of new things: they fly into the bag, chat tells of them, and precious ones are announced.

local precious = 4
local system = 3

local gains = {}

function gains.show(item, count)
    local row = GameTblManager.getInstance():getPropBaseVo(item.propId)
    if not row then return end
    local shown = item
    if count ~= item.num then
        shown = item:clone()
        shown:setNum(count)
    end
    local data = DataManager.getInstance()
    if data.needFlyProp and not data:isForbidFlyProp(item.propId) then UIMiscUtils.FlyFromPlayer(shown) end
    require("Data/managers").chatManager:hear(system, 0, "", "", ("You get #E[%s;%d;%d]%s"):format(row.name, item.propId, count, count > 1 and " × " .. count or ""))
    -- Whoever has the bag open sees it there.
    if row.qualityLv >= precious and not UIManager.getInstance():IsShow("UIFrame") then UIManager.getInstance():Show("GetItemShow", shown) end
end

return gains
