-- Three gems of a level become one of the next. Each kind opens to show its levels.

local forge = require "Data/forge/steps"
local bag = require "Data/bag/bag"
local GemUpgrade = require "UI/window" ()

local kinds, levels, together = { 120100, 120200 }, 4, 3
local enough, too_few = "7BE07AFF", "FF6A5AFF"

function GemUpgrade:Init()
    self:press("CloseButton", self.close)
    self.list = self:part("kinds", "GemList")
    self.cells = {}
    for k in ipairs(kinds) do
        self:press(("kinds/kind%d/Top"):format(k), function()
            self.open = self.open ~= k and k or nil
            self:draw()
        end)
        for level = 1, levels do
            local path = ("kinds/kind%d/Bottom/level%d"):format(k, level)
            self.cells[path] = self:part(path .. "/cell", "UIItemPrefabCom"):getItemRender()
            self:press(path .. "/join", function() self:join(kinds[k] + level, path .. "/join") end)
        end
    end
    self.shown = ItemRenderParam.CreateDefealtItemRenderParam(self.behaviour, true)
end

function GemUpgrade:onAddEventListen()
    self:hear("UpdatePropNum", self.draw)
    self:hear("DeleteProp", self.draw)
    self:hear("EquipOperateEvent", function(_, answer)
        if answer.kind == forge.join_gems and answer.status ~= 0 then self:part("effect", "ParticleEffectCom"):rePlay() end
    end)
end

function GemUpgrade:Show()
    self.open = 1
    self:draw()
end

function GemUpgrade:join(kind, button)
    local stack = bag:getBagPropById(kind)
    if not stack then return UIManager.getInstance():ShowHintMsg("You have none of these", "F07A6AFF") end
    forge.ask(forge.join_gems, stack)
    self:await(button, "EquipOperateEvent")
end

function GemUpgrade:draw()
    for k, first in ipairs(kinds) do
        local place = ("kinds/kind%d"):format(k)
        self:reveal(place .. "/Bottom", self.open == k)
        for level = 1, levels do
            local path, row = ("%s/Bottom/level%d"):format(place, level), GameTblManager.getInstance():getPropBaseVo(first + level)
            local owned, step = bag:getPropNumByPropId(row.id), forge.gem_step(row)
            local gem = PropVo()
            gem.propId = row.id + 1
            gem:setNum(1)
            self.cells[path]:SetData(0, gem, self.shown)
            self:write(path .. "/count", ("<color=#%s>%d/%d</color> %s"):format(owned >= together and enough or too_few, owned, together, row.name))
            self:write(path .. "/price", step.costPrice)
        end
    end
    self.list:GemArrage(self.list.Transform, #kinds)
end

return GemUpgrade
