-- What the player carries, and around the own figure what it wears. A click explains a thing and offers what can be done with it.

local data = require "Data/managers"
local bag = data.luaPropManager
local cells = require "UI/bag/cells"
local words = require "UI/words"
local Bag = require "UI/window" ()

local common, worn, special = 1, 2, 10
local places = 12
local special_places = { [0] = "ring", [1] = "hidden", [3] = "lantern" }
local size, facing = 150, 180
local forge = 16

function Bag:Init()
    self.draw_carried = cells.list(self, "panel/list", common, true, true)
    self.options = ItemRenderParam.CreateDefealtItemRenderParam(self.behaviour, true, self:node("panel/worn"), true)
    self.clothes = {}
    for place = 1, places do self.clothes[place] = self:part("panel/worn/place" .. place .. "/cell", "UIItemPrefabCom"):getItemRender() end
    self.special = {}
    for slot, name in pairs(special_places) do self.special[slot] = self:part("panel/worn/" .. name .. "/cell", "UIItemPrefabCom"):getItemRender() end
    self:press("panel/worn/hidden/open", function() UIManager.getInstance():Show("hiddenWeapon/HiddenWeaponDec") end)
    self.figure = self:part("panel/worn/model", "UI3dModelCreater")
    self.figure:setModelScale(size, size, size)
    self.figure:setModelRotation(0, facing, 0)
    self.figure.isNeedSetRoatation = true
    self.figure:SetWingScale(0.75, 0.75, 0.75)
    self:press("panel/tidy", function() bag:sendTidyCmd(common) end)
    self:press("panel/forge", function() self:open_frame(forge) end)
    self:press("panel/finds", function() UIManager.getInstance():Show("Finds") end)
    self:press("panel/seal", function() UIManager.getInstance():Show("AddEquipSealUI") end)
end

function Bag:onAddEventListen()
    self:hear("UpdateBagItem", function() self.draw_carried() end)
    self:hear("UpdateRoleEquip", self.draw)
    self:hear("UpdateSpecialItem", self.draw_special)
    self:hear("UpdateMainUserData", self.draw_strength)
    for _, event in ipairs { "UpdateMainUserRoleVo", "MainRoleJobChange" } do self:hear(event, self.draw_figure) end
end

function Bag:OnShow()
    self:draw()
    self:draw_figure()
end

-- With a worn piece the others compare anew.
function Bag:draw()
    self.draw_carried(true)
    for place, cell in ipairs(self.clothes) do
        local item = bag:getPropVo(worn, place - 1)
        if item then cell:SetData(place, item, self.options) else cell:Clear() end
        self:reveal("panel/worn/place" .. place .. "/name", not item)
    end
    self:draw_special()
    self:draw_strength()
end

function Bag:draw_special()
    for slot, name in pairs(special_places) do
        local item = bag:getPropVo(special, slot)
        if item then self.special[slot]:SetData(slot, item, self.options) else self.special[slot]:Clear() end
        self:reveal("panel/worn/" .. name .. "/name", not item)
    end
end

function Bag:draw_strength() self:write("panel/worn/strength", "Power " .. words.short(data.luaFightPowerManager:GetTotalFight())) end

function Bag:draw_figure()
    local record = GameMain.getInstance().m_SelfPlayer:getRoleVo()
    if record then self.figure:CreateModel(record) end
end

return Bag
