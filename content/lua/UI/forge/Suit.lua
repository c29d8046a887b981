-- Binds weapon, helmet and pauldrons to a suit. Their lowest level decides what all of them give together.

local forge = require "Data/forge/steps"
local Suit = require "UI/forge/pieces" (forge.raise_suit)

local levels = 3

function Suit:prepare()
    self.request = SuitEquipUpCmd()
    self:press("panel/go", function() self.request:sendSuitEquip(self.item) end)
end

function Suit:cost(item) return forge.base(item).qualityLv >= 4 and forge.suit_step(item) or nil end

function Suit:show(item)
    self:write("panel/level", "Suit level " .. item.suitLevel)
    local suits = EquipDataManager.getInstance().equipAddLevelSuitDic
    for level = 1, levels do
        local there = forge.bound(level)
        local active = there == forge.suit_size
        local gains = DataManager.getInstance():getMutilePropetyNameStr(suits[level].rankPropvo, false)
        self:write("panel/levels/level" .. level .. "/name", ("Level %d   %d/%d"):format(level, there, forge.suit_size))
        self:write("panel/levels/level" .. level .. "/value", ("<color=#%s>%s</color>"):format(active and "7BE07A" or "8A93A4", gains))
    end
end

return Suit
