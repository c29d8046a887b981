local settings = require("Data/managers").settingManager
local Players = require "UI/window" ()

local switches = { "players", "titles", "pets", "monsters" }

function Players:Init()
    self:slide("panel/most/slider", function(_, value)
        settings:set("playerNum", math.floor(value))
        self:write("panel/most/number", math.floor(value))
    end)
    for _, what in ipairs(switches) do
        self:switch("panel/" .. what, function(_, on) settings:hide(what, on) end)
    end
end

function Players:OnShow()
    local most = settings:get("playerNum")
    self:part("panel/most/slider", "Slider"):SetQuietly(most)
    self:write("panel/most/number", most)
    for _, what in ipairs(switches) do self:part("panel/" .. what, "Toggle"):SetQuietly(settings:hides(what)) end
end

return Players
