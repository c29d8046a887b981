-- Numbers that move when they change.

local Numbers = require "UI/window" ()

local aligned = { [0] = "From here on", "In the middle", "Up to here" }
local digits, height, turns, seconds = 10, 60, 3, 2.2

function Numbers:Init()
    self.power, self.way = 12480, 3.5
    self:press("panel/power/sword", function() self:grow(640) end)
    self:press("panel/power/heart", function() self:grow(52000) end)
    self:press("panel/way/walk", function()
        self:part("panel/way/value", "UINumberEffectCom"):playEff(self.way, 2.75)
        self.way = self.way + 2.75
    end)

    self.hits, self.align = 7, 1
    self.pictures = self:part("panel/hits/number", "UIImageNum")
    self.pictures:setImageNums("UITexture/ui_task", "moneyNum")
    self.pictures.gap = -2
    self.pictures:appendImage("UITexture/gallery", "hits.png", 1)
    self:press("panel/hits/one", function() self:count(1) end)
    self:press("panel/hits/many", function() self:count(95) end)
    self:press("panel/hits/align", function() self:count(0, (self.align + 1) % 3) end)

    self.rank = 25
    self:press("panel/rank/down", function() self:climb(-1) end)
    self:press("panel/rank/up", function() self:climb(1) end)

    self.reels = {}
    for reel = 0, 4 do
        self.reels[reel] = {}
        for digit = 0, digits - 1 do
            local cell = Objects.Clone(self:node("panel/reels/cell"), self:node("panel/reels/reel" .. reel).Transform)
            cell.Active = true
            self.reels[reel][digit] = NumberRollItem()
            self.reels[reel][digit]:Init(cell.Transform, digit)
        end
    end
    self:press("panel/reels/pull", self.pull)

    self.money = 480
    self.change = self:part("panel/purse/change", "UIRiseAnimation")
    self.change:setDesc("+")
    self:press("panel/purse/earn", function() self:pay(15) end)
    self:press("panel/purse/find", function() self:pay(120) end)
end

function Numbers:OnShow()
    self:write("panel/power/value", self.power)
    self:write("panel/way/value", self.way)
    self:count(0, self.align)
    self:climb(0)
    self:pay(0)
    self.sum = 20618
    self:turn_to(1)
end

function Numbers:OnHide() self:stop() end
function Numbers:OnDestroy() self:stop() end

function Numbers:grow(by)
    self:part("panel/power/value", "UINumberEffectComNew"):playEff(self.power, by)
    self.power = self.power + by
end

function Numbers:count(by, align)
    if align then
        self.align = align
        self:write("panel/hits/align/Text", aligned[align])
        self.pictures:setImageHorzAlign(align)
        self.pictures:refreshPos()
    end
    self.hits = self.hits + by
    self.pictures:setCurNum(self.hits)
end

function Numbers:climb(by)
    self.rank = math.max(0, math.min(99, self.rank + by))
    self:part("panel/rank/value", "RankTextCom"):setNumber(self.rank)
    self:write("panel/rank/plain", self.rank)
end

function Numbers:pay(by)
    self.money = self.money + by
    self:write("panel/purse/value", self.money)
    self.change:setValue(self.money)
end

function Numbers:pull()
    self:stop()
    self.sum, self.began = math.random(0, 99999), GameTime.Now
    Frames.add(self.roll, self)
end

function Numbers:stop()
    Frames.remove(self.roll, self)
    self.began = nil
end

function Numbers:roll()
    local part = math.min(1, (GameTime.Now - self.began) / seconds)
    self:turn_to(part)
    if part == 1 then self:stop() end
end

-- Every reel turns a little longer than the one before it.
function Numbers:turn_to(part)
    local around = digits * height
    for reel = 0, 4 do
        local own = math.min(1, part * (1 + (4 - reel) * 0.18))
        local way = ((turns + reel) * digits + self.sum // 10 ^ (4 - reel) % 10) * height * (1 - (1 - own) ^ 3)
        for digit = 0, digits - 1 do
            self.reels[reel][digit]:SetItemPosition((digit * height - way + around / 2) % around - around / 2)
        end
    end
end

return Numbers
