-- The main skill bar: the plain strike in the corner, the job's other skills around it and the one that rage allows. Beside them are those of a
-- suit, what one has borrowed, and the hidden weapon. The keys 1 to 0 press them too, and the space key jumps.

local SkillControl = require "UI/window" ()
local aim = require "UI/skillAim"

local slots, great, suit, lent, thrown = 9, 6, 7, 8, 9
local hidden_weapon = 4
local entered, left, dragged, dropped = 0, 1, 6, 7
local skill_tip, skills_frame = 26, 3
local moment = 0.5
-- So far a finger slips on a button.
local near = 40
-- So long after a talk its key may still be pressed once too often.
local habit = 1
-- So long what one has said may be on its way.
local patience = 5

local skills = SkillManager.getInstance
local function rage() return require("Data/managers").luaSkillManager end
local function key_of(slot) return (slot + 1) % 10 end
local function row_of(skill) return GameTblManager.getInstance():getSkillCfgVo(skill, 1) end

function SkillControl:Init()
    self.buttons = {}
    for slot = 0, slots do
        self.buttons[slot] = self:part("skill" .. slot, "SkillButton")
        self:write("skill" .. slot .. "/key", key_of(slot))
        self:explain(slot)
        self:aim(slot)
    end
    -- The ring lies behind the key's number.
    self:node("skill" .. lent .. "/limitCdImage").Transform:SetAsFirst()
    self:press("skill" .. great, self.too_calm)
    self:press("jump", self.jump)
    self:press("book", function() self:open_frame(skills_frame) end)
end

-- Whoever drags a skill off its button says where it goes. Pressed, it goes to the next enemy.
function SkillControl:aim(slot)
    local events, button = self:part("skill" .. slot, "EventRegister"), self.buttons[slot]
    local function listen(kind, action)
        events:registerEventCallback(function(e)
            local row = row_of(button.skillId)
            if row then action(row, e) end
        end, kind)
    end
    listen(dragged, function(row, e)
        self:look_away()
        if e.Button == 0 and aim:goes_to_point(row) then aim:drag(row, e.PressPosition, e.Position) end
    end)
    -- What isn't aimed is called off by letting go elsewhere.
    listen(dropped, function(row, e)
        if e.Button ~= 0 then return end
        if aim:stop() then return button:clickSkill() end
        local x, y = e.Position.x - e.PressPosition.x, e.Position.y - e.PressPosition.y
        if x * x + y * y < near * near then button:onButtonClick() end
    end)
end

function SkillControl:jump() GameMain.getInstance().m_SelfPlayer:jumpToForward() end

-- Grey while one is held, or in the air already.
function SkillControl:draw_jump()
    local may = GameMain.getInstance().m_SelfPlayer:mayJump()
    if may == self.may_jump then return end
    self.may_jump = may
    UIMiscUtils.setImageGray(self:part("jump", "Image"), not may)
end

-- Whoever talks goes on with the same key, and nobody jumps off the way that a talk has begun, unless somebody fights him there.
function SkillControl:may_dodge()
    if UIManager.getInstance():IsShow("VisitNpc") or GameTime.RealNow < (self.talks_until or 0) then return false end
    local me = GameMain.getInstance().m_SelfPlayer
    return me.isInFightState or not (me.moveProtected and me:isMoving())
end

function SkillControl:keys()
    self:draw_jump()
    -- Behind a window or a question, such as the one after a login elsewhere, nobody fights.
    if not Input.AnyKeyDown or not MyKeyBoardCharacterController.ReachesGame() then return end
    if Input.KeyDown(KeyCode.Space) and self:may_dodge() then self:jump() end
    for slot = 0, slots do
        local row = Input.KeyDown(KeyCode["D" .. key_of(slot)]) and row_of(self.buttons[slot].skillId)
        if row then
            self.buttons[slot]:onButtonClick()
            EventTriggerListener.Press(self:node("skill" .. slot))
            if slot == great then self:too_calm() end
        end
    end
end

-- Whoever rests the pointer on a skill reads what it does.
function SkillControl:explain(slot)
    local events = self:part("skill" .. slot, "EventRegister")
    events:registerEventCallback(function(e)
        -- A press has closed what lay over it, such as a talk: the pointer hasn't moved since, and means no skill.
        if e.Position == e.PressPosition then return end
        self.pointed, self.since = slot, GameTime.RealNow
        Frames.remove(self.rest, self)
        Frames.add(self.rest, self)
    end, entered)
    events:registerEventCallback(function() self:look_away() end, left)
    self:press("skill" .. slot, self.look_away)
end

function SkillControl:rest()
    if GameTime.RealNow - self.since < moment then return end
    local news = ToolTipsManager.IsNewsShown
    if self.explains then
        -- What comes meanwhile needs the place.
        if news and not self.beside_news then self:look_away() end
        return
    end
    local row, tips = row_of(self.buttons[self.pointed].skillId), ToolTipsManager.getInstance()
    if not row then return Frames.remove(self.rest, self) end
    self.explains, self.beside_news = true, news
    tips:StandAtSkills()
    tips:showToolTips(skill_tip, row, false)
end

function SkillControl:look_away()
    Frames.remove(self.rest, self)
    if not self.explains then return end
    self.explains = false
    ToolTipsManager.getInstance():hideToolTips()
end

function SkillControl:OnEnable() Frames.add(self.keys, self) end
function SkillControl:OnDisable()
    Frames.remove(self.keys, self)
    self:look_away()
end

function SkillControl:onAddEventListen()
    for _, event in ipairs { "UpdateSkillControl", "RefreshSkillControl", "SkillUpdate", "RefreshSkillState", "MainRoleJobChange", "AssistSkillChange" } do self:hear(event, self.draw) end
    self:hear("StartSkillCd", self.rest_together)
    self:hear("UpdateAngerySkill", self.draw)
    self:hear("UpdateAngeryValue", self.draw_rage)
    self:hear("UpdateBagItem", self.draw_arrows)
    self:hear("WIN_CLOSE", function(_, window)
        if window == "VisitNpc" then self.talks_until = math.max(self.talks_until or 0, GameTime.RealNow + habit) end
    end)
    self:hear("WIN_OPEN", function(_, window)
        if window == "VisitNpc" then self.said, self.talks_until = false, nil end
    end)
    self:hear("VISITNPC_ANSWER", function() self.said, self.talks_until = true, GameTime.RealNow + patience end)
    for _, event in ipairs { "AddMainTask", "FinishMainTask", "UpdateTask", "DeleteSubTask", "DeleteMainTask", "UpdateDailyTask", "RequestRefused" } do
        self:hear(event, function()
            if self.said then self.said, self.talks_until = false, GameTime.RealNow + habit end
        end)
    end
end

-- Skills of one group rest together: each button hears of its own skill only.
function SkillControl:rest_together()
    for slot, button in pairs(self.buttons) do
        -- What is borrowed rests by itself.
        local left = button.skillId ~= 0 and skills():getSkillLastCD(button.skillId, slot == lent and 1 or 0) or 0
        if left == 0 then button:ClearCdEffect() elseif not button:IsCding() then button:BeginCoolDown(left) end
    end
end

function SkillControl:Show() self:draw() end
function SkillControl:onUpdate() self:draw() end

local function skill_in(slot)
    if slot == great then return skills().angerySkillId end
    if slot == lent then return rage():borrowed() end
    if slot == thrown then return skills():GetAssistSkillId(hidden_weapon) end
    local list = slot == suit and skills():getHasSuitSkills() or slot < great and skills():getJobSkillIds(skills():getCurVildJob())
    local place = slot == suit and 0 or slot
    return list and place < #list and list[place] or 0
end

function SkillControl:draw()
    for slot = 0, slots do
        local button, skill = self.buttons[slot], skill_in(slot)
        self:reveal("skill" .. slot, skill ~= 0)
        if skill == 0 then
            button:clearSkill()
        else
            self:write("skill" .. slot .. "/level", "Lv " .. row_of(skill).needLevel)
            if slot == lent then button:setCloneIdTime(rage():borrowed()) end
            if button.skillId ~= skill then button:ClearCdEffect() end
            button:setSkillId(skill, false, true, true)
            button:setSkillLockState()
            button.notStudySkillClick = function(id) UIManager.getInstance():ShowHintMsg("You learn this at level " .. row_of(id).needLevel) end
        end
    end
    -- Some may have begun to rest before the bar was there, or before a cut.
    self:rest_together()
    self:draw_rage()
    self:draw_arrows()
end

-- Whether the player has all that one of its sub-skills needs.
local function can_rise(entry)
    if not entry or not skills():isSkillStudy(entry.skillId) then return false end
    for i = 0, #entry.subSkillIDList - 1 do
        if skills():subSkillCanUpgrade(entry.skillId, entry.subSkillIDList[i], nil) == 0 then return true end
    end
    return false
end

function SkillControl:draw_arrows()
    for slot = 1, great - 1 do self.buttons[slot]:playUpEff(can_rise(skills():getJobSkillId(skills():getCurVildJob(), slot))) end
end

function SkillControl:draw_rage()
    local button, share = self.buttons[great], rage().rage / rage():full_rage()
    self:reveal("rage", button.skillId ~= 0)
    if button.skillId == 0 then return end
    self:part("rage", "Image").FillAmount = share
    button:setSkillId(button.skillId, false, true, share >= 1)
    button:setSkillIconGrayState(share < 1)
end

function SkillControl:too_calm()
    if rage().rage < rage():full_rage() then UIManager.getInstance():ShowHintMsg("Not yet: your rage grows with each blow") end
end

return SkillControl
