local rebirth = require("Data/managers").luaReincarnateManager

local Rebirth = require "UI/window" ()

local so_far = { [0] = "You haven't been reborn yet", "Reborn once", "Reborn twice", "Reborn three times" }

function Rebirth:OnShow()
    local me, level = GameMain.getInstance().m_SelfPlayer, rebirth:next_level()
    self:write("panel/times", so_far[me:getReincarnateLevel()])
    self:write("panel/job", me:GetJobName())
    self:write("panel/way", not level and "That was the last time" or rebirth:is_ready() and "The flame at the top of the screen begins your next life"
        or "You can be reborn from level " .. level .. " on")
end

return Rebirth
