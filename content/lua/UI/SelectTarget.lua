-- The player whom one has selected. Monsters carry their life over their heads, bosses have a window of their own.

local words = require "UI/words"
local buff_row = require "UI/buffRow"
local menus = require("Data/managers").luaPopMenuManager
local SelectTarget = require "UI/window" ()

function SelectTarget:Init()
    self:press("CloseButton", function()
        World.getInstance():clearSelectAvatar()
        self:close()
    end)
    self:press("head", function()
        local target = World.getInstance().curSelAvatar
        local record = target and target:getElementBaseVo()
        if record then menus:at_player(record.name, record.tempID) end
    end)
    self.buffs = buff_row(self, false)
end

function SelectTarget:onAddEventListen()
    self:hear("UpdateSelectTarget", self.draw)
    self:hear("updateRoleHp", self.draw)
    for _, event in ipairs { "UpdateRoleBuff", "ClearRoleBuff" } do self:hear(event, self.draw_buffs) end
end

function SelectTarget:Show()
    self:draw()
    self.buffs:draw()
end

function SelectTarget:onClose() self.buffs:stop() end

function SelectTarget:draw_buffs(own)
    if not own then self.buffs:draw() end
end
function SelectTarget:onUpdate() self:draw() end

function SelectTarget:draw()
    local target = World.getInstance().curSelAvatar
    local record = target and not target:isSceneMonster() and target:getElementBaseVo()
    if not record then return self:close() end
    self:write("name", target:getName())
    self:write("level", record.level > 0 and "Lv " .. record.level or "")
    -- A statue has no life, but a guild that is proud of it.
    local statue = record.level == 0 and record.titleID > 0
    self:reveal("hp", not statue)
    self:write("guild", statue and words.name(record.guildname) or "")
    self:picture("head", "MainUI/head/headicon" .. target:getJob() .. ".png")
    self:part("glimra", "GlimraInfo"):SetInfo(record.ptVip)
    local life = words.percent(record.hp, record.maxHp)
    self:part("hp", "Progressbar"):SetPercentage(life)
    self:write("hp/value", string.format("%d%%", math.ceil(life)))
end

return SelectTarget
