-- Short films that play on a map, with the places of the camera and what is said.
--
-- A film begins when somebody tells it, when the player enters an area of its name, or when a model names it that is looked at.
-- The one with "entry" belongs to the way in: its map has special mark 1 (Map_c), and the loading screen stays until it begins.
-- UI/Film shows it. Objects with a MovieHideObjectCom are hidden meanwhile, as all that moves on the map and the player's own picture are.

local films = {}

-- at: from where the camera looks, and where it has got to after the seconds; look: at what.
local stories = {
    story_light = {
        map = 100, storyteller = 1010, head = 13,
        { seconds = 6, at = { { 95, 9, 173 }, { 92, 8, 176 } }, look = { 82, 2, 187 }, say = "When I was small there was no market.\nThere was the fountain, and the wind." },
        { seconds = 6, at = { { 40, 12, 76 }, { 36, 10, 66 } }, look = { 12, 8, 57 }, say = "Then somebody lit a lamp,\nso that nobody would be lost." },
        { seconds = 6, at = { { 70, 10, 66 }, { 78, 8, 60 } }, look = { 90, 4, 36 }, say = "The ships saw it.\nThey came, and they stayed." },
        { seconds = 4, at = { { 101, 5, 184 }, { 100, 4.5, 182.5 } }, look = { 97, 3, 177 }, say = "And one of them brought me.", own = true },
    },
    into_the_tower = {
        map = 106, entry = true,
        { seconds = 4, at = { { 34, 7, 13 }, { 31, 5.5, 16 } }, look = { 19, 3, 24 }, say = "Dust, thorns,\nand something that breathes.", own = true },
    },
}

function films:story(name) return stories[name] end

-- Only where it happened: nothing would be there to see.
function films:play(name)
    local story, map = stories[name], GameMain.getInstance().currMapVo
    if not story or not map or map.mapId ~= story.map then return false end
    UIManager.getInstance():Show("Film", name)
    return true
end

function films:told_by(npc)
    for name, story in pairs(stories) do
        if story.storyteller == npc then return self:play(name) end
    end
    return false
end

function films:ClearSceneData()
    if UIManager.getInstance():IsShow("Film") then UIManager.getInstance():Close("Film") end
end

EventManager.getInstance():AddLuaEvent("MapLoadCmp", function()
    for name, story in pairs(stories) do
        if story.entry then films:play(name) end
    end
    return false
end)
EventManager.getInstance():AddLuaEvent("AreaEventTriggerEvent", function(_, event)
    films:play(event.triggerEventName)
    return false
end)

return { filmManager = films }
