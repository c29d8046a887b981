-- The own player as a figure that turns. It stays while the pages over it change, and they tell it what to do.

local role = require("Data/managers").roleManager
local Stage = require "UI/window" ()

local size, facing = 200, 180

function Stage:OnShow()
    role.stage = self
    self.figure = self:part("model", "UI3dModelCreater")
    self.figure:SetWingScale(0.75, 0.75, 0.75)
    self:draw()
    for _, event in ipairs { "UpdateMainUserRoleVo", "MainRoleJobChange" } do self:hear(event, self.draw) end
end

-- In place of the player, until there is none to show.
function Stage:show_mount(row)
    self.mount = row
    self:draw()
end

function Stage:draw()
    if self.mount then return self.figure:CreateHorseModel(self.mount) end
    self.figure:setModelScale(size, size, size)
    self.figure:setModelRotation(0, facing, 0)
    self.figure.isNeedSetRoatation = true
    local record = GameMain.getInstance().m_SelfPlayer:getRoleVo()
    if record then self.figure:CreateModel(record) end
end

function Stage:OnDestroy()
    if role.stage == self then role.stage = nil end
end

return Stage
