-- The chat window: all lines or those of one channel, and a line of one's own, which goes where one reads. Opened with { to = name }
-- it writes to that player, opened with an item it shows it, and with {} one writes where one did last.

local data = require "Data/managers"
local talk = require "UI/chatLines"
local words = require "UI/words"
local ChatMain = require "UI/window" ()

local chat = data.chatManager
local tabs = { tab0 = false, tab1 = chat.near, tab2 = chat.world, tab3 = chat.private, tab4 = chat.system }
local tab_of = { [chat.near] = "tab1", [chat.world] = "tab2", [chat.private] = "tab3" }
local speaking = { [chat.near] = "Near", [chat.world] = "World", [chat.private] = "To ..." }
local margin, gap = 8, 4
local active, idle = "4F7FB5", "26344E"

function ChatMain:Init()
    self:press("CloseButton", self.close)
    self:press("write/send", self.send)
    -- What belongs to one's words takes a press, and the field goes on listening.
    local function press(path, action)
        self:press(path, function()
            action()
            self:part("write/input", "InputField"):Focus()
        end)
    end
    press("write/channel", function() self:next_channel() end)
    press("write/face", function() self:reveal("faces", not self:node("faces").Active) end)
    for tab, channel in pairs(tabs) do press("tabs/" .. tab, function() self:choose(tab, channel) end) end
    -- The field also ends when the focus goes elsewhere.
    self:part("write/input", "InputField").OnEnd:Add(function()
        if Input.KeyTyped(KeyCode.Return) or Input.KeyTyped(KeyCode.PadEnter) then self:send()
        elseif Input.KeyDown(KeyCode.Escape) then self:close() end
    end)
    self:part("write/input", "InputField").OnChanged:Add(function(text) chat.draft.text = text end)
    self:part("faces/all", "InlineText").OnSpriteTagClick = function(asset, face) self:add((":%s:"):format(face), ("[%d#%s]"):format(asset, face)) end
    self.content = self:node("list/rows").Transform
    self.lines = self:node("list/rows/lines").Transform
    self.view = self:part("list", "ScrollView")
    self.view.OnChanged:Add(function() self:show_rows() end)
    -- The template of all lines also measures them.
    self.sample = self:part("list/rows/lines/line", "InlineText")
    self.rows = {}
end

function ChatMain:onAddEventListen()
    self:hear("ChatLine", self.hear_line)
    -- It would cover what the main frame shows.
    self:hear("WIN_OPEN", function(_, name) if name == "UIFrame" then self:close() end end)
end

function ChatMain:Show(wish)
    self:choose("tab0", false)
    self:reveal("faces", false)
    self:speak_on(chat.draft.channel)
    self:part("write/input", "InputField").Value = chat.draft.text
    self:onUpdate(wish)
end

-- Asked for while it is open, it keeps what one reads and writes.
function ChatMain:onUpdate(wish)
    if type(wish) == "table" and wish.to then self:speak_on(chat.private, wish.to) end
    local item = type(wish) == "userdata" and wish.propId and GameTblManager.getInstance():getPropBaseVo(wish.propId)
    -- Of what doesn't stack each piece is one of its own, and its number stands where others have their count.
    if item then self:add(("【%s】"):format(item.name), ("#E[%s;%d;%d]"):format(item.name, item.id, item.maxNum > 1 and wish.num or wish.thisId)) end
    -- Where it opens by itself, the player keeps his keys.
    if wish then self:part("write/input", "InputField"):Focus() end
end

function ChatMain:choose(chosen, channel)
    self.shown = channel
    for tab in pairs(tabs) do UIMiscUtils.setGraphicColor(self:part("tabs/" .. tab, "Image"), tab == chosen and active or idle) end
    for _, row in ipairs(self.rows) do Objects.Destroy(row.node) end
    -- Lines never move: the node that holds them does. So a new one costs the same however many there are.
    self.rows, self.top, self.bottom = {}, 0, margin
    for _, line in ipairs(chat.lines) do self:append(line) end
    self:settle(0)
    -- At its end, or at its beginning where all has room.
    local place, spare = self.content.AnchoredPosition, self.content.SizeDelta.y - self.view.Transform.SizeDelta.y
    self.content.AnchoredPosition = Vector2(place.x, math.max(spare, 0))
    self:show_rows()
    if speaking[channel] then self:speak_on(channel) end
end

function ChatMain:append(line)
    if self.shown and line.channel ~= self.shown then return end
    self.sample:SetText(line.text)
    local row = { text = line.text, at = self.bottom, height = self.sample.PreferredHeight }
    table.insert(self.rows, row)
    self.bottom = self.bottom + row.height + gap
end

-- Gives the content its size; "gone" is the height that went away at the upper end.
function ChatMain:settle(gone)
    local place, size = self.content.AnchoredPosition, self.content.SizeDelta
    self.lines.AnchoredPosition = Vector2(0, self.top)
    self.content.SizeDelta = Vector2(size.x, self.bottom - self.top + margin)
    if gone > 0 then self.content.AnchoredPosition = Vector2(place.x, place.y - gone) end
end

-- Only lines in view are there: the others are made when somebody scrolls to them, and rest when he leaves.
function ChatMain:show_rows()
    local from = self.top + self.content.AnchoredPosition.y
    local to = from + self.view.Transform.SizeDelta.y
    for _, row in ipairs(self.rows) do
        local seen = row.at + row.height > from and row.at < to
        if seen ~= (row.seen or false) then
            row.seen, row.node = seen, row.node or self:make(row)
            row.node.Active = seen
        end
    end
end

function ChatMain:make(row)
    local node = Objects.Clone(self.sample.Owner, self.lines)
    local text = node:GetComponent("InlineText")
    text:SetText(row.text)
    text.OnHrefClick = talk.follow
    node.Transform.SizeDelta = Vector2(node.Transform.SizeDelta.x, row.height)
    node.Transform.AnchoredPosition = Vector2(0, -row.at)
    return node
end

function ChatMain:hear_line(line)
    -- Whoever has nobody to write to yet answers the first who writes.
    if chat.draft.channel == chat.private and not chat.draft.to then self:speak_on(chat.private) end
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
    self:show_rows()
end

-- Private words go to whom one was talking with last; while one is at it, nobody else takes that place.
function ChatMain:speak_on(channel, to)
    local draft = chat.draft
    if to then chat.partner = to end
    if to or draft.channel ~= chat.private or not draft.to then draft.to = chat.partner end
    draft.channel = channel
    self:write("write/channel/Text", channel == chat.private and draft.to and words.name(draft.to) or speaking[channel])
end

-- Private words need somebody to talk to.
function ChatMain:next_channel()
    local next = chat.draft.channel + 1
    if next == chat.private and not chat.partner or next > chat.private then next = chat.near end
    if speaking[self.shown] then self:choose(tab_of[next], next) else self:speak_on(next) end
end

-- The line shows it in words; its code goes out with what is sent.
function ChatMain:add(text, code)
    local input = self:part("write/input", "InputField")
    -- What was deleted again isn't meant by the next of that name.
    if not input.Value:find(text, 1, true) then
        local codes = chat.draft.codes
        for place = #codes, 1, -1 do
            if codes[place][1] == text then table.remove(codes, place) end
        end
    end
    input.Value = input.Value .. text
    table.insert(chat.draft.codes, { text, code })
    input:Focus()
end

local function encode(line, codes)
    for _, entry in ipairs(codes) do
        local from, to = line:find(entry[1], 1, true)
        if from then line = line:sub(1, from - 1) .. entry[2] .. line:sub(to + 1) end
    end
    return line
end

function ChatMain:send()
    local input, draft = self:part("write/input", "InputField"), chat.draft
    -- An empty line ends the talk, and the keys walk again.
    if input.Value == "" then return end
    local private = draft.channel == chat.private
    if private and not draft.to then UIManager.getInstance():ShowHintMsg("Press the name of whom you want to write to")
    elseif chat:typed(encode(input.Value, draft.codes), draft.channel, private and draft.to or nil) then
        input.Value, draft.codes = "", {}
    else UIManager.getInstance():ShowHintMsg("No connection: your line waits here") end
    input:Focus()
end

return ChatMain
