-- Another player, looked at closely. The server's last answer to such a look is what shows.

local words = require "UI/words"
local Watch = require "UI/window" ()

local size, facing = 200, 180
local shown = { { "hp", "Health" }, { "damage", "Attack" }, { "pdefence", "Defence" }, { "fightScore", "Power" } }

function Watch:Init()
    for i, row in ipairs(shown) do self:write("panel/rows/row" .. i .. "/name", row[2]) end
    self.list = self:part("panel/cells", "RenderListCreater")
    self.options = ItemRenderParam.CreateDefealtItemRenderParam(self.behaviour, true, self:node("panel"), true)
    self.figure = self:part("model", "UI3dModelCreater")
    self.figure:setModelScale(size, size, size)
    self.figure:setModelRotation(0, facing, 0)
    self.figure.isNeedSetRoatation = true
    self.figure:SetWingScale(0.75, 0.75, 0.75)
end

function Watch:onAddEventListen() self:hear("WATCH_PLAYER_BACK", self.draw) end
function Watch:OnShow() self:draw() end

function Watch:draw()
    local answer = ScenePlayerService.getInstance().watchPlayerRspd
    if not answer then return end
    local record = answer.roleVo
    local numbers = { hp = record.maxHp, damage = answer.damage, pdefence = answer.pdefence, fightScore = answer.fightScore }
    self:write("panel/name", words.name(record.name))
    self:write("panel/job", "Level " .. record.level .. (record.guildname ~= "" and "  ·  " .. words.name(record.guildname) or ""))
    for i, row in ipairs(shown) do self:write("panel/rows/row" .. i .. "/value", words.short(numbers[row[1]])) end
    local things = {}
    for _, item in pairs(answer.equipList) do things[#things + 1] = item end
    self.list:HideAllRender()
    if #things > 0 then self.list:CreateRenderList(things, self.options, -1) end
    self:reveal("panel/worn", #things > 0)
    self.figure:CreateModel(record)
end

return Watch
