-- One line of news, shown while there is something to tell. What it tells depends on the window that it is.

local notices = require "Data/notices"
local HudLine = require "UI/window" ()

-- Where each kind stands, below the middle of the upper edge. All news share one row and wait for each other.
local news_row = -242
local places = { netMsgTip = -278, RoleSculptChangeBtnsUI = 0, ["chat/hintMsg"] = 42 }

local fade_time, hurried = 0.3, 3

function HudLine:Init()
    self.name = self.behaviour.uiName
    self.transform.AnchoredPosition = Vector2(0, places[self.name] or news_row)
    notices.windows[self.name] = self
    if self.name ~= "chat/hintMsg" then return end
    -- The name of a place stands large on the bare ground.
    self:part("line", "Image").Enabled = false
    self:part("line/text", "Text").FontSize = 32
    self:node("line/text").Transform.SizeDelta = Vector2(900, 44)
end

-- What some of them say by themselves.
local own_news = {
    netMsgTip = function(self)
        self:hear("CONNECT_DISCONNECTED", function(_, wanted)
            if not wanted then self:say("The connection is lost. Trying to get it back ...") end
        end)
        self:hear("RECONNECT_SUCCEED", function() self:say("Connected again", 2) end)
    end,
    ["chat/hintMsg"] = function(self)
        self:hear("MapLoadCmp", function()
            local map = GameMain.getInstance().currMapVo
            if map then self:say(map:getMapShowName(), 3) end
        end)
    end,
}

function HudLine:onAddEventListen()
    local listen = own_news[self.name]
    if listen then listen(self) end
end

-- What is said while other news stand in the row comes after them, and who waits shortens what stands there.
function HudLine:say(text, seconds)
    if places[self.name] then return self:show_text(text, seconds) end
    table.insert(notices.waiting, { window = self, text = text, seconds = seconds })
    local shown = notices.shown
    if not shown then return self.next_news() end
    shown.ends = math.min(shown.ends, math.max(shown.began + hurried, GameTime.Now + fade_time))
end

function HudLine.next_news()
    notices.shown = nil
    local news = table.remove(notices.waiting, 1)
    if not news then return end
    notices.shown = news.window
    news.window.began = GameTime.Now
    news.window:show_text(news.text, #notices.waiting > 0 and math.min(news.seconds, hurried) or news.seconds)
end

function HudLine:show_text(text, seconds)
    self:write("line/text", text)
    self:reveal("line", true)
    self:part("line", "FadeGroup").Alpha = 1
    Frames.remove(self.fade, self)
    if not seconds then return end
    self.ends = GameTime.Now + seconds
    Frames.add(self.fade, self)
end

function HudLine:hush()
    Frames.remove(self.fade, self)
    self:reveal("line", false)
    if notices.shown == self then self.next_news() end
end

-- Runs only while a line is on its way out, so that a quiet HUD costs nothing.
function HudLine:fade()
    local left = self.ends - GameTime.Now
    if left <= 0 then return self:hush() end
    if left < fade_time then self:part("line", "FadeGroup").Alpha = left / fade_time end
end

function HudLine:OnDestroy()
    Frames.remove(self.fade, self)
    if notices.windows[self.name] == self then notices.windows[self.name] = nil end
    for place = #notices.waiting, 1, -1 do
        if notices.waiting[place].window == self then table.remove(notices.waiting, place) end
    end
    if notices.shown == self then self.next_news() end
end

return HudLine
