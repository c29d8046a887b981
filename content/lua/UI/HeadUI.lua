-- The own portrait with level, life and money.

local words = require "UI/words"
local buff_row = require "UI/buffRow"
local HeadUI = require "UI/window" ()

local role_frame, settings_frame = 2, 4

function HeadUI:Init()
    self:press("head", function() self:open_frame(role_frame) end)
    self:press("menu", function()
        require("Data/managers").menuScale:setUIHideShow(true)
        UIManager.getInstance():Show("uiMnue")
    end)
    self:press("settings", function() self:open_frame(settings_frame) end)
    self:press("arena", function() require("Data/managers").arenaManager:open() end)
    self:press("levelBg", function() UIManager.getInstance():Show("WorldLvTip") end)
    self:press("mode", function() require("Data/managers").pkModeManager:next_mode() end)
    self:press("glimra", function() UIManager.getInstance():Show("charge/HallShop") end)
    self:press("club", function() UIManager.getInstance():notifySDKOfGameClickKVB() end)
    self.buffs = buff_row(self, true)
end

function HeadUI:onAddEventListen()
    for _, event in ipairs { "UpdateMainUserData", "UpdateMainUserRoleVo", "MainUserLevelUp", "MainRoleJobChange" } do self:hear(event, self.draw) end
    for _, event in ipairs { "UPDATE_MAINUSER_HP", "UPDATE_MAIN_PROPS" } do self:hear(event, self.draw_life) end
    for _, event in ipairs { "MainUserUpdateMoney", "MainUserUpdateGold" } do self:hear(event, self.draw_money) end
    self:hear("UPDATE_PTVIP", self.draw_member)
    for _, event in ipairs { "KVBButtonVisibleChange", "KVBMsgCountChange" } do self:hear(event, self.draw_club) end
    self:hear("EVENT_PKMODE_CHANGE", self.draw_mode)
    for _, event in ipairs { "UpdateRoleBuff", "ClearRoleBuff" } do self:hear(event, self.draw_buffs) end
end

function HeadUI:Show()
    self:draw()
    self:draw_club()
    self.buffs:draw()
end

function HeadUI:onClose() self.buffs:stop() end

function HeadUI:draw_buffs(own)
    if own then self.buffs:draw() end
end

function HeadUI:draw()
    local me = GameMain.getInstance().m_SelfPlayer
    if not me.mainData then return end
    local role = me:getRoleVo()
    self:write("name", role and words.name(role.name) or "")
    self:write("levelBg/level", me.mainData.level)
    local job = me:getJob()
    if job ~= self.job then
        self.job = job
        self:picture("head", "MainUI/head/headicon" .. job .. ".png")
    end
    self:draw_life()
    self:draw_money()
    self:draw_mode()
    self:draw_member()
end

-- The badge of a member of the game hall, here and over the own head.
function HeadUI:draw_member()
    local me = GameMain.getInstance().m_SelfPlayer
    self:part("glimra", "GlimraInfo"):SetInfo(me.ptVip)
    me:refresPlatVipImg()
end

-- The publisher's floating button, with the number of its messages.
function HeadUI:draw_club()
    local ui = UIManager.getInstance()
    self:reveal("club", ui.showKVBButton)
    self:reveal("club/count", ui.KVBMsgCount > 0)
    self:write("club/count/number", ui.KVBMsgCount)
end

function HeadUI:draw_mode() self:picture("mode", "MainUI/head/mode" .. require("Data/managers").pkModeManager:mode() .. ".png") end

function HeadUI:draw_life()
    local role = GameMain.getInstance().m_SelfPlayer.roleVo
    if not role then return end
    self:part("hp", "Progressbar"):SetPercentage(words.percent(role.hp, role.maxHp))
    self:write("hp/value", words.short(role.hp) .. " / " .. words.short(role.maxHp))
end

function HeadUI:draw_money()
    local data = GameMain.getInstance().m_SelfPlayer.mainData
    if not data then return end
    self:write("gold", words.short(data.gold))
    self:write("money", words.short(data.bindMoney))
end

return HeadUI
