-- What item cells can do. Copy from here for windows with items.

local ItemCells = require "UI/window" ()

local kinds = { 1001, 1002, 1003, 3001, 1101012, 1201012, 1301012, 1401012, 1107014, 1107024, 1107034 }

local function item(id, count, bound)
    local made = PropVo()
    made.propId = id
    made:setNum(count)
    made.isBind = bound and 1 or 0
    return made
end

function ItemCells:Init()
    self:press("CloseButton", self.close)
    self.list = self:part("list/cells", "RenderListCreater")
    self.options = ItemRenderParam.CreateDefealtItemRenderParam(self.behaviour, true, self:node("list"), true)
    self.list:SetClickFun(function(index, chosen) self:choose(index, chosen) end)
    self:press("fly", function()
        local cell = self:cell()
        if cell then UIMiscUtils.setPropFlayToBag(cell:getPropVo(), cell.Transform) end
    end)
    self:press("light", function() if self:cell() then self:cell():playRespireLightEffect(1, 0, 0) end end)
    self:press("gray", function()
        self.gray = not self.gray
        if self:cell() then self:cell():setGrayState(self.gray) end
    end)
    self:press("fewer", function()
        self.count = self.count > 10 and self.count - 10 or 42
        self:fill()
    end)
    self:press("open", self.reward)
end

function ItemCells:Show()
    self.count = 42
    self:fill()
    self:choose(0, self.list:GetRenderCompentData(0))
    self:reward()
end

function ItemCells:fill()
    local items = {}
    for i = 1, self.count do items[i] = item(kinds[(i - 1) % #kinds + 1], i % 3 == 0 and i or 1, i % 5 == 0) end
    self.list:CreateRenderList(items, self.options, -1)
end

function ItemCells:cell() return self.index and self.list:GetRenderCompent(self.index) end

function ItemCells:choose(index, chosen)
    self.index, self.gray = index, false
    self.list:setSelectRender(index)
    local base = GameTblManager.getInstance():getPropBaseVo(chosen.propId)
    self:write("chosen/name", base:getNameWithQualityColor(false, "", ""))
    self:write("chosen/about", base.desc)
    local row = self:part("row", "UIListItemRender")
    row:SetData(index, chosen, self.options)
    row:setNumTxt(chosen.num)
    local needed = self:part("needed", "UIBaseItemRender")
    needed:isShowNum(true)
    needed:SetData(index, chosen, self.options, 3)
end

function ItemCells:reward()
    local row = self:part("rewards", "CreateAniPropList")
    row:setParam(self.transform.Owner)
    row:setPropList { item(1001, 5), item(3001, 1), item(1107034, 1) }
end

return ItemCells
