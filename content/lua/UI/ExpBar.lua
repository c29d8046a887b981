-- The own experience along the lower edge. A new level fills the bar first and begins it anew.

local words = require "UI/words"
local ExpBar = require "UI/window" ()

function ExpBar:onAddEventListen()
    for _, event in ipairs { "UPDATE_MAINUSER_ATTACKEXP", "UpdateMainUserData", "MainUserLevelUp" } do self:hear(event, self.draw) end
end

function ExpBar:Show()
    self.whole, self.percent = nil, nil
    self:draw()
end

function ExpBar:draw()
    local data = GameMain.getInstance().m_SelfPlayer.mainData
    if not data then return end
    local percent, whole = words.percent(data.exp, data.nextexp) // 1, data.nextexp
    if percent == self.percent and whole == self.whole then return end
    self.transform.Owner:GetComponent("UIAniProgressBar"):SetPercentage(percent, self.whole ~= nil and whole ~= self.whole)
    self.percent, self.whole = percent, whole
    self:write("value", string.format("%d%%", percent))
end

return ExpBar
