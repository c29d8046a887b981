-- The own player in numbers. What has grown since the last look stands beside them.

local role = require("Data/managers").roleManager
local words = require "UI/words"
local Attributes = require "UI/window" ()

function Attributes:Init()
    self:press("panel/rename", function() UIManager.getInstance():Show("changeUserNameUI") end)
    for i, row in ipairs(role.attributes) do self:write("panel/rows/row" .. i .. "/name", row[2]) end
end

function Attributes:onAddEventListen()
    for _, event in ipairs { "UpdateMainUserData", "UPDATE_MAIN_PROPS", "UpdateMainUserRoleVo" } do self:hear(event, self.draw) end
    for _, event in ipairs { "UPDATE_MAINUSER_HP", "UPDATE_MAINUSER_ATTACKEXP" } do self:hear(event, self.draw_bars) end
end

function Attributes:OnShow()
    role:show_figure()
    self.before = role:look()
    self:draw()
end

function Attributes:draw()
    local me = GameMain.getInstance().m_SelfPlayer
    local data, record = me.mainData, me:getRoleVo()
    if not data or not record then return end
    self:write("panel/name", words.name(record.name))
    local guild = record.guildname ~= "" and "  ·  " .. words.name(record.guildname) or ""
    self:write("panel/job", "Level " .. data.level .. "  ·  " .. me:GetJobName() .. guild)
    for i, row in ipairs(role.attributes) do
        local value = data[row[1]]
        local gain = value - self.before[row[1]]
        self:write("panel/rows/row" .. i .. "/value", words.short(value))
        self:write("panel/rows/row" .. i .. "/gain", gain > 0 and "+" .. words.short(gain) or "")
    end
    self:draw_bars()
end

function Attributes:draw_bars()
    local me = GameMain.getInstance().m_SelfPlayer
    local data, record = me.mainData, me:getRoleVo()
    if not data or not record then return end
    self:fill("panel/hp", record.hp, record.maxHp)
    self:fill("panel/exp", data.exp, data.nextexp)
    if data.nextexp == 0 then self:write("panel/exp/value", "The highest level") end
end

function Attributes:fill(bar, value, whole)
    self:part(bar, "Progressbar"):SetPercentage(words.percent(value, whole))
    self:write(bar .. "/value", words.short(value) .. " / " .. words.short(whole))
end

return Attributes
