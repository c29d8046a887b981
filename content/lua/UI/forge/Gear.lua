-- The forge for what mounts, pets and ships wear. It works as that for the player's own pieces does, on those of one owner, worn or carried.

local bag = require "Data/bag/bag"
local Gear = require "UI/window" ()
for name, value in pairs(require "UI/forge/Enhance") do Gear[name] = value end

local prepare, listen = Gear.prepare, Gear.onAddEventListen
local of_type = { "Horse", "Pet" }
local of_window = { ["FightPets/FightPetEquipForge"] = "FightPet", ["Warship/WarshipEquipForge"] = "Warship" }
local titles = { Horse = "Forge: mount", Pet = "Forge: pet", FightPet = "Forge: fighting pet", Warship = "Forge: ship" }

function Gear:prepare()
    prepare(self)
    self:press("CloseButton", self.close)
end

function Gear:onAddEventListen()
    listen(self)
    for _, gear in pairs(bag.gear) do
        for _, event in ipairs(gear.events) do self:hear(event, self.draw) end
    end
end

-- Mounts and pets share a window, which is told whose gear it is; that of ships is told the piece. Others that are opened for a piece begin with it.
function Gear:Show(data)
    self.owner = of_window[self.behaviour.uiName] or of_type[data] or of_type[1]
    local piece = NormalEquipToolTips.TakePieceToForge()
    if self.owner == "Warship" then self.chosen = data elseif piece ~= 0 then self.chosen = piece end
    self:write("title", titles[self.owner])
    self:draw()
end

Gear.onUpdate = Gear.Show

function Gear:list_of()
    local gear, pieces = bag.gear[self.owner], {}
    for _, grid in ipairs { gear.worn, gear.carried } do
        for _, piece in ipairs(bag:getPropListByGridType(grid)) do pieces[#pieces + 1] = piece end
    end
    return pieces
end

return Gear
