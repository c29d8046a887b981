-- The hidden weapon that one wears, what it costs to make it better, and those that one could wear.

local data = require "Data/managers"
local forge = require "Data/forge/steps"
local bag = data.luaPropManager
local HiddenWeapon = require "UI/window" ()

local carried = 25
local enough, too_few = "7BE07AFF", "FF6A5AFF"

function HiddenWeapon:Init()
    self.options = ItemRenderParam.CreateDefealtItemRenderParam(self.behaviour, true, self:node("bag"), true)
    self.options.CanOperate = true
    self.cell = self:part("worn", "UIItemPrefabCom"):getItemRender()
    for button, step in pairs { sharpen = forge.enhance, bind = forge.raise_suit } do
        self:press(button, function()
            forge.ask(step, data.hiddenWeaponManager:worn())
            self:await(button, "EquipOperateEvent", true)
        end)
    end
    self:press("CloseButton", self.close)
end

function HiddenWeapon:onAddEventListen()
    for _, event in ipairs { "UpdateSpecialItem", "UpdateHiddenEquipBag", "UpdateBagItem", "MainUserUpdateMoney" } do self:hear(event, self.draw) end
    -- Whoever shows a weapon around wants to see the chat.
    self:hear("PROP_OPT1", self.close)
    self:hear("EquipOperateEvent", function(_, answer)
        if answer.status == 0 and (answer.kind == forge.enhance or answer.kind == forge.raise_suit) then
            UIManager.getInstance():ShowHintMsg("It failed. The material is lost, the weapon is not.", "F07A6AFF")
        end
    end)
end

function HiddenWeapon:Show() self:draw() end
HiddenWeapon.onUpdate = HiddenWeapon.Show

-- "80 silver, 1 × Whetstone", each red where it is missing.
local function price(step)
    local own, parts = GameMain.getInstance().m_SelfPlayer.mainData.bindMoney, {}
    parts[1] = ("<color=#%s>%d silver</color>"):format(own >= step.costPrice and enough or too_few, step.costPrice)
    local materials = step:getMaterialPropList()
    for i = 0, #materials - 1 do
        local needed = materials[i]
        parts[#parts + 1] = ("<color=#%s>%d × %s</color>"):format(bag:getPropNumByPropId(needed.propId) >= needed.num and enough or too_few, needed.num, forge.base(needed).name)
    end
    return table.concat(parts, ", ")
end

function HiddenWeapon:offer(name, step, at_end)
    self:reveal(name, step ~= nil)
    self:write(name .. "Cost", step and ("%s\nChance %d%%"):format(price(step), step:getIntensifyCfg()[0]) or at_end)
end

function HiddenWeapon:draw()
    local worn = data.hiddenWeaponManager:worn()
    if worn then self.cell:SetData(0, worn, self.options) else self.cell:Clear() end
    local row = worn and forge.base(worn)
    self:write("name", row and row:getNameWithQualityColor(false, " +" .. worn.addLevel, "") or "Press a weapon to put it on.")
    self:offer("sharpen", row and worn.addLevel < row.maxLevel and forge.step(worn) or nil, row and "As sharp as it gets" or "")
    self:offer("bind", worn and forge.suit_step(worn) or nil, worn and "As fine as it gets" or "")
    local items = bag:getPropListByGridType(carried)
    local list = self:part("bag/cells", "RenderListCreater")
    list:HideAllRender()
    if #items > 0 then list:CreateRenderList(items, self.options, -1) end
    self:reveal("none", #items == 0)
end

return HiddenWeapon
