-- Explains an item. For a piece of equipment the one that is worn in its place stands beside it, and the numbers tell what would change.

local data = require "Data/managers"
local forge = require "Data/forge/steps"
local ItemToolTips = require "UI/window" ()

local width, gap, highest = 300, 4, 620
local head, foot, buttons = 86, 14, 46
local using, splitting = 1, 2
-- What one uses a number of at once
local purse = 1007
local box = 15
local consumed = { [2] = true, [box] = true }
local attributes = { "damage", "defence", "mxhp", "puncture", "bang", "flex", "dodge_rank", "bang_rank", "damage_rank", "mxhp_rank" }
local by_reading = 1
local silver = 2

local function definition(item) return GameTblManager.getInstance():getPropBaseVo(item.propId) end

-- Rates count in hundredths of a percent.
local function number(value, key) return key and key:find("_rank$") and ("%g%%"):format(value / 100) or ("%d"):format(value) end

-- "300 silver"
local function price_of_passing(row)
    local cost = EquipDataManager.getInstance().costCfgDict[row.rankLv]
    return cost and ("%d %s"):format(cost.cost, cost.type == silver and "silver" or "diamonds")
end

-- "+12 Attack", and behind it the difference to what is worn. Levels, gems, findings and suit count with the piece, also those that it takes over.
local function gains(item, other)
    local power = data.luaPowerCalculator
    local older = other and EquipDataManager.getInstance():getCanInheritEquip(item)
    local lines, mine, theirs = {}, power:sum_of(item, older), other and power:sum_of(other)
    for _, key in ipairs(attributes) do
        local value, before = mine[key], theirs and theirs[key] or 0
        if value > 0 or before > 0 then
            local line = "+" .. number(value, key) .. " " .. DataManager.getInstance():getPropName(key, true)
            if other and value ~= before then
                local better = value > before
                line = line .. "  <color=" .. (better and "#7BE07A>+" or "#F07A6A>−") .. number(math.abs(value - before), key) .. "</color>"
            end
            lines[#lines + 1] = line
        end
    end
    if older then
        local price = price_of_passing(definition(item))
        lines[#lines + 1] = "<color=#F2C14E>With the levels and findings of what you wear, which it takes over" .. (price and " for " .. price or "") .. "</color>"
    end
    return lines
end

-- What has been made of an own piece: its suit, and what its slots hold.
local function made_of(item, lines)
    if not UIMiscUtils.isPropVo(item) or item.thisId == 0 then return end
    if item.suitLevel > 0 then lines[#lines + 1] = "<color=#C79AF2>Suit level " .. item.suitLevel .. (forge.suit_with(item) and ", its gains included" or "") .. "</color>" end
    local free = 0
    for slot = 0, forge.slots(item) - 1 do
        local gem = GameTblManager.getInstance():getPropBaseVo(forge.gem_in(item, slot))
        if gem then lines[#lines + 1] = "◆ " .. gem:getNameWithQualityColor(false, "", "") else free = free + 1 end
    end
    if free > 0 then lines[#lines + 1] = "<color=#8E9AB0>" .. ("◇"):rep(free) .. " free for gems</color>" end
end

local function ask_how_many(item, operation)
    local asked = PropOperationVo()
    asked.operationType, asked.propvo = operation, item
    UIManager.getInstance():Show("PropOperationUI", asked)
end

function ItemToolTips:Init()
    self:press("item/buttons/use", function()
        if self.special then
            self.special()
            return self:close()
        end
        if DataManager.IsWarehouseOpen then data.luaPropManager:store_or_take(self.item) else data.luaPropUseOrEquipManager:useProp(self.item, 1) end
        self:close()
    end)
    self:press("item/buttons/many", function()
        if data.lanternManager:price_of_oil(self.item) then data.lanternManager:light(self.item)
        elseif self.item.propId == purse then ask_how_many(self.item, using)
        elseif definition(self.item).propType == box then data.luaPropUseOrEquipManager:several(self.item)
        else UIManager.getInstance():Show("UseMany", self.item) end
        self:close()
    end)
    self:press("item/buttons/skill", function()
        ToolTipsManager.getInstance():showHeavenToolTips(definition(self.item).repeatUseValue1, by_reading)
        self:close()
    end)
    self:press("item/buttons/split", function()
        ask_how_many(self.item, splitting)
        self:close()
    end)
    self:press("item/buttons/apart", function()
        data.luaPropManager:take_apart(self.item)
        self:close()
    end)
    self:press("item/buttons/sell", function()
        data.luaPropManager:onSellItem(self.item)
        self:close()
    end)
end

-- An item, a listing of the market, or what a reward names by its kind only.
function ItemToolTips:Show(shown)
    if not shown then return self:close() end
    local item = not UIMiscUtils.isPropVo(shown) and shown.propVo or shown
    self.item = item
    local bag, row = data.luaPropManager, definition(item)
    local carried, mine = bag:is_carried(item), UIMiscUtils.isPropVo(item) and bag:is_worn(item)
    local worn = row.pos > 0 and not mine and bag:worn_instead_of(item)
    local stores = DataManager.IsWarehouseOpen and (carried or bag:is_stored(item))
    local usable = carried and (row.canUse == 1 or row.pos > 0) or mine or stores
    local parts = carried and not stores and bag.left_of(row) ~= nil
    local oil = not stores and data.lanternManager:price_of_oil(item) ~= nil
    local has_buttons = usable or parts or oil or carried and (row.selPrice > 0 or item.num > 1)
    self:reveal("item/buttons", has_buttons)
    self:reveal("item/buttons/use", usable)
    self:reveal("item/buttons/sell", carried and row.selPrice > 0)
    self:reveal("item/buttons/split", carried and item.num > 1)
    self:reveal("item/buttons/apart", parts)
    self:reveal("item/buttons/skill", carried and row.repeatUseValue1 > 0)
    self:reveal("item/buttons/many", oil or carried and (consumed[row.propType] or item.propId == purse) and item.num > 1)
    self:write("item/buttons/many/Text", oil and "New oil" or "Many")
    self:write("item/buttons/use/Text", stores and (carried and "Store" or "Take out") or mine and "Take off" or row.pos > 0 and "Wear" or "Use")
    local label, special = bag:use_of(item)
    self.special = special
    if special then
        has_buttons = true
        for _, button in ipairs { "sell", "split", "skill", "many", "apart" } do self:reveal("item/buttons/" .. button, false) end
        self:reveal("item/buttons", true)
        self:reveal("item/buttons/use", true)
        self:write("item/buttons/use/Text", label)
    end
    if self.embedded then
        worn, has_buttons = nil, false
        self:reveal("item/buttons", false)
    end
    self:reveal("worn", worn)
    local height = self:draw("item", item, worn or nil, has_buttons)
    local size = Vector2(width, height)
    if worn then
        local other = self:draw("worn", worn)
        -- One under the other they leave more of what they stand beside.
        local under = ToolTipsManager.Beside ~= nil and height + gap + other <= highest
        size = under and Vector2(width, height + gap + other) or Vector2(2 * width + gap, math.max(height, other))
        self:node("worn").Transform.AnchoredPosition = under and Vector2(0, -height - gap) or Vector2(width + gap, 0)
    end
    self.transform.SizeDelta = size
    if not self.embedded then ToolTipsManager.setToolTipsShowPos(self.transform, size, 0) end
end

ItemToolTips.onUpdate = ItemToolTips.Show

-- Part of another window: it only explains.
function ItemToolTips:setQuickBuy(embedded) self.embedded = embedded end

function ItemToolTips:draw(panel, item, other, with_buttons)
    local row = definition(item)
    local quality = math.min(row.qualityLv, 6)
    self:picture(panel, "Tooltip/qualityBg_" .. quality .. ".png")
    self:picture(panel .. "/cell", "gamebase1/qualityGrid_" .. quality .. ".png")
    self:picture(panel .. "/cell/icon", "Icons/" .. row.iconName .. ".png")
    self:write(panel .. "/name", row:getNameWithQualityColor(false, UIMiscUtils.isPropVo(item) and item.addLevel > 0 and " +" .. item.addLevel or "", ""))
    local me = GameMain.getInstance().m_SelfPlayer
    local level = row.needLevel > 1 and "Level " .. row.needLevel or ""
    if me.level < row.needLevel then level = "<color=#F07A6A>" .. level .. "</color>" end
    self:write(panel .. "/kind", row.showTypeName .. (level ~= "" and "\n" .. level or ""))
    local lines = gains(item, other)
    made_of(item, lines)
    local stars = UIMiscUtils.isPropVo(item) and item.epicProp and item.epicProp.jiPinStar or 0
    if stars > 0 then lines[#lines + 1] = ("<color=#F2C14E>%d star%s</color>"):format(stars, stars > 1 and "s" or "") end
    if row.pos > 0 and not row:canWearByJob(me:getJob()) then lines[#lines + 1] = "For" .. CommonUtils.getPropNeedJobInfo(row) end
    if row.desc ~= "" then lines[#lines + 1] = row.desc end
    if row.selPrice > 0 then lines[#lines + 1] = ("<color=#A9B4C6>Sells for %d%s</color>"):format(row.selPrice, item.num > 1 and " each" or "") end
    local oil = data.lanternManager:price_of_oil(item)
    if oil then lines[#lines + 1] = ("<color=#F2C14E>New oil costs %d silver</color>"):format(oil) end
    lines[#lines + 1] = data.luaGuildManager:price_of(item)
    local about = self:part(panel .. "/about", "Text")
    about.Value = table.concat(lines, "\n")
    local text = about.PreferredHeight
    self:node(panel .. "/about").Transform.SizeDelta = Vector2(width - 28, text)
    local height = head + text + foot + (with_buttons and buttons or 0)
    self:node(panel).Transform.SizeDelta = Vector2(width, height)
    return height
end

return ItemToolTips
