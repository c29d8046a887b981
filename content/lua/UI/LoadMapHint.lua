-- Asks before a part of the game's files is loaded that this device doesn't have yet, and shows then how far that is.

local words = require "UI/words"
local LoadMapHint = require "UI/window" ()

local data = function() return DataManager.getInstance() end

function LoadMapHint:Init()
    self.requests = {}
    self:press("card/load", function()
        for _, request in ipairs(self:answer()) do data():onConfirmLoad(request) end
        self:follow(true)
    end)
    self:press("card/later", self.answer)
    self:press("progress/pause", function()
        if data().isDownloading then data():pauseDownload() else data():beginDownload() end
    end)
end

function LoadMapHint:onAddEventListen()
    self:hear("TRIGGER_DOWNLOAD_SCENE", self.ask)
    self:hear("SubPackageLoaded", function()
        -- It may come by itself before anybody has answered.
        self:answer()
        self:follow(false)
    end)
end

-- Several things may wait for the one answer.
function LoadMapHint:ask(request)
    table.insert(self.requests, request)
    self:reveal("card", true)
end

function LoadMapHint:answer()
    local asked = self.requests
    self.requests = {}
    self:reveal("card", false)
    return asked
end

function LoadMapHint:follow(loads)
    self:reveal("progress", loads)
    Frames.remove(self.draw, self)
    if loads then Frames.add(self.draw, self) end
end

function LoadMapHint:draw()
    local store = data()
    if store.downloadedSize >= store.totalDownloadSize then return self:follow(false) end
    local percent = math.floor(words.percent(store.downloadedSize, store.totalDownloadSize))
    if percent == self.percent and store.isDownloading == self.loads then return end
    self.percent, self.loads = percent, store.isDownloading
    self:write("progress/text", "New places: " .. percent .. " %")
    self:part("progress/bar", "Progressbar"):SetPercentage(percent)
    self:write("progress/pause/Text", self.loads and "Pause" or "Go on")
end

function LoadMapHint:OnDestroy() Frames.remove(self.draw, self) end

return LoadMapHint
