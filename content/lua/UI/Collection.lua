-- Something that a task asks for grows here: a press gathers it. The server says when that begins and when it has ended.

local seconds = 3
local me = function() return GameMain.getInstance().m_SelfPlayer end
local Collection = require "UI/window" ()

function Collection:Init() self:press("gather", self.begin) end

function Collection:onAddEventListen() self:hear("GATHER_STATE", self.told) end

function Collection:Show(found)
    if not found then return self:close() end
    -- The place is taken.
    UIManager.getInstance():SetAutoMarkActive(false)
    self.thing = found.npcVo
    SceneCollectionCom.currColloectNpcID = self.thing.tempID
    local kind = GameTblManager.getInstance():getNpcBaseCfgData(self.thing.baseId)
    self:write("name", kind and kind.name or "")
    self:draw(me():isGathering())
    if found.autoCollection then self:begin() end
end

function Collection:onUpdate(found) self:Show(found) end

function Collection:begin() me():StartCollect(self.thing.tempID) end

-- Whoever has left the place while he gathered is done with it.
function Collection:told(gathers)
    if gathers or SceneCollectionCom.isTriggerEnter then return self:draw(gathers) end
    SceneCollectionCom.currColloectNpcID = 0
    self:close()
end

function Collection:draw(gathers)
    self:reveal("gather", not gathers)
    self:reveal("bar", gathers)
    Frames.remove(self.tick, self)
    self.since = GameTime.Now
    if gathers then Frames.add(self.tick, self) end
end

function Collection:tick()
    self:part("bar", "Progressbar"):SetPercentage(math.min(100, (GameTime.Now - self.since) * 100 / seconds))
end

function Collection:onClose()
    Frames.remove(self.tick, self)
    UIManager.getInstance():SetAutoMarkActive(true)
end

return Collection
