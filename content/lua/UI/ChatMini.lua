-- What was said last, and the way to the bag. Spread out it is higher and takes a line of one's own.

local data = require "Data/managers"
local ChatMini = require "UI/window" ()

local bag_frame = 1
local low, high, writing = 84, 176, 42
local shown = 12

function ChatMini:Init()
    self:press("btnGroup/bag", function() self:open_frame(bag_frame) end)
    self:press("panel", function()
        if self.spread then return end
        self:set_spread(true)
        self:part("panel/write/input", "InputField"):Focus()
    end)
    self:press("panel/spread", function() self:set_spread(not self.spread) end)
    self:press("panel/write/send", self.send)
    -- The field also ends when the focus goes elsewhere.
    self:part("panel/write/input", "InputField").OnEnd:Add(function()
        if Input.KeyTyped(KeyCode.Return) then self:send() end
    end)
end

function ChatMini:onAddEventListen() self:hear("ChatLine", self.draw) end

function ChatMini:Show() self:set_spread(false) end

function ChatMini:set_spread(spread)
    self.spread = spread
    local panel, view = self:node("panel").Transform, self:node("panel/view").Transform
    panel.SizeDelta = Vector2(panel.SizeDelta.x, spread and high or low)
    view:Stretch(12, spread and writing + 6 or 6, 36, 6)
    self:reveal("panel/write", spread)
    self:picture("panel/spread", "MainUI/task/" .. (spread and "diropen1" or "dirclose1") .. ".png")
    EventManager.getInstance():Send("onChatMiniUIOpenStateChange", spread)
    self:draw()
end

function ChatMini:draw()
    local lines = data.chatManager.lines
    self:reveal("panel/empty", #lines == 0 and not self.spread)
    self:write("panel/view/lines", table.concat(lines, "\n", math.max(1, #lines - shown + 1)))
end

function ChatMini:send()
    local input = self:part("panel/write/input", "InputField")
    -- An empty line ends the talk, and the keys walk again.
    if input.Value == "" then return end
    data.chatManager:typed(input.Value)
    input.Value = ""
    input:Focus()
end

return ChatMini
