-- The mounts that one may ride, and the colours that they can be dyed in. The figure beside the page shows the one looked at. Below them stands what
-- mounts, pets and ships wear, and the runes and souls that one carries in oneself.

local managers = require("Data/managers")
local mounts = managers.mountManager
local Mounts = require "UI/window" ()

local colours = 4
local places = 2
local owners = { "Horse", "Pet", "FightPet", "Warship", "Rune", "Soul" }
-- The windows in which their gear is forged, with what they want to know
local forges = { Horse = { "newPet/NormalEquipForge", 1 }, Pet = { "newPet/NormalEquipForge", 2 }, FightPet = { "FightPets/FightPetEquipForge", 0 }, Warship = { "Warship/WarshipEquipForge", 0 } }
local pages = { Horse = 1, Pet = 2, FightPet = 3, Warship = 5 }
local chosen_colour, other_colour = Color(0.31, 0.54, 0.68, 1), Color(0.17, 0.23, 0.35, 1)

local function ridden() return GameMain.getInstance().m_SelfPlayer:getRoleVo().sculpt.dwHorseId end

function Mounts:Init()
    local first = self:node("panel/mounts/mount1")
    for i = 2, #mounts:all() do Objects.Clone(first, first.Transform.Parent).Name = "mount" .. i end
    for i, mount in ipairs(mounts:all()) do
        self:write("panel/mounts/mount" .. i .. "/Text", mount.rank.nick)
        self:press("panel/mounts/mount" .. i, function() self:look(mount, 1) end)
    end
    for i = 1, colours do self:press("panel/dyes/dye" .. i, function() self:look(self.mount, i) end) end
    self:press("panel/ride", function()
        if ridden() == self.id then return mounts:leave() end
        mounts:choose(self.id)
        local here = GameMain.getInstance().m_SelfPlayer:canRideOrDownHorse()
        local name = mounts:row(self.id).nameStr
        UIManager.getInstance():ShowHintMsg(here and "You ride the " .. name or "The " .. name .. " waits until you can ride", "7BE07AFF")
    end)
    for _, owner in ipairs(owners) do self:press("panel/owners/" .. owner, function() self:dress(owner) end) end
    self:press("panel/forge", function() UIManager.getInstance():Show(table.unpack(forges[self.owner])) end)
    self:press("panel/compose", function() UIManager.getInstance():Show("compose/ComposeUI", pages[self.owner]) end)
    self.owner = owners[1]
    self.options = ItemRenderParam.CreateDefealtItemRenderParam(self.behaviour, true, self:node("panel/gear"), true)
    self.options.CanOperate = true
end

function Mounts:onAddEventListen()
    self:hear("EVENT_HORSE_STATE", self.mark)
    for _, gear in pairs(managers.luaPropManager.gear) do
        for _, event in ipairs(gear.events) do self:hear(event, self.fill) end
    end
end

function Mounts:dress(owner)
    self.owner = owner
    self:fill()
end

-- What the mount, the pet or the ship wears, and beside it what it could wear.
function Mounts:fill()
    local bag = managers.luaPropManager
    local gear = bag.gear[self.owner]
    for _, owner in ipairs(owners) do
        UIMiscUtils.setGraphicColor(self:part("panel/owners/" .. owner, "Image"), owner == self.owner and chosen_colour or other_colour)
    end
    local lacks = false
    for place = 1, places do
        local cell, item = self:part("panel/gear/worn" .. place, "UIItemRender"), bag:getPropVo(gear.worn, place - 1)
        if item then cell:SetData(place, item, self.options) else cell:Clear() end
        local fits = place <= (gear.places or 1)
        self:reveal("panel/gear/worn" .. place, fits)
        lacks = lacks or fits and not item
    end
    for _, button in ipairs { "forge", "compose" } do self:reveal("panel/" .. button, not gear.inner) end
    local carried = bag:getPropListByGridType(gear.carried)
    self:part("panel/gear/bag/Viewport/Content", "RenderListCreater"):CreateRenderList(carried, self.options, -1)
    self:reveal("panel/gear/none", lacks and #carried == 0)
end

function Mounts:OnShow()
    self:fill()
    local on = ridden()
    for _, mount in ipairs(mounts:all()) do
        for colour, id in ipairs(mount.models) do
            if id == on then return self:look(mount, colour) end
        end
    end
    self:look(mounts:all()[1], 1)
end

-- The one looked at stands out, and the button says what a press does.
function Mounts:mark()
    if not self.mount then return end
    for i, mount in ipairs(mounts:all()) do
        UIMiscUtils.setGraphicColor(self:part("panel/mounts/mount" .. i, "Image"), mount == self.mount and chosen_colour or other_colour)
    end
    self:write("panel/ride/Text", ridden() == self.id and "Get off" or "Ride it")
end

function Mounts:look(mount, colour)
    self.mount, self.id = mount, mount.models[colour]
    self:reveal("panel/dyes", #mount.models > 1)
    for i, dye in ipairs(mount.colours) do UIMiscUtils.setGraphicColor(self:part("panel/dyes/dye" .. i, "Image"), dye) end
    local row = mounts:row(self.id)
    self:write("panel/name", row.nameStr)
    self:write("panel/rank", mount.rank.name .. ", " .. mount.rank.starNum .. " stars")
    managers.roleManager.stage:show_mount(row)
    self:mark()
end

function Mounts:OnHide()
    local stage = managers.roleManager.stage
    if stage then stage:show_mount(nil) end
end

return Mounts
