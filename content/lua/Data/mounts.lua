-- Getting on and off a mount is the server's word: everybody has to see it.

local ride, refine = 1, 2
local choose = 4
local mount_model, small_mount_model = 1, 8

local mounts = {}

local function records(section, class)
    local all, nodes = {}, DataManager.getInstance():getScriptSection(section).ChildNodes
    for i = 0, nodes.Count - 1 do all[#all + 1] = class(nodes:Item(i)) end
    return all
end

local function rank(node)
    local made = HorseRankVo()
    made:loadXML(node)
    return made
end

-- The mounts that one may ride. One that can be dyed has a model for each of its colours.
function mounts:all()
    if self.list then return self.list end
    local dyes = {}
    for _, dye in ipairs(records("horseDyes", DyeConfigVo)) do dyes[dye.huanhuaId] = dye end
    self.list = {}
    for i, rank in ipairs(records("horseRanks", rank)) do
        local mount, dye = { rank = rank, models = { rank.horseId }, colours = {} }, dyes[rank.horseId]
        for colour = 1, dye and dye:getElementCount() or 0 do
            local element = dye:getElement(colour - 1)
            mount.models[colour], mount.colours[colour] = element.models[0], element.color
        end
        self.list[i] = mount
    end
    return self.list
end

local function command(para, write)
    local request = LuaRequest(47, para)
    write(request.getBuffer)
    request:SendCmd()
end

function mounts:row(id) return GameTblManager.getInstance():getModeBaseVoByTypeAndId(mount_model, id) end

function mounts:choose(id)
    command(refine, function(buffer)
        buffer:writeByte(choose)
        buffer:writeUint32(id)
        buffer:writeUint32(0)
    end)
end

-- 1 asks for the mount, 0 leaves it.
local function sit(wanted) command(ride, function(buffer) buffer:writeByte(wanted) end) end

function mounts:leave() sit(0) end

EventManager.getInstance():AddLuaEvent("RefreshRideOrDown", function(_, wanted)
    sit(wanted)
    return false
end)

local behind = 2
local driver
EventManager.getInstance():AddLuaEvent("MainFollowStateChange", function()
    local me = GameMain.getInstance().m_SelfPlayer
    if me:checkFollowState(behind) then
        -- Whoever was invited hasn't chosen the driver, whose portrait leads down again.
        driver = me.mainDriver
        World.getInstance():setSelectAvatar(driver, true)
        UIManager.getInstance():ShowHintMsg("Press the portrait above to get off", "F4F1E6FF")
    elseif driver then
        -- What the guest does next isn't meant for him.
        if World.getInstance().curSelAvatar == driver then World.getInstance():clearSelectAvatar() end
        driver = nil
    end
    return false
end)

local small_mounts = {}
function small_mounts:getChildrenPetVoByidToQuelma(id) return GameTblManager.getInstance():getModeBaseVoByTypeAndId(small_mount_model, id) end

-- What guards its owner's back, by the item that calls it.
local guards = { [1] = { assetName = "fabao/lantern", scale = 0.6 } }
local guard_manager = {}
function guard_manager:GetEquipGuardByPropID(item) return guards[item] end

return { mountManager = mounts, childrenPetManager = small_mounts, equipGuardManager = guard_manager }
