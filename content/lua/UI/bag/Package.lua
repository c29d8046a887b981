-- A package out of which the player takes one thing. The server gives it; here one chooses.

local data = require "Data/managers"
local Package = require "UI/window" ()

local function definition(item) return GameTblManager.getInstance():getPropBaseVo(item.propId) end

function Package:Init()
    self:press("CloseButton", self.close)
    self.list = self:part("cells", "RenderListCreater")
    self.options = ItemRenderParam.CreateDefealtItemRenderParam(self.behaviour, false, nil, true)
    self:press("ok", function()
        data.luaPropUseOrEquipManager:usePropItem(self.package.thisId, 1, 0, self.chosen + 1)
        self:close()
    end)
end

function Package:Show(package)
    if not package then return self:close() end
    self.package = package
    self.offered = data.luaPropUseOrEquipManager.offered_by(package)
    if #self.offered == 0 then return self:close() end
    self:write("title", definition(package).name)
    self.list:CreateRenderList(self.offered, self.options, -1)
    for index = 0, #self.offered - 1 do self.list:GetRenderCompent(index):AddSelClickEventListen(function(chosen) self:choose(chosen) end) end
    self:choose(0)
end

Package.onUpdate = Package.Show

function Package:choose(chosen)
    self.chosen = chosen
    for index = 0, #self.offered - 1 do self.list:GetRenderCompent(index):setImageState(index == chosen) end
    local item = self.offered[chosen + 1]
    local row = definition(item)
    self:write("name", row:getNameWithQualityColor(false, "", ""))
    local power = PowerCalculator.getPower(item, false)
    self:write("gain", row.pos > 0 and power > 0 and "Power " .. power or row.desc)
end

return Package
