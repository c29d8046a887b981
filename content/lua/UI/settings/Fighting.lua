local managers = require "Data/managers"
local settings, drops = managers.settingManager, managers.sceneMapDropManager
local Fighting = require "UI/window" ()

local switches = { stay = "autoAttackRangType", melt = "autoRonglian", rage = "autoShiShen", suit = "autoSuitSkill", hidden = "autoHidden" }

function Fighting:Init()
    for name, setting in pairs(switches) do
        self:switch("panel/" .. name, function(_, on) settings:set(setting, on and 1 or 0) end)
    end
    for kind, name in ipairs(drops.kinds) do
        self:write("panel/kind" .. kind .. "/Text", name)
        self:switch("panel/kind" .. kind, function(_, on) settings:collect(kind, on) end)
    end
end

function Fighting:OnShow()
    for name, setting in pairs(switches) do self:part("panel/" .. name, "Toggle"):SetQuietly(settings:get(setting) == 1) end
    for kind in ipairs(drops.kinds) do self:part("panel/kind" .. kind, "Toggle"):SetQuietly(settings:collects(kind)) end
end

return Fighting
