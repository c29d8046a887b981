-- What answers to taps and drags, and a list that compares two records.

local Hands = require "UI/window" ()

local letters = {
    { from = "Mara", text = "The bread is ready. Come before noon!" },
    { from = "Tomas", text = "The cellar is quiet. Thank you." },
    { from = "the Skipper", text = "We leave with the evening tide." },
}

local function worth(damage, defence, life)
    local record = GameBasePropertyVo()
    record.damage, record.defence, record.mxhp = damage, defence, life
    return record
end

-- What each sword has, and what the next one adds.
local swords = { { worth(120, 20, 400), worth(35, 10, 0) }, { worth(155, 30, 400), worth(55, 15, 250) } }

function Hands:Init()
    self:press("panel/burst/tap", function()
        self.taps = self.taps + 1
        self:part("panel/burst", "SynActionCom"):synAction(self, "tell")
    end)
    for _, name in ipairs { "gear", "star", "gem" } do self:turn(name) end
    for index, letter in ipairs(letters) do
        local path = "panel/letters/letter" .. index - 1
        self:write(path .. "/from", "From " .. letter.from)
        self:switch(path, function(_, on) if on then self:write("panel/letters/text", letter.text) end end)
    end
    self.gains = UIAttrGroupNew(self:node("panel/gains/line").Transform, -4, "", 0, 1)
    self:press("panel/gains/better", function() self:compare(self.sword % #swords + 1) end)
end

function Hands:OnShow()
    self.taps = 0
    self:write("panel/burst/told", "Counted when you pause")
    self:write("panel/turn/held", "")
    self:part("panel/letters/letter0", "Toggle").On = true
    self:compare(1)
end

function Hands:tell()
    self:write("panel/burst/told", self.taps == 1 and "One tap" or self.taps .. " taps at once")
    self.taps = 0
end

-- The picture itself knows what it is called.
function Hands:turn(name)
    local path = "panel/turn/" .. name
    local picture, listener = self:part(path, "Image_Data"), DragEventListener.Get(self:node(path))
    picture.data = "The " .. name
    listener.downHandler = function() self:write("panel/turn/held", picture.data) end
    listener.dragHandler = function(at, held) held.Transform.LocalEuler = Vector3(0, 0, -at.x) end
    listener.upHandler = function() self:write("panel/turn/held", "") end
end

function Hands:compare(sword)
    self.sword = sword
    self.gains:setData(swords[sword][1], swords[sword][2], false)
end

return Hands
