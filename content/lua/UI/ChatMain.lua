-- The chat window: all lines or those of one channel, and a line of one's own. Opened with { to = name } it writes to that player,
-- opened with an item it shows it.

local data = require "Data/managers"
local talk = require "UI/chatLines"
local words = require "UI/words"
local ChatMain = require "UI/window" ()

local chat = data.chatManager
local tabs = { tab0 = false, tab1 = chat.near, tab2 = chat.world, tab3 = chat.private, tab4 = chat.system }
local speaking = { [chat.near] = "Near", [chat.world] = "World", [chat.private] = "To ..." }
local margin, gap = 8, 4
local active, idle = "4F7FB5", "26344E"

function ChatMain:Init()
    self:press("CloseButton", self.close)
    self:press("write/send", self.send)
    self:press("write/channel", self.next_channel)
    self:press("write/face", function() self:reveal("faces", not self:node("faces").Active) end)
    for tab, channel in pairs(tabs) do self:press("tabs/" .. tab, function() self:choose(tab, channel) end) end
    -- The field also ends when the focus goes elsewhere.
    self:part("write/input", "InputField").OnEnd:Add(function()
        if Input.KeyTyped(KeyCode.Return) then self:send() end
    end)
    self:part("faces/all", "InlineText").OnSpriteTagClick = function(asset, face) self:add(("[%d#%s]"):format(asset, face)) end
    self.content = self:node("list/rows").Transform
    self.lines = self:node("list/rows/lines").Transform
    self.view = self:part("list", "ScrollView")
    self.rows, self.channel = {}, chat.near
end

function ChatMain:onAddEventListen() self:hear("ChatLine", self.hear_line) end

function ChatMain:Show(wish)
    self:choose("tab0", false)
    self:reveal("faces", false)
    if type(wish) == "table" and wish.to then self:speak_on(chat.private, wish.to) else self:speak_on(self.channel, self.to) end
    local item = type(wish) == "userdata" and wish.propId and GameTblManager.getInstance():getPropBaseVo(wish.propId)
    if item then self:add(("#E[%s;%d;%d]"):format(item.name, item.id, wish.num or 1)) end
    self:part("write/input", "InputField"):Focus()
end

function ChatMain:choose(chosen, channel)
    self.shown = channel
    for tab in pairs(tabs) do UIMiscUtils.setGraphicColor(self:part("tabs/" .. tab, "Image"), tab == chosen and active or idle) end
    for _, row in ipairs(self.rows) do Objects.Destroy(row.node) end
    -- Lines never move: the node that holds them does. So a new one costs the same however many there are.
    self.rows, self.top, self.bottom = {}, 0, margin
    for _, line in ipairs(chat.lines) do self:append(line) end
    self:settle(0)
end

function ChatMain:append(line)
    if self.shown and line.channel ~= self.shown then return end
    local node = Objects.Clone(self:node("list/rows/line"), self.lines)
    local text = node:GetComponent("InlineText")
    node.Active = true
    text:SetText(line.text)
    text.OnHrefClick = talk.follow
    local height = text.PreferredHeight
    node.Transform.SizeDelta = Vector2(node.Transform.SizeDelta.x, height)
    node.Transform.AnchoredPosition = Vector2(0, -self.bottom)
    table.insert(self.rows, { node = node, height = height })
    self.bottom = self.bottom + height + gap
end

-- Gives the content its size; "gone" is the height that went away at the upper end.
function ChatMain:settle(gone)
    local height = self.bottom - self.top + margin
    local place = self.content.AnchoredPosition
    self.lines.AnchoredPosition = Vector2(0, self.top)
    self.content.SizeDelta = Vector2(self.content.SizeDelta.x, height)
    if gone > 0 then self.content.AnchoredPosition = Vector2(place.x, place.y - gone) end
end

function ChatMain:hear_line(line)
    local at_end = self.view.VerticalPosition < 0.01
    self:append(line)
    local gone = 0
    if #self.rows > chat.kept then
        local oldest = table.remove(self.rows, 1)
        Objects.Destroy(oldest.node)
        gone = oldest.height + gap
        self.top = self.top + gone
    end
    self:settle(gone)
    -- Whoever reads older lines stays there.
    if at_end then self.view.VerticalPosition = 0 end
end

function ChatMain:speak_on(channel, to)
    self.channel, self.to = channel, to
    self:write("write/channel/Text", channel == chat.private and to and words.name(to) or speaking[channel])
end

-- Private words need somebody who was spoken to before.
function ChatMain:next_channel()
    local next = self.channel + 1
    if next == chat.private and not self.to or next > chat.private then next = chat.near end
    self:speak_on(next, self.to)
end

function ChatMain:add(text)
    local input = self:part("write/input", "InputField")
    input.Value = input.Value .. text
    input:Focus()
end

function ChatMain:send()
    local input = self:part("write/input", "InputField")
    -- An empty line ends the talk, and the keys walk again.
    if input.Value == "" then return end
    chat:typed(input.Value, self.channel, self.channel == chat.private and self.to or nil)
    input.Value = ""
    input:Focus()
end

return ChatMain
