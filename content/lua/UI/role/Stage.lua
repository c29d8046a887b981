-- The own player as a figure that turns. It stays while the pages over it change, and they tell it what to do.

local role = require("Data/managers").roleManager
local Stage = require "UI/window" ()

local size, facing = 200, 180

function Stage:OnShow()
    role.stage = self
    self.figure = self:part("model", "UI3dModelCreater")
    self.figure:setModelScale(size, size, size)
    self.figure:setModelRotation(0, facing, 0)
    self.figure.isNeedSetRoatation = true
    self.figure:SetWingScale(0.75, 0.75, 0.75)
    self:draw()
    for _, event in ipairs { "UpdateMainUserRoleVo", "MainRoleJobChange" } do self:hear(event, self.draw) end
end

function Stage:draw()
    local record = GameMain.getInstance().m_SelfPlayer:getRoleVo()
    if record then self.figure:CreateModel(record) end
end

function Stage:OnDestroy()
    if role.stage == self then role.stage = nil end
end

return Stage
