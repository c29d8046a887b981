-- The warehouse beside the bag. While it shows, a double click carries things from one to the other.

local bag = require("Data/managers").luaPropManager
local cells = require "UI/bag/cells"
local Warehouse = require "UI/window" ()

local common, stored = 1, 3
local keeper = 1002

function Warehouse:Init()
    self.draw_stored = cells.list(self, "panel/stored", stored)
    self.draw_carried = cells.list(self, "panel/list", common)
    self:press("panel/tidy", function() bag:sendTidyCmd(stored) end)
end

function Warehouse:onAddEventListen()
    self:hear("UpdateBagItem", function() self.draw_carried() end)
    self:hear("UpdateWarehouseItem", function() self.draw_stored() end)
end

function Warehouse:OnShow()
    DataManager.IsWarehouseOpen = true
    self:write("panel/hint", SceneNpcManager.getInstance():getNpcByBaseId(keeper) and "A double click carries things from one to the other."
        or "Open only where " .. GameTblManager.getInstance():getNpcBaseCfgData(keeper).name .. " is")
    bag:rqWarehouseItemList()
    self.draw_stored()
    self.draw_carried()
end

function Warehouse:OnHide() DataManager.IsWarehouseOpen = false end
Warehouse.OnDestroy = Warehouse.OnHide

return Warehouse
