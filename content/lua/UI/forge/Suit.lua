-- Binds weapon, helmet and pauldrons to a suit. Their lowest level decides what all of them give together.

local forge = require "Data/forge/steps"
local bag = require "Data/bag/bag"
local Suit = require "UI/forge/pieces" (forge.raise_suit)

local levels = 3
local kinship, worn = 741, 2
local parts = { { "Weapon", 1 }, { "Helmet", 7 }, { "Pauldrons", 8 } }

local function gains_of(level)
    return DataManager.getInstance():getMutilePropetyNameStr(EquipDataManager.getInstance().equipAddLevelSuitDic[level].rankPropvo, false)
end

function Suit.list_of()
    local parts = {}
    for _, item in ipairs(bag:getPropListByGridType(worn)) do
        if forge.in_suit(item) then parts[#parts + 1] = item end
    end
    return parts
end

function Suit:prepare()
    self.request = SuitEquipUpCmd()
    self:press("panel/go", function()
        self.request:sendSuitEquip(self.item)
        self:sent()
    end)
    for level = 1, levels do self:press("panel/levels/level" .. level, function() self:explain(level) end) end
end

-- The skill of a level, with the pieces that have reached it: "name-has-needs-text" for each.
function Suit:explain(level)
    local tips, there = ToolTipsManager.getInstance(), {}
    for i, part in ipairs(parts) do
        local piece = bag:getPropVo(worn, part[2] - 1)
        there[i] = ("%s-%d-%d-%s,"):format(part[1], level - 1, piece and piece.suitLevel or 0, part[1])
    end
    tips:setClickMousePos(Vector3(Input.PointerPosition.x, Input.PointerPosition.y, 0))
    tips:showSuitActiveToolTips(kinship, table.concat(there), ("Wakes when all three have suit level %d.\n"):format(level),
        forge.bound(level) == forge.suit_size and 1 or 0, 0, 1, level, gains_of(level))
end

function Suit:cost(item) return forge.is_precious(item) and forge.suit_step(item) or nil end

function Suit:lacks(item) return not forge.is_precious(item) and "Only purple and golden pieces join a suit" or nil end

function Suit:show(item)
    self:write("panel/level", "Suit level " .. item.suitLevel)
    for level = 1, levels do
        local there = forge.bound(level)
        local active = there == forge.suit_size
        self:write("panel/levels/level" .. level .. "/name", ("Level %d   %d/%d"):format(level, there, forge.suit_size))
        self:write("panel/levels/level" .. level .. "/value", ("<color=#%s>%s</color>"):format(active and "7BE07A" or "8A93A4", gains_of(level)))
    end
end

return Suit
