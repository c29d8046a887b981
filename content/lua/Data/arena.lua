-- The ladder of the ring. The server decides each duel; the client shows it.

local commands = require "Data/commands"
local words = require "UI/words"

local arena_command, ask, ladder, challenge, watch = 38, 71, 72, 73, 79
local window, skip = "Arena/Ladder", "Arena/ArneaPkSkipBtn"
local ring, patience = 102, 60

-- place: the own one; left: duels for today; opponents: { place, name, job, level }, the best first.
local arena = { place = 0, left = 0, opponents = {} }

function arena:open()
    LuaRequest(arena_command, ask):SendCmd()
    UIManager.getInstance():Show(window)
end

local function send(place, name)
    arena.last = ArenaPkManager.getInstance().arenaPKInfo
    local request = LuaRequest(arena_command, challenge)
    request.getBuffer:writeUShort(place)
    request.getBuffer:writeString(name, 33)
    request:SendCmd()
end

function arena:holder(place)
    for _, opponent in ipairs(self.opponents) do
        if opponent.place == place then return opponent end
    end
end

-- Whoever watches his duels challenges nobody before the ring is on the device, and does something else by the time if that takes long.
-- The place may be somebody else's by then, so it goes with the name.
function arena:fight(place)
    local name = self:holder(place).name
    self.waits = UIMiscUtils.GetInt("ArneaIgnorePk") > 0
    if self.waits then return send(place, name) end
    local asked = GameTime.Now
    GameMain.getInstance():getMapLoader():PreLoadMap(ring, function()
        if GameTime.Now - asked <= patience then return send(place, name) end
        UIManager.getInstance():ShowHintMsg("The ring is open to you now", "F4F1E6FF")
    end)
end

-- Whoever doesn't watch his duels hears how they end.
local function tell_end()
    local duel = ArenaPkManager.getInstance().arenaPKInfo
    if not arena.waits or not duel or duel == arena.last then return end
    arena.waits = false
    local won, name = duel.isSucc == 1, words.name(duel.defenceRoleInfo.roleVo.name)
    UIManager.getInstance():ShowHintMsg((won and "You have beaten " or "You have lost to ") .. name .. ". You hold place " .. duel.finalPlace, won and "F2C14EFF" or "F07A6AFF")
end

function arena:IsHaveChallengeTime() return self.left > 0 end

-- Whoever holds one of the first places fights in the clothes of the ring.
function arena:getTop3ModelInfo(place)
    local holder = self:holder(place)
    if not holder then return end
    local role = RoleVo()
    role.name, role.type = holder.name, holder.job
    role.sculpt.bodyId = ArenaPkManager.arenaDefaultBodyId[holder.job - 1]
    role.sculpt.handId = ArenaPkManager.arenaDefaultHandId[holder.job - 1]
    return role
end

commands.listen(arena_command, ladder, function(respond)
    local body = respond.buffer
    arena.place, arena.left, arena.opponents = body:readUShort(), body:readByte(), {}
    for i = 1, body:readByte() do
        arena.opponents[i] = { place = body:readUShort(), name = body:readString33(), job = body:readByte(), level = body:readUShort() }
    end
    tell_end()
    EventManager.getInstance():Send("ArenaLadder")
end)

-- The map goes on without its player, and the server has to know when he can't see to himself there.
for event, watches in pairs { EnterArenaScene = 1, LeaveArenaScene = 0 } do
    EventManager.getInstance():AddLuaEvent(event, function()
        local request = LuaRequest(arena_command, watch)
        request.getBuffer:writeByte(watches)
        request:SendCmd()
        return false
    end)
end

-- After the first blow a duel can be skipped.
EventManager.getInstance():AddLuaEvent("onArenaPlayerHpChange", function()
    local attacker, defender = ArenaPkManager.getInstance():getArenaRoleAICom(true), ArenaPkManager.getInstance():getArenaRoleAICom(false)
    if attacker and defender and attacker.curHp > 0 and defender.curHp > 0 then UIManager.getInstance():Show(skip) end
    return false
end)

function arena:EnterLogin() self.place, self.left, self.opponents = 0, 0, {} end

return { arenaManager = arena }
