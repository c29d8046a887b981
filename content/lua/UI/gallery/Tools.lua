-- Small helpers for windows, and two that tell what a window costs.

local Tools = require "UI/window" ()

local seconds = 5
local winds = { "North", "East", "South", "West" }
local tools = { "rate", "rebuilt" }
local tabs = { { "Bread", "Warm and plain" }, { "Fish", "From the end of the pier" }, { "Herbs", "They grow beside the path" } }

function Tools:Init()
    self:press("panel/count/begin", function()
        self:part("panel/count", "CountDownEffCom"):DOCountDown(self:part("panel/count/left", "Image"), self:part("panel/count/seconds", "Text"), seconds, nil, false, seconds)
    end)

    self.list = self:part("panel/choice/list", "SettingDropdown")
    self.list:clearOptions()
    for _, wind in ipairs(winds) do self.list:setOptions(wind) end
    self.list:AddDropdownValueChangedListener(self, "choose")

    for index, about in ipairs(tabs) do
        local path = "panel/row/tab" .. index - 1
        local tab = self:part(path, "CommonTabElement")
        self:write(path .. "/Text", about[1])
        tab:SetData(index, about[2], nil)
        tab:setPrompActive(index == 2)
        tab:AddCommonEventListen(function(text)
            tab:setPrompActive(false)
            self:write("panel/tabs/about", text)
        end)
    end

    self:switch("panel/spin/on", function(_, on) self:part("panel/spin/gear", "ModelSelfRotationCom"):starPlay(on) end)
    for _, tool in ipairs(tools) do self:switch("panel/watch/" .. tool, function(_, on) self:watch(tool, on) end) end
end

function Tools:OnShow()
    self.list:setValue(0)
    self:choose(0)
    self:part("panel/row/tab0", "Toggle").On = true
    for _, tool in ipairs(tools) do self:part("panel/watch/" .. tool, "Toggle"):SetQuietly(SceneObject.Find(tool .. "Tool(Clone)") ~= nil) end
end

-- A tool goes on when the page is closed: other windows are what one wants to watch.
function Tools:watch(tool, on)
    if not on then return Objects.Destroy(SceneObject.Find(tool .. "Tool(Clone)")) end
    Objects.Clone(self:node("panel/watch/" .. tool .. "Tool")).Active = true
end

function Tools:choose(index) self:write("panel/choice/chosen", "The " .. winds[index + 1]:lower() .. " wind") end

return Tools
