-- Fills the row "buffs" of a window with the buffs of the own player or of the selected target.

local places, endless, explanation = 6, 2, 0

local row = {}
row.__index = row

local function list(own)
    local manager = BuffManager.getInstance()
    return own and manager.selfBuffList or manager.selectTargetBuffList
end

function row:draw()
    self.shown, self.left = {}, {}
    local place = 0
    for _, buff in ipairs(list(self.own)) do
        local kind = GameTblManager.getInstance():getBuffBaseVo(buff.buffID)
        if kind and place < places then
            self.window:picture("buffs/buff" .. place, "stateImages/state" .. kind.imgID .. ".png")
            self.window:reveal("buffs/buff" .. place, true)
            self.shown[place] = { buff = buff, kind = kind }
            place = place + 1
        end
    end
    for free = place, places - 1 do self.window:reveal("buffs/buff" .. free, false) end
    self:stop_explaining()
    Frames.remove(self.tick, self)
    if place > 0 then Frames.add(self.tick, self) end
end

-- A prolonged buff has a new record, so it is looked up again.
function row:tick()
    for place, entry in pairs(self.shown) do
        local buff = BuffManager.getInstance():getBuffVo(entry.buff.buffTempID, self.own) or entry.buff
        local left = buff.timeMode == endless and -1 or math.max(0, math.ceil(buff.endTime - GameTime.Now))
        if left ~= self.left[place] then
            self.left[place] = left
            self.window:write("buffs/buff" .. place .. "/left", left < 0 and "" or left < 60 and tostring(left) or string.format("%d:%02d", left // 60, left % 60))
        end
    end
end

function row:explain(place)
    local kind = self.shown[place] and self.shown[place].kind
    if not kind then return end
    local text = TooltipsCfg()
    text.title, text.content = kind.name, kind.declare
    ToolTipsManager.getInstance():showToolTips(explanation, text, true)
    self.explained = self.shown[place].buff.buffTempID
end

-- What is over needs no explanation any more.
function row:stop_explaining()
    for _, entry in pairs(self.shown) do
        if entry.buff.buffTempID == self.explained then return end
    end
    if self.explained and UIManager.getInstance():IsShow("commonRichTextTips") then ToolTipsManager.getInstance():hideToolTips() end
    self.explained = nil
end

function row:stop() Frames.remove(self.tick, self) end

-- To be called in Init. The window draws it when it shows, hears the two events in its onAddEventListen, and stops it when it closes.
return function(window, own)
    local made = setmetatable({ window = window, own = own, shown = {}, left = {} }, row)
    for place = 0, places - 1 do
        window:press("buffs/buff" .. place, function() made:explain(place) end)
    end
    return made
end
