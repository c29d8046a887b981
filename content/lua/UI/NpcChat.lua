-- Somebody calls out when a task has begun or ended: his head and a line, for a moment. The number is the third part of a sound in config/tasks.xml.

local NpcChat = require "UI/window" ()

local shown_for = 6
local ida, jonas = 1005, 1006
local lines = {
    { ida, "Beside the paths! You will know them by the smell." },
    { jonas, "Keep moving down there, and mind his horns!" },
    { jonas, "He is down! I saw it all. Mara has to hear of this." },
}

function NpcChat:Show(number)
    local line = lines[tonumber(number or 1)] or lines[1]
    local who = GameTblManager.getInstance():getNpcBaseCfgData(line[1])
    self:write("name", who.name)
    self:write("text", line[2])
    self:picture("head", "npc/" .. who.headId .. "_head.png")
    self.ends = GameTime.Now + shown_for
    Frames.remove(self.wait, self)
    Frames.add(self.wait, self)
    self:wait()
end

function NpcChat:onUpdate(number) self:Show(number) end

-- Nobody calls out in the middle of a talk.
function NpcChat:wait()
    local talks = UIManager.getInstance():IsShow("VisitNpc")
    self.transform.LocalScale = talks and Vector3(0, 0, 0) or Vector3(1, 1, 1)
    if talks then self.ends = GameTime.Now + shown_for end
    if GameTime.Now > self.ends then self:close() end
end

function NpcChat:onClose() Frames.remove(self.wait, self) end

return NpcChat
