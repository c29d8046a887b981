-- What the player carries and wears. A click explains a thing and offers what can be done with it.

local bag = require("Data/managers").luaPropManager
local Bag = require "UI/window" ()

local common, worn = 1, 2
local slots = 80
local forge = 3

function Bag:Init()
    self.carried, self.clothes = self:part("panel/list/cells", "RenderListCreater"), self:part("panel/worn/cells", "RenderListCreater")
    self.options = ItemRenderParam.CreateDefealtItemRenderParam(self.behaviour, true, self:node("panel/list"), true)
    self:press("panel/tidy", function() bag:sendTidyCmd(common) end)
    self:press("panel/forge", function() self:open_frame(forge) end)
    self:press("panel/seal", function() UIManager.getInstance():Show("AddEquipSealUI") end)
end

function Bag:onAddEventListen()
    for _, event in ipairs { "UpdateBagItem", "UpdateRoleEquip" } do self:hear(event, self.draw) end
end

function Bag:OnShow() self:draw() end

function Bag:draw()
    local things = bag:getPropListByGridType(common)
    self:fill(self.carried, things)
    self:fill(self.clothes, bag:getPropListByGridType(worn))
    self:write("panel/count", #things .. " of " .. slots)
end

function Bag:fill(list, items)
    list:HideAllRender()
    if #items > 0 then list:CreateRenderList(items, self.options, -1) end
end

return Bag
