local words = require "UI/words"
local Account = require "UI/window" ()

function Account:Init()
    self:press("panel/login", function() MessageEventsMgr.getInstance():ReturnToLoginSafe() end)
end

function Account:OnShow()
    local role = GameMain.getInstance().m_SelfPlayer.roleVo
    self:write("panel/role", role and words.name(role.name) .. " in " .. (AppConst.servername or "") or "")
end

return Account
