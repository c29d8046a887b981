-- The last lines of chat, and the ways to the chat window and to the bag. Spread out it shows more lines.

local data = require "Data/managers"
local talk = require "UI/chatLines"
local ChatMini = require "UI/window" ()

local low, high, margins = 88, 176, 6
local shown = 12

-- Whoever opens the chat can write at once. Who steers or fights meanwhile reads, and keeps his keys until he presses the line.
local function open_chat()
    local me = GameMain.getInstance().m_SelfPlayer
    local keys = me:GetKeyBoardControllerCom()
    local busy = me.isInFightState or keys and keys:getIsKeyDown()
    UIManager.getInstance():Show("chat/chatMainUI", not busy and {} or nil)
end

function ChatMini:Init()
    self:press("panel", open_chat)
    self:press("panel/spread", function() self:set_spread(not self.spread) end)
    self.text = self:part("panel/view/lines", "InlineText")
    self.text.OnHrefClick = talk.follow
    self.text.onClick = open_chat
end

function ChatMini:onAddEventListen()
    self:hear("ChatLine", self.draw)
    self:hear("UpdateBagItem", self.draw_bag)
end

function ChatMini:Show()
    self:set_spread(false)
    self:draw_bag()
end

function ChatMini:draw_bag() self:reveal("btnGroup/bag/full", data.luaPropManager:is_full()) end

function ChatMini:set_spread(spread)
    self.spread = spread
    local panel = self:node("panel").Transform
    panel.SizeDelta = Vector2(panel.SizeDelta.x, spread and high or low)
    self:picture("panel/spread", "MainUI/task/" .. (spread and "diropen1" or "dirclose1") .. ".png")
    EventManager.getInstance():Send("onChatMiniUIOpenStateChange", spread)
    self:draw()
end

function ChatMini:draw()
    local lines, texts = data.chatManager.lines, {}
    self:reveal("panel/empty", #lines == 0)
    self.text:SetText("")
    -- As many of the last as fit whole.
    for i = #lines, math.max(1, #lines - shown + 1), -1 do
        local fitting = table.concat(texts, "\n")
        table.insert(texts, 1, lines[i].text)
        self.text:SetText(table.concat(texts, "\n"))
        if #texts > 1 and self.text.PreferredHeight > (self.spread and high or low) - margins then return self.text:SetText(fitting) end
    end
end

return ChatMini
