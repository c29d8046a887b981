-- The warehouse beside the bag. While it shows, a double click carries things from one to the other.

local bag = require("Data/managers").luaPropManager
local cells = require "UI/bag/cells"
local Warehouse = require "UI/window" ()

local common, stored = 1, 3

function Warehouse:Init()
    self.draw_stored = cells.list(self, "panel/stored", stored)
    self.draw_carried = cells.list(self, "panel/list", common)
    self:press("panel/tidy", function() bag:sendTidyCmd(stored) end)
end

function Warehouse:onAddEventListen()
    self:hear("UpdateBagItem", self.draw_carried)
    self:hear("UpdateWarehouseItem", self.draw_stored)
end

function Warehouse:OnShow()
    DataManager.IsWarehouseOpen = true
    bag:rqWarehouseItemList()
    self.draw_stored()
    self.draw_carried()
end

function Warehouse:OnHide() DataManager.IsWarehouseOpen = false end
Warehouse.OnDestroy = Warehouse.OnHide

return Warehouse
