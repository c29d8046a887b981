local settings = require("Data/managers").settingManager
local Picture = require "UI/window" ()

local levels = {
    { "Beautiful", "Everything to the horizon, with shadows" },
    { "Balanced", "For most computers" },
    { "Fast", "Small picture, short view, no shadows" },
}
local switches = { still = "shaking", plain = "skills" }

local function row(level) return "panel/quality/level" .. level end

function Picture:Init()
    for level, about in ipairs(levels) do
        self:write(row(level) .. "/name", about[1])
        self:write(row(level) .. "/about", about[2])
        self:switch(row(level), function(_, on)
            if on then settings:set("frameQuialy", level) end
        end)
    end
    for name, what in pairs(switches) do
        self:switch("panel/" .. name, function(_, on) settings:hide(what, on) end)
    end
end

function Picture:OnShow()
    local chosen = self:part(row(settings:get("frameQuialy")), "Toggle")
    if chosen then chosen:SetQuietly(true) end
    for name, what in pairs(switches) do self:part("panel/" .. name, "Toggle"):SetQuietly(settings:hides(what)) end
end

return Picture
