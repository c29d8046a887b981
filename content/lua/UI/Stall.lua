-- What somebody on the street sells. Whoever walks away closes it.

local Stall, sold_by = require "UI/shop" "silver"

local reach = 3

function Stall.goods(npc) return sold_by(npc, "silver") end

local show = Stall.Show

function Stall:Show(npc)
    local row = npc and GameTblManager.getInstance():getNpcBaseCfgData(npc)
    self:write("title", row and row.name or "")
    self.came_to = GameMain.getInstance().m_SelfPlayer:getPos()
    show(self, npc)
    Frames.remove(self.stay, self)
    Frames.add(self.stay, self)
end

Stall.onUpdate = Stall.Show

function Stall:stay()
    local now = GameMain.getInstance().m_SelfPlayer:getPos()
    if math.abs(now.X - self.came_to.X) + math.abs(now.Z - self.came_to.Z) > reach then self:close() end
end

local close = Stall.onClose

function Stall:onClose()
    close(self)
    Frames.remove(self.stay, self)
end

function Stall:OnDestroy() Frames.remove(self.stay, self) end

return Stall
