-- Plays a story of Data/films on the map: takes the camera, hides all that doesn't belong to it, and gives everything back at the end.

local films = require("Data/films").filmManager

local Film = require "UI/window" ()

-- The reason "Movie", by which windows and people are hidden, and the canvases between the scene and the film.
local movie, first_canvas, last_canvas = 7, 1, 9
local fade = 0.6
-- How far the words stand above the lower edge.
local words_at = 115

local function put_away(hidden)
    local world, ui = World.getInstance(), UIManager.getInstance()
    world.isPlayMovie = hidden
    world:setSceneRootShieldState(movie, hidden)
    world:setPetNpcListShieldState(movie, hidden)
    for canvas = first_canvas, last_canvas do ui:SetCanvasActive(canvas, not hidden, movie) end
end

function Film:Init() self:press("all", self.close) end

function Film:Show(name)
    local story = films:story(name)
    if self.story then return end
    if not story then return self:close() end
    self.name, self.story, self.shot, self.began = name, story, 0, GameTime.Now
    local cameras = CameraManager.getInstance()
    self.rig = cameras:GetTransformForPos()
    if not self.rig then return self:close() end
    cameras:SetCameraFollowTarget(false)
    put_away(true)
    EventManager.getInstance():Send("SceneEventStart", name)
    Frames.add(self.tick, self)
    self:tick()
end

function Film:next()
    self.shot, self.began = self.shot + 1, GameTime.Now
    local shot = self.story[self.shot]
    if not shot then return self:close() end
    UIMiscUtils.showMovieChatBubble(shot.own and 2 or 1, shot.say, 0, words_at - self.transform.Height / 2, shot.seconds - fade, self.story.head)
end

function Film:tick()
    local shot = self.story[self.shot]
    if not shot or GameTime.Now - self.began >= shot.seconds then
        self:next()
        shot = self.story and self.story[self.shot]
        if not shot then return end
    end
    local past = GameTime.Now - self.began
    local way, from, to = past / shot.seconds, shot.at[1], shot.at[2]
    self.rig.Position = Vector3(from[1] + (to[1] - from[1]) * way, from[2] + (to[2] - from[2]) * way, from[3] + (to[3] - from[3]) * way)
    self.rig:LookAt(Vector3(shot.look[1], shot.look[2], shot.look[3]))
    self:part("dark", "FadeGroup").Alpha = math.max(0, 1 - past / fade, 1 - (shot.seconds - past) / fade)
end

function Film:onClose()
    if not self.story then return end
    Frames.remove(self.tick, self)
    self.story, self.rig = nil, nil
    UIManager.getInstance():Close("movieChatBubble")
    CameraManager.getInstance():SetCameraFollowTarget(true)
    put_away(false)
    EventManager.getInstance():Send("SceneEventEnd", self.name)
end

function Film:OnDestroy() self:onClose() end

return Film
