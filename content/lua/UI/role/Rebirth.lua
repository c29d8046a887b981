local Rebirth = require "UI/window" ()

function Rebirth:OnShow()
    local me = GameMain.getInstance().m_SelfPlayer
    self:write("panel/times", "Reborn " .. me:getReincarnateLevel() .. " times")
    self:write("panel/job", me:GetJobName())
end

return Rebirth
