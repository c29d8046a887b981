-- A copy of the town's square in which one is alone. Wren leads there whoever has heard her story to the end.

local dungeon_command, enter = 31, 43
local exit_window, effects = "ExitActivityMap", 6
local story = "story_light"

local quiet = {}

function quiet:go() LuaRequest(dungeon_command, enter):SendCmd() end

-- The question goes with the place.
function quiet:may_go()
    local game = GameMain.getInstance()
    local map = game and game.currMapVo
    return map ~= nil and map.mapId == 100 and not game.isInMirrorMap
end

local events = EventManager.getInstance()
events:AddLuaEvent("SceneEventEnd", function(_, film)
    if film == story and quiet:may_go() then
        UIManager.AskFor("Would you like to have the square to yourself for a while?", "Yes", "Not now", quiet, "go", "", "may_go", false)
    end
    return false
end)

events:AddLuaEvent("ChangeMirrorDungeon", function()
    local ui = UIManager.getInstance()
    ui:playUITransitionEffect("ProjectArt/UIeffect/Prefabs/mist", effects)
    quiet.there = GameMain.getInstance().isInMirrorMap
    if quiet.there then ui:Show(exit_window, "31-41-Back to the others?-1") else ui:Close(exit_window) end
    return false
end)

-- Whoever is taken elsewhere has left it as well.
events:AddLuaEvent("MapLoadCmp", function()
    if quiet.there then UIManager.getInstance():Close(exit_window) end
    quiet.there = false
    return false
end)

return { quietManager = quiet }
