-- The script side of people and monsters in the scene.

local ui = UIManager.getInstance

local scene = {}

-- Hooks that scripts add to avatars. The own player's skill bar belongs to them.
local own_player = {}

-- Ships and whoever carries a brick have bars of their own.
local bars = { "SkillControl", "ShipSkillControl", "MoveBrikSkillControl" }
local ship_bar, brick_bar = bars[2], bars[3]

-- Automatic fighting casts what its bar holds, if it reaches anybody: the last that is ready, or else the first.
local function choose_skills(bar)
    local skills, chosen = SkillManager.getInstance(), {}
    local function take(skill)
        local row = GameTblManager.getInstance():getSkillCfgVo(skill, 1)
        if row and row.attackGridDistance > 0 then table.insert(chosen, skill) end
    end
    local function take_all(list)
        for i = 0, list and list.Count - 1 or -1 do take(list[i]) end
    end
    if bar == ship_bar then
        take_all(DataManager.getInstance():getWarShipSkillData(require("Data/managers").warshipManager:getRank()))
        take_all(skills:getCurrShipHuanhuaSkills())
    elseif bar == brick_bar then
        for skill in require("Data/managers").allianceRobBrickManager:getTempleInfoSkills():gmatch("%d+") do take(tonumber(skill)) end
    end
    skills:setCurUseSkillList(#chosen > 0 and chosen or nil)
end

function own_player:initSkillControl()
    local at_sea = World.getInstance():isInSeasMap()
    local used = at_sea and ship_bar or GameMain.getInstance().m_SelfPlayer.moveBrickState and brick_bar or bars[1]
    for _, bar in ipairs(bars) do
        if bar ~= used then ui():Close(bar) end
    end
    ui():Show(used)
    choose_skills(used)
    if at_sea then ui():Show("SeaUI") else ui():Close("SeaUI") end
end

-- Only out in the field do players fight each other, and not from a safe place.
function own_player:checkPkRule()
    local here = World.getInstance():getCurrentMapConfig()
    return not here or here.showMapType == 1 and not GameMain.getInstance().m_SelfPlayer:isInAbsoluteArea()
end

-- A new level may bring a better ship.
EventManager.getInstance():AddLuaEvent("MainUserLevelUp", function()
    EventManager.getInstance():Send("Event_Up_Info")
    if World.getInstance():isInSeasMap() then choose_skills(ship_bar) end
    return false
end)

-- Statues are nobody's enemies.
local honoured = "FFD76A"

-- Whoever hides monsters still sees the people, what grows and what can be opened.
local function hidden_with_monsters(avatar)
    if not avatar.npcCfg:isMonster() then return false end
end

function scene:luaCreateGameAvatarFun(class, avatar)
    if class == "HumanNpc" then return { getNameColor = function() return honoured end } end
    if class == "SceneMonster" or class == "RoleSceneMoster" then
        return { getGlobalShieldState = function() return hidden_with_monsters(avatar) end }
    end
    if class ~= "MainPlayer" then return nil end
    local hooks = {}
    for name, hook in pairs(own_player) do hooks[name] = hook end
    return hooks
end

function scene:npcCanCollection() return true end

local gathering, at_the_rod = 11, 128
local fighting = { [17] = true, [25] = true }

local states = {}

-- Ordinary monsters show their life only while they fight.
function states:processStateEffect(avatar, state, begins)
    if not avatar then return end
    if fighting[state] then avatar:setHpBarBattleVisible(begins) end
    if state == gathering and avatar:isMainRole() then
        avatar:setGatherState(begins)
        EventManager.getInstance():Send("GATHER_STATE", begins)
    end
    if state == at_the_rod and avatar:isMainRole() then require("Data/fishing").told(begins) end
end

local titles = {}
function titles:getLuaTitleInfo() end
function titles:Init() end
function titles:RemoveTitle() end
function titles:setTitleRootVisible() end
function titles:clearTitleRootActiveState() end

local relive = {}
function relive:getMapReviveBtnTimeVo() end
function relive:isMapShowRelive() return true end
-- Whoever looks at a duel hears of it when he is back.
function relive:onMainPlayerRelive()
    if not ArenaPkManager.IsInArenaScene then ui():Show("Relive") end
end

return { luaSceneManager = scene, luaStateManager = states, luaAvatarTitleManager = titles, luaReliveManager = relive }
