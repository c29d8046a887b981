-- Makes the table of a scripted window: local Shop = require "UI/window" ()
-- The client calls its functions Init, onAddEventListen, Show(data), onUpdate(data), onClose and OnDestroy, where it has them.

local window = {}

-- The object at a path below the window, or one of its components. A missing one is nil, and the log says so.
function window:node(path) return Parts.Part(self.transform, path) end
function window:part(path, class) return Parts.PartOf(self.transform, path, class) end

-- A missing part costs only what it would have shown.
function window:write(path, text)
    local part = self:part(path, "Text")
    if part then part.Value = tostring(text) end
end

function window:reveal(path, shown)
    local node = self:node(path)
    if node then node.Active = shown end
end

function window:picture(path, file) UIResManager.getInstance():changeImgSprite(self:part(path, "Image"), "UITexture/" .. file, false) end

-- A failure in here must not reach whoever raised the event, nor the windows that hear it next.
local function safely(self, what, action, ...)
    local ok, failure = pcall(action, self, ...)
    if not ok then Util.LogError(tostring(self.behaviour.uiName) .. ", " .. what .. ": " .. tostring(failure)) end
end

-- A missing action costs only itself; the log says at once who has asked for it.
local function expect(action, what)
    if not action then Util.LogError(select(2, pcall(error, ('"%s" has no action'):format(what), 4))) end
end

-- To be called in Init: the button keeps the action as long as it lives.
function window:press(path, action)
    expect(action, path)
    local button = self:part(path, "Button")
    if button then button.OnClick:Add(function() safely(self, path, action) end) end
end

-- For a press that the server has to answer: its button rests until the event comes. "changes" says that the next press costs or means something else.
function window:await(path, answer, changes) SinglePress.AwaitOne(self:part(path, "Button"), answer, changes == true) end

-- Like "press", for what the player switches and slides; the action gets the window and the new value. Values that the window sets itself are no news.
function window:switch(path, action)
    expect(action, path)
    self:part(path, "Toggle").OnChanged:Add(function(on) safely(self, path, action, on) end)
end

function window:slide(path, action)
    expect(action, path)
    self:part(path, "Slider").OnChanged:Add(function(value) safely(self, path, action, value) end)
end

-- To be called in onAddEventListen: closing the window ends it. The action gets the window and what the event brings.
function window:hear(event, action)
    expect(action, event)
    self.behaviour:registLuaEventListen(event, function(_, data)
        safely(self, event, action, data)
        return false
    end)
end

-- Says that something can't be had yet.
function window:not_yet() require("Data/managers").functionOpenManager:showFunAlertMsg() end

-- The frame chooses its tab: the first with a red dot, else the first.
function window:open_frame(frame)
    if not DataManager.getInstance():GetUIFrameVo(frame) then return self:not_yet() end
    UIManager.getInstance():ShowMainFrame(frame, -1, 0)
end

function window:close() self.behaviour:Close() end

return function()
    local made = {}
    for name, value in pairs(window) do made[name] = value end
    return made
end
