-- Particles, animated objects and small helpers.

local Effects = require "UI/window" ()

function Effects:Init()
    self:press("panel/sparks/playOnce", function() self:play("once") end)
    self:press("panel/sparks/playOften", function() self:play("often") end)
    self:press("panel/stamp/play", function()
        UIAnimationManager.getInstance():LoadAnimation(self:node("panel/stamp/place").Transform, "stamp", Vector3(0, 0, 0), Vector3(1, 1, 1), true, "stamp")
    end)
    for i = 0, 1 do self:part("panel/things/new" .. i, "UISimpleEffectCom"):starPlay(true) end
    self:press("panel/things/marks", function() self:mark(not self.marked) end)
    self:press("panel/menu/open", function()
        self:part("panel/menu/place", "UIinstantiateCom"):getInstantiateTransForm().Owner.Active = true
    end)
    self:press("panel/dark/push", function()
        local lamp = self:part("panel/dark/lamp", "Animator")
        lamp.Enabled = true
        UIMiscUtils.playerAni(lamp.Transform, "swing")
    end)
    self:press("panel/dark/out", function() self:reveal("cover", true) end)
end

function Effects:OnShow() self:mark(true) end

function Effects:play(name) self:part("panel/sparks/" .. name, "ParticleEffectCom"):Play() end

function Effects:mark(marked)
    self.marked = marked
    self:part("panel/things", "AssignGameActiveSetCom"):setActive(marked)
    self:write("panel/things/marks/Text", marked and "I have seen them" or "Mark them")
end

return Effects
