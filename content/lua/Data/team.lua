-- The team that the player walks with. The server keeps it; others are asked before they join.

local commands = require "Data/commands"
local words = require "UI/words"

local team_command, invite, invited, answer, members, leave, withdrawn = 17, 1, 2, 3, 4, 5, 6

local team = { memberList = {} }

local function send(para, name, agrees)
    local request = LuaRequest(team_command, para)
    if name then request.getBuffer:writeString(name, 33) end
    if agrees ~= nil then request.getBuffer:writeByte(agrees and 1 or 0) end
    request:SendCmd()
end

local function hint(text) UIManager.getInstance():ShowHintMsg(text, "F4F1E6FF") end

function team:has(name)
    for _, member in ipairs(self.memberList) do
        if member.name == name then return true end
    end
    return false
end

function team:InviteTeam(name)
    if self:has(name) then return hint(words.name(name) .. " walks with you already") end
    send(invite, name)
end

function team:leave()
    self.leaves = true
    send(leave)
end

-- The ids of the team and their number.
function team:getTeamTempIDList()
    local ids = {}
    for i, member in ipairs(self.memberList) do ids[i] = member.id end
    return ids, #ids
end

function team:CheckKuaFuTimeLimit() return false end

-- By name, who would like to be answered.
local asking = {}

commands.listen(team_command, withdrawn, function(respond) asking[respond.buffer:readString33()] = nil end)

commands.listen(team_command, invited, function(respond)
    local name = respond.buffer:readString33()
    asking[name] = true
    local answers = { join = function() send(answer, name, true) end, refuse = function() send(answer, name, false) end }
    -- Whoever has joined another team meanwhile has answered all others.
    function answers.is_free() return #team.memberList == 0 and asking[name] == true end
    UIManager.AskFor(words.name(name) .. " asks you to join a team", "Join", "Not now", answers, "join", "refuse", "is_free", true)
end)

commands.listen(team_command, members, function(respond)
    local body, before = respond.buffer, team.memberList
    team.memberList = {}
    for i = 1, body:readByte() do team.memberList[i] = { id = body:readQWORD(), name = body:readString33() } end
    for i = #before + 1, #team.memberList do
        local member = team.memberList[i]
        -- Whoever comes back hears it before he has his name.
        if member.id ~= GameMain.getInstance().m_SelfPlayer.tempId then hint(words.name(member.name) .. " walks with you") end
    end
    if #team.memberList == 0 then
        if #before > 0 then hint(team.leaves and "You have left the team" or "You walk alone again") end
        team.leaves = false
        return EventManager.getInstance():Send("TeamInfoChange")
    end
    -- Somebody may have taken another name.
    local here = {}
    for _, member in ipairs(team.memberList) do here[member.id] = true end
    for _, member in ipairs(before) do
        if not here[member.id] then hint(words.name(member.name) .. " has left the team") end
    end
    EventManager.getInstance():Send("TeamInfoChange")
end)

function team:EnterLogin() self.memberList = {} end

return { teamManager = team }
