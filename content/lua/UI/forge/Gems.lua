-- Sets gems into worn pieces. A press on a gem of the bag sets it into the first free slot, one on a set gem takes it out.

local forge = require "Data/forge/steps"
local bag = require "Data/bag/bag"
local Gems = require "UI/forge/pieces" (forge.set_gem)

local common, slots = 1, 3

local function gem(kind)
    local item = PropVo()
    item.propId = kind
    item:setNum(1)
    return item
end

function Gems:prepare()
    self.bag = self:part("panel/gems/cells", "RenderListCreater")
    self.bag:SetClickFun(function(_, item)
        if item then self:set(item) end
    end)
    self.sockets = {}
    for i = 0, slots - 1 do
        self.sockets[i] = self:part("panel/slot" .. i .. "/cell", "UIItemPrefabCom"):getItemRender()
        self:press("panel/slot" .. i .. "/take", function() forge.ask(forge.take_gem, self.item, 0, i) end)
    end
    self:press("panel/go", function() UIManager.getInstance():Show("GemUpgradeUI") end)
end

function Gems:cost() end

function Gems:set(item)
    for i = 0, forge.slots(self.item) - 1 do
        if forge.gem_in(self.item, i) == 0 then return forge.ask(forge.set_gem, self.item, item.thisId, i) end
    end
    UIManager.getInstance():ShowHintMsg("Take a gem out first", "F07A6AFF")
end

function Gems:show(item)
    local open = forge.slots(item)
    for i = 0, slots - 1 do
        local kind = i < open and forge.gem_in(item, i) or 0
        self.sockets[i]:SetData(i, kind > 0 and gem(kind) or nil, self.shown)
        self:reveal("panel/slot" .. i .. "/take", kind > 0)
        self:reveal("panel/slot" .. i .. "/locked", i >= open)
        local row = kind > 0 and GameTblManager.getInstance():getPropBaseVo(kind)
        self:write("panel/slot" .. i .. "/gain", row and DataManager.getInstance():getMutilePropetyNameStr(row.BaseProperty, false) or i < open and "Free" or "Rank " .. i + 1)
    end
    local gems = {}
    for _, one in ipairs(bag:getPropListByGridType(common)) do
        local row = forge.base(one)
        if row and row.propType == forge.gem then gems[#gems + 1] = one end
    end
    self.bag:HideAllRender()
    if #gems > 0 then self.bag:CreateRenderList(gems, self.options, -1) end
    self:reveal("panel/gems/none", #gems == 0)
end

-- Joining gems has a window of its own, which costs what stands there.
function Gems:draw_cost() end

return Gems
