local settings = require("Data/managers").settingManager
local Sound = require "UI/window" ()

local volumes = { music = "yinyueValue", effects = "yinxiaoValue" }

function Sound:Init()
    for row, setting in pairs(volumes) do
        self:slide("panel/" .. row .. "/slider", function(_, value)
            settings:set(setting, math.floor(value))
            self:draw()
        end)
    end
    self:switch("panel/silent", function(_, on) settings:hide("sound", on) end)
end

function Sound:OnShow() self:draw() end

function Sound:draw()
    for row, setting in pairs(volumes) do
        local value = settings:get(setting)
        self:part("panel/" .. row .. "/slider", "Slider"):SetQuietly(value)
        self:write("panel/" .. row .. "/number", value)
    end
    self:part("panel/silent", "Toggle"):SetQuietly(settings:hides("sound"))
end

return Sound
