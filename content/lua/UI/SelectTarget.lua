-- The player whom one has selected. Monsters carry their life over their heads, bosses have a window of their own.

local words = require "UI/words"
local menus = require("Data/managers").luaPopMenuManager
local SelectTarget = require "UI/window" ()

function SelectTarget:Init()
    self:press("CloseButton", function()
        World.getInstance():clearSelectAvatar()
        self:close()
    end)
    self:press("head", function()
        local target = World.getInstance().curSelAvatar
        if target then menus:at_player(target:getName(), target:getElementBaseVo().tempID) end
    end)
end

function SelectTarget:onAddEventListen()
    self:hear("UpdateSelectTarget", self.draw)
    self:hear("updateRoleHp", self.draw)
end

function SelectTarget:Show() self:draw() end
function SelectTarget:onUpdate() self:draw() end

function SelectTarget:draw()
    local target = World.getInstance().curSelAvatar
    local record = target and not target:isSceneMonster() and target:getElementBaseVo()
    if not record then return self:close() end
    self:write("name", words.name(target:getName()))
    self:write("level", "Lv " .. record.level)
    self:picture("head", "MainUI/head/headicon" .. target:getJob() .. ".png")
    local life = words.percent(record.hp, record.maxHp)
    self:part("hp", "Progressbar"):SetPercentage(life)
    self:write("hp/value", string.format("%d%%", math.ceil(life)))
end

return SelectTarget
