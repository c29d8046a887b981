local words = require "UI/words"
local Account = require "UI/window" ()

function Account:Init()
    if AppConst.isPzGame() then self:write("panel/about", "At the login you choose another role or server") end
    self:press("panel/login", function() MessageEventsMgr.getInstance():ReturnToLoginSafe() end)
end

function Account:OnShow()
    local role = GameMain.getInstance().m_SelfPlayer.roleVo
    self:write("panel/role", role and words.name(role.name) .. " in " .. (AppConst.servername or "") or "")
end

return Account
