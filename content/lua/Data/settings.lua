-- Changes the player's settings: each acts at once and is kept on the device.

local settings = {}

-- Where the client looks for them at the next start. It keeps some by itself.
local keys = { shieldStr = "1_2", playerNum = "1_3", yinyueValue = "1_4", yinxiaoValue = "1_5" }
-- Those of the fight belong to the role.
local role_keys = { autoAttackRangType = "2_1", autoCollectStr = "2_2", autoHidden = "2_5", autoSuitSkill = "2_7" }

-- What can be hidden, and who wants to know of it. Pets are of several kinds.
local hidden = {
    players = { 1, "SETTING_EVENT_HIDE_PLAYER" },
    skills = { 2 },
    titles = { 3, "SETTING_EVENT_HIDE_TITLE" },
    monsters = { 4, "SETTING_EVENT_HIDE_MONSTER" },
    shaking = { 5 },
    sound = { 6, "SETTING_SOUND_VOLUME_STOP" },
    pets = { 11, "SETTING_EVENT_HIDE_PLAYERTHINGS", 12, 13, 15 },
}

function settings:get(name) return SettingDataBase.getInstance()[name] end

function settings:set(name, value)
    SettingDataBase.getInstance()[name] = value
    if keys[name] then UIMiscUtils.SetStringByNoUserID(keys[name], tostring(value)) end
    if role_keys[name] then UIMiscUtils.SetString(role_keys[name], tostring(value)) end
end

-- The kinds of things that automatic fighting picks up.
function settings:collects(kind) return SettingDataBase.getInstance():isAtuoCollect(tostring(kind)) end

function settings:collect(kind, on)
    -- 0 is no kind, and an empty text would count as never set.
    local kinds = { 0 }
    for other in ipairs(require("Data/drops").sceneMapDropManager.kinds) do
        local wanted = self:collects(other)
        if other == kind then wanted = on end
        if wanted then kinds[#kinds + 1] = other end
    end
    self:set("autoCollectStr", table.concat(kinds, "-"))
end

function settings:hides(what) return SettingDataBase.getInstance():isShield(hidden[what][1]) end

function settings:hide(what, on)
    local bit, event, more = hidden[what][1], hidden[what][2], { table.unpack(hidden[what], 3) }
    table.insert(more, bit)
    local meant = {}
    for _, kind in ipairs(more) do meant[kind] = true end
    -- 0 hides nothing, and an empty text would count as never set.
    local bits = { 0 }
    for other = 1, 31 do
        local set = SettingDataBase.getInstance():isShield(other)
        if meant[other] then set = on end
        if set then bits[#bits + 1] = other end
    end
    self:set("shieldStr", table.concat(bits, "-"))
    if not event then return end
    for _, kind in ipairs(more) do EventManager.getInstance():Send(event, kind) end
end

EventManager.getInstance():AddLuaEvent("PictureLowered", function()
    UIManager.getInstance():ShowHintMsg("The game was slow: the picture is simpler until the next start")
    return false
end)

function settings:isMyFrend() return false end

return { settingManager = settings }
