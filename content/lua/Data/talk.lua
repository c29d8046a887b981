-- What players and the server say.

local commands = require "Data/commands"
local notices = require "Data/notices"
local words = require "UI/words"

local talk_command, talk_para = 10, 1
local console = 255
-- Channels that are no talk but news, with the window that shows them.
local news = { [10] = "chat/gameTVMsg", [11] = "chat/ActiveMsg", [12] = "chat/specialTvMsg", [13] = "chat/popupTvMsg" }
local kept = 60

local chat = { lines = {} }

-- Somebody else's text must show as it was typed: a tag begins with "<" and a letter, and this way none does.
local function plain(text) return (text:gsub("<", "<<b></b>"):gsub("[\r\n]", " ")) end

local function keep(line)
    table.insert(chat.lines, line)
    if #chat.lines > kept then table.remove(chat.lines, 1) end
    EventManager.getInstance():Send("ChatLine")
end

function chat:say(channel, text, to)
    local request = LuaRequest(talk_command, talk_para)
    local body = request.getBuffer
    body:writeByte(channel)
    body:writeString(to or "", 33)
    body:writeString(text)
    request:SendCmd()
end

function chat:sendGmCmd(line)
    keep("<color=#9FB4D0>> " .. plain(line) .. "</color>")
    self:say(console, line)
end

-- A line typed by the player. With --developer one that begins with "/" goes to the server's console.
function chat:typed(text)
    if text == "" then return end
    if DeveloperMode.IsOn and text:sub(1, 1) == "/" then self:sendGmCmd(text:sub(2)) else self:say(0, text) end
end

function chat:EnterLogin() self.lines = {} end

commands.listen(talk_command, talk_para, function(respond)
    local body = respond.buffer
    local channel, name, text = body:readByte(), body:readString33(), body:readString()
    if news[channel] then return notices.say(news[channel], plain(text), 8) end
    if channel == console then return keep("<color=#9FB4D0>" .. plain(text) .. "</color>") end
    keep("<color=#F2C14E>" .. plain(words.name(name)) .. "</color>  " .. plain(text))
end)

-- Clears the screen for windows that want it to themselves: all groups of the HUD, or the named ones.
local menu_hidden, groups = 10, 11
local menus = {}

function menus:setUIHideShow(hide)
    for group = 0, groups - 1 do UIManager.getInstance():setStaticLayoutCanvasActive(group, not hide, menu_hidden) end
end

function menus:setUIHideShow_list(list, hide)
    for i = 0, #list - 1 do UIManager.getInstance():setStaticLayoutCanvasActive(list[i], not hide, menu_hidden) end
end

return { chatManager = chat, menuScale = menus }
