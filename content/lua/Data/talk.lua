-- What players and the server say, as lines with links and small pictures for an InlineText.

local commands = require "Data/commands"
local notices = require "Data/notices"
local words = require "UI/words"

local talk_command, talk_para, piece_para = 10, 1, 2
-- 0 reaches who stands near, 1 the whole world, 2 one player; on 3 only the server speaks.
local near, world, private, system, console = 0, 1, 2, 3, 255
-- Channels that are no talk but news, with the window that shows them.
local news = { [10] = "chat/gameTVMsg", [11] = "chat/ActiveMsg", [12] = "chat/specialTvMsg", [13] = "chat/popupTvMsg" }
-- Why the server refuses something.
local refusal = 14
-- What others have done to the player.
local concern = 15
local longest = 400

local colors = { [near] = "#F4F1E6", [world] = "#F2C14E", [private] = "#E89AD0", [system] = "#9ED68A", [console] = "#9FB4D0" }
local name_color = "#6cdce0"

-- lines: { channel, text }, the oldest first. names: who has spoken, by id.
-- draft: what is being written, and where it goes; it outlives its window. partner: who last had private words with the player.
local chat = { lines = {}, names = {}, kept = 100, near = near, world = world, private = private, system = system, console = console }

local function new_draft() return { channel = near, text = "", codes = {} } end
chat.draft = new_draft()

-- For plain texts, which know no links: a tag begins with "<" and a letter, and this way none does.
local function plain(text) return (text:gsub("<", "<<b></b>"):gsub("[\r\n]", " ")) end

local function keep(channel, text)
    local line = { channel = channel, text = ("<color=%s>%s</color>"):format(colors[channel] or colors[near], text) }
    table.insert(chat.lines, line)
    if #chat.lines > chat.kept then table.remove(chat.lines, 1) end
    EventManager.getInstance():Send("ChatLine", line)
end

-- A name that opens the menu of its player. The id alone is the key: names may hold blanks.
local function name_link(id, name)
    chat.names[id] = name
    return ("[hyperlk_3$&%d#<color=%s>%s</color>]"):format(id, name_color, words.name(name))
end

-- False when there is no connection.
function chat:say(channel, text, to)
    local request = LuaRequest(talk_command, talk_para)
    local body = request.getBuffer
    body:writeByte(channel)
    body:writeString(to or "", 33)
    body:writeString(text)
    return request:SendCmd()
end

function chat:sendGmCmd(line)
    keep(console, "> " .. UIMiscUtils.wordsOfPlayer(line))
    self:say(console, line)
end

-- A line typed by the player: false when it couldn't be sent. With --developer one that begins with "/" goes to the server's console.
function chat:typed(text, channel, to)
    if text:match("^%s*$") then return true end
    if DeveloperMode.IsOn and text:sub(1, 1) == "/" then
        self:sendGmCmd(text:sub(2))
        return true
    end
    return self:say(channel or near, text, to)
end

-- A piece that somebody shows around, as it is at this moment.
function chat:ask_for_piece(id)
    local request = LuaRequest(talk_command, piece_para)
    request.getBuffer:writeUint32(id)
    request:SendCmd()
end

commands.listen(talk_command, piece_para, function(respond)
    local shown = stItemAddUserCmd()
    shown:unserialize(respond.buffer)
    ToolTipsManager.ShowPropTips(shown.propVo)
end)

-- Opens the chat window to write to one player.
function chat:talk_to(name) UIManager.getInstance():Show("chat/chatMainUI", { to = name }) end

function chat:EnterLogin() self.lines, self.names, self.draft, self.partner = {}, {}, new_draft(), nil end

-- Only the server's own lines may hold codes. What players type shows as typed, but for items and faces.
local function told(channel, id, name, to, text)
    if channel == system then
        -- The link to a name with blanks holds only the id.
        for known, player in text:gmatch("#N%$U%[([^%]&]+)&(%d+)%]") do
            player = math.tointeger(tonumber(player))
            chat.names[player] = chat.names[player] or known
        end
        return UIMiscUtils.formatChatMsg(text, name_color)
    end
    if channel == console then return UIMiscUtils.wordsOfPlayer(text) end
    local said = UIMiscUtils.formatChatMsg(UIMiscUtils.wordsOfPlayer(text), name_color)
    if channel ~= private then return name_link(id, name) .. "  " .. said end
    local own = GameMain.getInstance().m_SelfPlayer.roleVo
    if own and own.tempID == id then return "To " .. words.name(to) .. "  " .. said end
    return name_link(id, name) .. " to you  " .. said
end

-- Something was said. News go to their windows, all else becomes a line.
function chat:hear(channel, id, name, to, text)
    if channel == refusal then
        EventManager.getInstance():Send("RequestRefused")
        return UIManager.getInstance():ShowHintMsg(plain(text), "F07A6AFF")
    end
    if channel == concern then
        UIManager.getInstance():ShowHintMsg(plain(text), "F4F1E6FF")
        channel = system
    end
    if news[channel] then return notices.say(news[channel], plain(text), 8) end
    if channel == private then
        local own = GameMain.getInstance().m_SelfPlayer.roleVo
        self.partner = own and own.tempID == id and to or name
    end
    if #text > longest then text = text:sub(1, utf8.offset(text, 0, longest) - 1) end
    keep(channel, told(channel, id, name, to, text))
end

commands.listen(talk_command, talk_para, function(respond)
    local body = respond.buffer
    chat:hear(body:readByte(), body:readQWORD(), body:readString33(), body:readString33(), body:readString())
end)

return { chatManager = chat }
