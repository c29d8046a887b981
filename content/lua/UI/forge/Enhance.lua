-- Makes a worn piece sharper or harder, level by level. It can fail; the piece stays as it is then.

local forge = require "Data/forge/steps"
local Enhance = require "UI/forge/pieces" (forge.enhance)

local most = 10
local shown = { { "damage", "Attack" }, { "defence", "Defence" }, { "maxhp", "Health" }, { "puncture", "Piercing" } }

Enhance.failure = "It failed. The material is lost, the piece is not."

function Enhance:prepare()
    self.stars = StarAgent(self:node("panel/stars").Transform, most, "UITexture/forge/star.png", "UITexture/forge/starGray.png", 1, "")
    self:press("panel/go", function()
        forge.ask(forge.enhance, self.item)
        self:sent()
    end)
end

function Enhance:cost(item)
    return item.addLevel < forge.base(item).maxLevel and forge.step(item) or nil
end

function Enhance:show(item)
    self.stars:setCurNum(item.addLevel)
    local now, next = forge.step(item), self:cost(item) and forge.step(item, item.addLevel + 1)
    local line = 0
    for _, row in ipairs(shown) do
        local value, grown = now and now[row[1]] or 0, next and next[row[1]] or 0
        if value > 0 or grown > 0 then
            line = line + 1
            self:write("panel/lines/line" .. line .. "/name", row[2])
            self:write("panel/lines/line" .. line .. "/value", "+" .. value)
            self:write("panel/lines/line" .. line .. "/gain", next and "+" .. grown or "")
        end
    end
    for i = 1, #shown do self:reveal("panel/lines/line" .. i, i <= line) end
    self:write("panel/chance", next and "Chance " .. now:getIntensifyCfg()[0] .. "%" or "")
end

return Enhance
