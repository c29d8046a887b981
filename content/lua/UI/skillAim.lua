-- Aims skills that go to a point where the player drags them. An arrow on the ground shows the way.

local aim = {}

-- So near the button a drag is only an unsteady click.
local unsteady = 30
local at_point = 3

local function me() return GameMain.getInstance().m_SelfPlayer end

function aim:goes_to_point(row) return row.targetSelectMode == at_point end

local function point(row, yaw)
    local from, reach = me():getPos(), row.attackGridDistance
    return Vector3(from.x + math.sin(yaw) * reach, from.y, from.z + math.cos(yaw) * reach)
end

-- Up on the screen is away from the camera.
function aim:drag(row, from, to)
    local x, y = to.x - from.x, to.y - from.y
    local camera = CameraManager.getInstance():GetTransformForPos()
    if not camera or x * x + y * y < unsteady * unsteady then return self:stop() end
    local yaw = math.rad(camera.Euler.y) + math.atan(x, y)
    SkillManager.getInstance():setSkillTargetPos(point(row, yaw))
    self.aims = true
    self.arrow = self.arrow or AssetGameObjectProxy.Create()
    if not self.arrow:getInstObj() then self.arrow:LoadRes("Prefab/SkillAim", GameAssetType.GameAsset_Prefab) end
    local shown = self.arrow:getInstObj()
    if not shown then return end
    shown.Active = true
    shown:GetComponent("SkillAim"):point(me():getPos(), math.deg(yaw), row.attackGridDistance)
end

-- Whether the player was aiming.
function aim:stop()
    local shown, aimed = self.arrow and self.arrow:getInstObj(), self.aims
    if shown then shown.Active = false end
    self.aims = false
    return aimed
end

return aim
