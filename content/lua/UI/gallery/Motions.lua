-- How parts of a window come, go and stay lively.

local Motions = require "UI/window" ()

local living = { "pulse", "bob", "spin" }
local sections = { "slide", "row", "open", "fade", "alive", "figure" }
local size, facing = 52, 180

function Motions:Init()
    for index, name in ipairs(sections) do self:part("panel/" .. name, "SimpleAttrMoveCom"):play(index) end
    self:press("panel/slide/move", function()
        local drawer = self:part("panel/slide/view/drawer", "UIAnchorsPosAni")
        drawer:PlayAni(not self.slid_in, self, "slid", not self.slid_in)
    end)
    self:press("panel/row/move", function() self:part("panel/row/view/things", "ChildInOutEffectCom"):playEffect(not self.row_out) end)
    self:press("panel/open/again", function()
        self:part("panel/open/banner", "UIStretchingCom"):playAnimation()
        self:part("panel/open/line", "UILineAnimCom"):rePlayAni()
    end)
    self:press("panel/fade/move", function()
        local from = self.faded and 0 or 1
        self:part("panel/fade/group", "CanvasGroupAlphaAniCom"):starGlidexTo(from, 1 - from, 1, self, "fades", "has_faded", not self.faded)
    end)
    for _, name in ipairs(living) do
        local effect, plays = self:part("panel/alive/" .. name, "UISimpleEffectCom"), true
        effect:starPlay(true)
        self:press("panel/alive/" .. name, function()
            plays = not plays
            effect:starPlay(plays)
        end)
    end
    self.figure = self:part("panel/figure/model", "UI3dModelCreater")
    self.figure:setModelScale(size, size, size)
    self.figure:setModelRotation(0, facing, 0)
    self.figure.isNeedSetRoatation = true
    self:part("panel/figure/model", "UIWarshipRotationCom").isStart = true
    self:press("panel/figure/away", function()
        local body = self.figure:getTransformForPos()
        if body then body.Euler = Vector3(0, 20, 0) end
    end)
end

function Motions:onAddEventListen() self:hear("GALLERY_ROW", self.row_moved) end

function Motions:OnShow()
    self:slid(true)
    self:row_moved(false)
    self:has_faded(false)
    local record = GameMain.getInstance().m_SelfPlayer:getRoleVo()
    if record then self.figure:CreateModel(record) end
end

function Motions:slid(shown)
    self.slid_in = shown
    self:write("panel/slide/move/Text", shown and "Close it" or "Open it")
end

function Motions:row_moved(out)
    self.row_out = out
    self:write("panel/row/move/Text", out and "Put them back" or "Take them away")
end

function Motions:fades() self:write("panel/fade/move/Text", "…") end

function Motions:has_faded(faded)
    self.faded = faded
    self:write("panel/fade/move/Text", faded and "Fade in" or "Fade out")
end

return Motions
