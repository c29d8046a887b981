-- The menu at somebody's name: what one can do with another player.
--
--   menus:at_player(name, id)      opens it at the pointer; an id of 0 stands for somebody who is only known by name

local commands = require "Data/commands"
local words = require "UI/words"

local tips_canvas = 9
local watch_command, watch_para = 3, 6
local edge, top, row_height, gap = 8, 38, 36, 4
local near_enough, beside = 3, 1.8

local events = EventManager.getInstance
local function data() return require "Data/managers" end
local function own() return GameMain.getInstance().m_SelfPlayer end
local function player(id) return id ~= 0 and ScenePlayerManager.getInstance():getPlayer(id) end

local menus = { entries = {}, rows = {} }

-- Following goes on until the player walks or is led somewhere else, fights by himself, or the other one is gone.
local follow = {}

function follow:tick(seconds)
    self.wait = self.wait - seconds
    if self.wait > 0 then return end
    self.wait = 0.4
    local me, other = GameMain.getInstance().m_SelfPlayer, player(self.id)
    if not other then return self:stop(self.name .. " is out of sight") end
    local here, there = me:getPos(), other:getPos()
    local x, z = there.x - here.x, there.z - here.z
    local way = math.sqrt(x * x + z * z)
    -- One step short, beside the other one.
    local part = (way - beside) / way
    if way > near_enough then me:gotoPos(Vector3(here.x + x * part, there.y, here.z + z * part)) end
end

function follow:start(name, id)
    self:stop()
    own():StopMoveAndAttack("follow", true, false)
    own():OnUserOptionMove()
    self.name, self.id, self.wait = words.name(name), id, 0
    Frames.add(self.tick, self)
    UIManager.getInstance():SetFollowMark("You follow " .. self.name)
end

function follow:stop(why)
    if not self.id then return end
    self.id = nil
    Frames.remove(self.tick, self)
    UIManager.getInstance():SetFollowMark("")
    if why then UIManager.getInstance():ShowHintMsg(why, "F4F1E6FF") end
end

for _, event in ipairs { "ClickMoveTerrain", "EXECUT_JOYSTICK_OPT", "IS_AUTOMOVE", "AutoAttackStateChange" } do
    events():AddLuaEvent(event, function()
        if event ~= "AutoAttackStateChange" or GameMain.getInstance().m_SelfPlayer:isAutoAttacking() then follow:stop() end
        return false
    end)
end

local function guild() return GuildManager.getInstance() end
local invitation = 1

-- Only whom one sees is known to have no guild.
local function may_join(id)
    local other = player(id)
    return guild():canChangeGuildDataForLua(invitation) and not (other and other.roleVo.dwGuildID ~= 0)
end

local function invite_to_guild(name, id)
    guild():handleGuildInvite(name, id, guild().guildBaseInfo.guildName, 0)
end

-- Two may share a mount; whoever does gets off before anything else.
local function rides_alone() return own():checkFollowState(0) end
local down = 2
local function invite_to_ride(name)
    if rides_alone() then own():inviteRide(name) else own():rideOrDown(down, false) end
end

-- Label and action of each entry that something answers; the others don't show. "near": only for somebody on this map; "when" may refuse it.
local known = {
    [PopMenuType.TARGET] = { "Select", function(_, id) World.getInstance():chooseAvatar(player(id)) end, near = true },
    [PopMenuType.WATCH] = { "Look at", function(name) menus:onWatchPlayerRqst(name) end },
    [PopMenuType.CHAT] = { "Whisper", function(name) data().chatManager:talk_to(name) end },
    [PopMenuType.ADD_IN_TEAM] = { "Invite to the team", function(name) data().teamManager:InviteTeam(name) end },
    [PopMenuType.INVITE_JOINGUILD] = { "Invite to the guild", invite_to_guild, when = may_join },
    [PopMenuType.ROLL_NAME] = { "Follow", function(name, id) follow:start(name, id) end, near = true },
    [PopMenuType.INVITE_RIDE] = { function() return rides_alone() and "Invite to ride" or "Get off" end, invite_to_ride, near = true },
    [PopMenuType.APPLY_RIDE] = { "Ask for a ride", function(name) own():applyRide(name) end, near = true, when = rides_alone },
    [PopMenuType.TASK_SHANGJIN] = { "Daily tasks", function() data().levelManager:daily() end },
    [PopMenuType.TASK_GOGUAJI] = { "Hunt in the old field", function() data().levelManager:hunt() end },
}
-- Menus that aren't about a player.
local titles = { taskClick = "Meanwhile" }
local for_players = { PopMenuType.WATCH, PopMenuType.CHAT, PopMenuType.TARGET, PopMenuType.ROLL_NAME, PopMenuType.ADD_IN_TEAM, PopMenuType.INVITE_RIDE, PopMenuType.APPLY_RIDE,
    PopMenuType.INVITE_JOINGUILD }

local function node(name) return menus.transform:Find(name).Owner end

function menus:Init(transform)
    self.transform = transform
    self.ground, self.title, self.pattern = node("popMenu"), node("popMenu/title"), node("popMenu/item")
end

function menus:clearMenuState()
    self.entries, self.name, self.id = {}, "", 0
    for _, row in ipairs(self.rows) do row.Active = false end
end

function menus:addMenu(name, id, kinds)
    self.name, self.id = name, id
    for i = 0, #kinds - 1 do
        local entry = known[kinds[i]]
        if entry and (not entry.near or player(id)) and (not entry.when or entry.when(id)) then table.insert(self.entries, entry) end
    end
end

function menus:changePopBg(ground, button)
    for place, picture in pairs { [self.ground] = ground, [self.pattern] = button } do
        if picture ~= "" then UIResManager.getInstance():changeImgSprite(place:GetComponent("Image"), picture, false) end
    end
end

-- Hangs from the pointer, or stands on it where the screen ends below.
function menus:showMenu(at, width)
    if #self.entries == 0 then return self:close() end
    local ground, screen = self.ground.Transform, self.transform
    self.title:GetComponent("Text").Value = titles[self.name] or words.name(self.name)
    local height = top + #self.entries * (row_height + gap) + edge - gap
    ground.SizeDelta = Vector2(width > 0 and width or ground.SizeDelta.x, height)
    for i, entry in ipairs(self.entries) do self:row(i, entry) end
    local point = UIMiscUtils.SceneToLocalPoint(at, screen, tips_canvas)
    local right, bottom = screen.Size.x / 2, -screen.Size.y / 2
    local x = math.min(point.x, right - ground.SizeDelta.x)
    local y = point.y - height < bottom and math.min(point.y + height, -bottom) or point.y
    ground.AnchoredPosition = Vector2(x, y)
    self.ground.Active = true
end

function menus:row(i, entry)
    local row = self.rows[i]
    if not row then
        row = Objects.Clone(self.pattern, self.ground.Transform)
        row.Transform.AnchoredPosition = Vector2(0, -top - (i - 1) * (row_height + gap))
        self.rows[i] = row
    end
    row.Active = true
    local render = row:GetComponent("MenuItemRender")
    render:setInfo("entry" .. i, type(entry[1]) == "function" and entry[1]() or entry[1], "")
    render:AddClickEventListen(function()
        local name, id = self.name, self.id
        self:close()
        entry[2](name, id)
    end)
end

function menus:setMaskSize() end
function menus:close() if self.ground then self.ground.Active = false end end
function menus:clearPopupMenu() self:close() end
function menus:OnDestroy() self.transform, self.ground, self.title, self.pattern, self.rows = nil, nil, nil, nil, {} end

function menus:at_player(name, id)
    if name == GameMain.getInstance().m_SelfPlayer:getRoleName() then return end
    local menu = UIManager.getInstance().m_popMenuUI
    menu:clearMenuState()
    menu:addMenu(name, id or 0, for_players)
    menu:showMenu(Input.PointerPosition, 0, 0)
end

-- The answer opens the page that shows the other player.
function menus:onWatchPlayerRqst(name)
    local request = LuaRequest(watch_command, watch_para)
    request.getBuffer:writeString(name, 33)
    request:SendCmd()
end

function menus:EnterLogin()
    follow:stop()
    self:close()
end

return { luaPopMenuManager = menus }
