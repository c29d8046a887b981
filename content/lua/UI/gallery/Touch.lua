-- What fingers do, and two small things beside it.

local Touch = require "UI/window" ()

local pressed, released, dragged = 2, 3, 6
local things = { 1001, 1041, 1042 }

function Touch:Init()
    local stick = self:part("panel/aim/stick", "SkillJoystick")
    stick.onJoystickDownEvent = function(to) self:aim(to) end
    stick.onJoystickMoveEvent = function(to) self:aim(to) end
    stick.onJoystickUpEvent = function() self:write("panel/aim/about", "Let go") end

    local area = self:part("panel/free/area", "LeftFreeCtrl")
    for kind, word in pairs { [pressed] = "Pressed", [released] = "Released", [dragged] = "Dragged" } do
        area:Add(kind, function() self:write("panel/free/area/about", word) end)
    end

    self:switch("panel/colour/on", function(_, on)
        self:part("panel/colour/picture", "Image").Material = on and self:part("panel/colour/picture", "RadialBasic")._Material or nil
    end)
end

function Touch:OnShow()
    self:write("panel/aim/about", "Pull the thumb")
    self:write("panel/free/area/about", "Press and drag here")
    local options = ItemRenderParam.CreateDefealtItemRenderParam(self.behaviour, true, nil, true)
    for index, kind in ipairs(things) do
        local item = PropVo()
        item.propId = kind
        item:setNum(1)
        self:part("panel/runes/cell" .. index - 1, "RunePropItemRender"):SetData(index, item, options)
    end
end

-- The rim is at length 1.
function Touch:aim(to)
    self:node("panel/aim/arrow").Transform.LocalEuler = Vector3(0, 0, math.deg(math.atan(to.y, to.x)))
    self:write("panel/aim/about", "Strength " .. math.floor(math.sqrt(to.x * to.x + to.y * to.y) * 100 + 0.5) .. " %")
end

return Touch
