-- Several equal things become one of the next kind. A press lays a thing into the next slot, where its panel offers to take it back.

local forge = require "Data/forge/steps"
local bag = require "Data/bag/bag"
local recipes = require "Data/recipes"
local Compose = require "UI/window" ()

-- The pages by the numbers that the configuration gives them, with the grid in which their things are carried.
local pages = { [1] = bag.gear.Horse.carried, [2] = bag.gear.Pet.carried, [3] = bag.gear.FightPet.carried, [4] = 1, [5] = bag.gear.Warship.carried }
local slots, forge_mode = 3, 2
local chosen_colour, other_colour = Color(0.31, 0.54, 0.68, 1), Color(0.17, 0.23, 0.35, 1)
local enough, too_few = "7BE07AFF", "FF6A5AFF"

local of_kind = {}
for _, recipe in ipairs(recipes) do of_kind[recipe.from] = recipe end

local function row(kind) return GameTblManager.getInstance():getPropBaseVo(kind) end
local function one_of(kind)
    local item = PropVo()
    item.propId = kind
    item:setNum(1)
    return item
end

local function refuse(text) UIManager.getInstance():ShowHintMsg(text, "F07A6AFF") end

function Compose:Init()
    self.list = self:part("bag/cells", "RenderListCreater")
    self.list:SetClickFun(function(_, item)
        if item then self:lay(item) end
    end)
    self.plain = ItemRenderParam.CreateDefealtItemRenderParam(self.behaviour, false, self:node("bag"), true)
    self.plain.respondClick = true
    self.laid_options = ItemRenderParam.CreateDefealtItemRenderParam(self.behaviour, true)
    self.laid_options.CanOperate = true
    self.made_options = ItemRenderParam.CreateDefealtItemRenderParam(self.behaviour, true)
    self.shown = ItemRenderParam.CreateDefealtItemRenderParam(self.behaviour, true)
    self.made_options.CanOperate, self.made_options.exteralData = true, forge_mode
    -- The forge opens over this window, and what shines would shine through it.
    for _, options in ipairs { self.plain, self.laid_options, self.made_options, self.shown } do options.isShowQuityEffect = false end
    self.cells = {}
    for slot = 1, slots do self.cells[slot] = self:part("slots/slot" .. slot, "UIItemPrefabCom"):getItemRender() end
    self.result = self:part("result", "UIItemPrefabCom"):getItemRender()
    for page in pairs(pages) do self:press("pages/page" .. page, function() self:turn_to(page) end) end
    self:press("go", self.compose)
    self:press("CloseButton", self.close)
end

function Compose:onAddEventListen()
    for _, event in ipairs { "UpdatePropNum", "DeleteProp", "MainUserUpdateMoney" } do self:hear(event, self.draw) end
    self:hear("composeDown", self.take_back)
    self:hear("AddProp", function(_, added)
        if self.asked and added.propVo.propId == self.asked.makes then self.gained = added.propVo end
    end)
    self:hear("EquipOperateEvent", self.answered)
end

function Compose:Show(page) self:turn_to(pages[page] and page or 1) end
Compose.onUpdate = Compose.Show

function Compose:turn_to(page)
    self.page = page
    self:clear()
    self.made = nil
    self:draw()
end

function Compose:clear() self.laid, self.recipe = {}, nil end

-- Pieces are laid one by one. Of what lies in stacks, a press takes as many as it needs.
function Compose:lay(item)
    local recipe = of_kind[item.propId]
    if recipe ~= self.recipe then self:clear() end
    self.recipe, self.made = recipe, nil
    if row(item.propId).maxNum > 1 then
        for slot = 1, math.min(recipe.count, bag:getPropNumByPropId(item.propId)) do self.laid[slot] = item.thisId end
        return self:draw()
    end
    for slot = 1, recipe.count do
        if not self.laid[slot] then
            self.laid[slot] = item.thisId
            return self:draw()
        end
    end
    refuse("Take one back first")
end

function Compose:take_back(slot)
    local id = self.laid[slot + 1]
    for other = 1, slots do
        if self.laid[other] == id then self.laid[other] = nil end
    end
    self:draw()
end

function Compose:compose()
    local recipe = self.recipe
    for slot = 1, recipe.count do
        if not self.laid[slot] then return refuse(("It takes %d of %s"):format(recipe.count, row(recipe.from).name)) end
    end
    self.asked, self.gained = recipe, nil
    forge.ask(forge.combine, bag:getPropVoByTypeAndThisId(pages[self.page], self.laid[1]), self.laid[2], self.laid[3])
    self:await("go", "EquipOperateEvent", true)
end

-- Without money or room nothing comes but the reason, and all stays in its slot.
function Compose:answered(answer)
    if answer.kind ~= forge.combine or not self.asked then return end
    if answer.status == 0 then return refuse("That didn't work. Nothing is lost.") end
    self:clear()
    self.made = self.gained or one_of(self.asked.makes)
    self.asked = nil
    self:part("effect", "ParticleEffectCom"):rePlay()
    self:draw()
end

function Compose:draw()
    for page in pairs(pages) do UIMiscUtils.setGraphicColor(self:part("pages/page" .. page, "Image"), page == self.page and chosen_colour or other_colour) end
    local laid, level = self:draw_slots()
    local free = {}
    for _, item in ipairs(bag:getPropListByGridType(pages[self.page])) do
        if of_kind[item.propId] and not laid[item.thisId] then free[#free + 1] = item end
    end
    self.list:HideAllRender()
    if #free > 0 then self.list:CreateRenderList(free, self.plain, -1) end
    self:reveal("none", #free == 0 and not next(laid))
    self:draw_result(level)
end

-- Returns what lies in the slots, and the highest level among it. What the player has no longer is gone from there too.
function Compose:draw_slots()
    local laid, level = {}, 0
    for slot, cell in ipairs(self.cells) do
        local item = self.laid[slot] and bag:getPropVoByTypeAndThisId(pages[self.page], self.laid[slot])
        self:reveal("slots/slot" .. slot, slot <= (self.recipe and self.recipe.count or self.page == 4 and slots or 2))
        if item then
            laid[item.thisId], level = true, math.max(level, item.addLevel)
            local one = item:clone()
            one.composeOn = slot - 1
            one:setNum(1)
            cell:SetData(slot, one, self.laid_options)
        else
            self.laid[slot] = nil
            cell:Clear()
        end
    end
    if not next(self.laid) then self.recipe = nil end
    return laid, level
end

function Compose:draw_result(level)
    local recipe, item = self.recipe, self.made
    if recipe then
        item = one_of(recipe.makes)
        item.addLevel = level
    end
    if item then self.result:SetData(0, item, recipe and self.shown or self.made_options) else self.result:Clear() end
    local name = item and row(item.propId):getNameWithQualityColor(false, item.addLevel > 0 and " +" .. item.addLevel or "", "")
    self:write("name", not item and "Press equal things to lay them in" or recipe and name or "Made: " .. name)
    self:reveal("go", recipe ~= nil)
    self:reveal("coin", recipe ~= nil)
    local own = GameMain.getInstance().m_SelfPlayer.mainData.bindMoney
    self:write("price", recipe and ("<color=#%s>%d</color>"):format(own >= recipe.price and enough or too_few, recipe.price) or "")
end

return Compose
