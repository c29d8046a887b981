-- What the own player carries and how it moves, shown by the figure beside the page.

local role = require("Data/managers").roleManager
local Looks = require "UI/window" ()

local right_hand, wings = 1, 2
local turning_speed = 40
local moves = { { "Greet", "roleDisplay_ui" }, { "Be cool", "cool" }, { "Dance", "dance" }, { "Strike", "attack1" }, { "Cast", "cast" }, { "Stand", "ui_idle" } }
-- A dance is a skill that is cast again and again, so that everybody sees it. A step ends it.
local first_dance, seconds = 820, 4.8

local function figure() return role.stage.figure end
local function carried() return GameMain.getInstance().m_SelfPlayer:getRoleVo().sculpt end

function Looks:Init()
    self:switch("panel/weapon", function(_, on) figure():attachElement(right_hand, on and carried().handId or 0) end)
    self:switch("panel/wings", function(_, on) figure():attachElement(wings, on and carried().dwBattleFlagEffect or 0) end)
    self:switch("panel/turning", function(_, on) figure():startRotate(on, turning_speed) end)
    for i, move in ipairs(moves) do
        self:write("panel/buttons/move" .. i .. "/Text", move[1])
        self:press("panel/buttons/move" .. i, function() figure():PlayAnimation(move[2]) end)
    end
    for dance = 1, 2 do
        self:press("panel/dance" .. dance, function()
            UIManager.getInstance():HideMainFrame()
            GameMain.getInstance().m_SelfPlayer:playDance(dance, first_dance + dance, seconds)
        end)
    end
end

function Looks:OnShow()
    self:reveal("panel/wings", carried().dwBattleFlagEffect ~= 0)
    role:show_figure()
end

-- Elsewhere the figure stands as the player is.
function Looks:OnHide()
    for _, name in ipairs { "weapon", "wings" } do self:part("panel/" .. name, "Toggle").On = true end
    self:part("panel/turning", "Toggle").On = false
end

return Looks
