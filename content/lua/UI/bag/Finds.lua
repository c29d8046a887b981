-- What sunken chests held. It waits here until the player takes it out.

local data = require "Data/managers"
local bag = data.luaPropManager
local cells = require "UI/bag/cells"
local Finds = require "UI/window" ()

local finds, chest = 11, 1009

function Finds:Init()
    self.draw_list = cells.list(self, "list", finds)
    self:press("open", function()
        local stack = bag:getBagPropById(chest)
        if not stack then return UIManager.getInstance():ShowHintMsg("You have no sunken chest. The counting house sells some.", "F07A6AFF") end
        if data.luaPropUseOrEquipManager:useProp(stack, 1) then self:await("open", "UpdateXunbaoItem") end
    end)
    self:press("all", function()
        for _, item in ipairs(bag:getPropListByGridType(finds)) do bag:take_find(item) end
    end)
    self:press("CloseButton", self.close)
end

function Finds:onAddEventListen()
    for _, event in ipairs { "UpdateXunbaoItem", "UpdateBagItem" } do self:hear(event, self.draw) end
end

function Finds:Show() self:draw() end
Finds.onUpdate = Finds.Show

function Finds:draw()
    self.draw_list()
    local none = #bag:getPropListByGridType(finds) == 0
    self:reveal("none", none)
    self:reveal("all", not none)
    self:write("open/Text", ("Open a chest (%d)"):format(bag:getPropNumByPropId(chest)))
end

return Finds
