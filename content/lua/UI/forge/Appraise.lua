-- Looks for hidden attributes in a worn piece. The lines roll until the server has drawn one.

local forge = require "Data/forge/steps"
local Appraise = require "UI/forge/pieces" (forge.appraise)

local group, found_most = 1, 4

local function config() return EquipDataManager.getInstance():GetEquipAppraisalGroupCfg(group) end
local function words(kind, value) return DataManager.getInstance():getProetyValueNameStr(kind, false, value) end

-- Kind and value of each attribute that the piece has.
local function found(item)
    local list = {}
    for i = 0, found_most - 1 do
        local own = item:getAppraisal(i)
        if own and own.pType > 0 then list[#list + 1] = { kind = own.pType, value = own.pValue } end
    end
    return list
end

function Appraise:prepare()
    self.rolling = self:part("panel/roll/lines", "AppraisalAttrRollEffect")
    self:press("panel/go", function()
        self.before = { item = self.item.thisId, list = found(self.item) }
        forge.ask(forge.appraise, self.item)
        self:sent()
    end)
end

function Appraise:OnShow()
    self.before = nil
    self.rolling:HideRollItem()
    self:draw()
end

function Appraise:OnHide() self.rolling:HideRollItem() end

function Appraise:kinds(item)
    local row = forge.base(item)
    return forge.is_precious(item) and config():GetRollAttrTypeList(row.pos, row.rankLv) or nil
end

function Appraise:lacks(item) return not forge.is_precious(item) and "Only purple and golden pieces hide something" or nil end

function Appraise:cost(item)
    return self:kinds(item) and { costPrice = config():GetCostMoneyByRank(forge.base(item).rankLv), getMaterialPropList = function() return {} end } or nil
end

-- Until the lines stand still, what has been drawn stays a secret.
function Appraise:show(item)
    local own = self.before and self.before.item == item.thisId and self.before.list or found(item)
    self:reveal("panel/full", #own == found_most)
    for i = 1, found_most do
        self:write("panel/lines/line" .. i, own[i] and words(own[i].kind, own[i].value) or "<color=#5F6E88>Nothing found yet</color>")
    end
end

function Appraise:answered(answer)
    if answer.kind ~= self.kind then return end
    local before, drawn = self.before and self.before.list or {}, nil
    for i, now in ipairs(found(self.item)) do
        local known = before[i]
        if not known or known.kind ~= now.kind or known.value ~= now.value then drawn = now end
    end
    if not drawn then
        self.before = nil
        return self:draw()
    end
    local lines, at = {}, 0
    local row = forge.base(self.item)
    -- A list of the client counts from 0.
    for i, kind in ipairs(self:kinds(self.item)) do
        local attribute = DataManager.getInstance():GetAttributeCfgVo(tonumber(kind))
        local most = config():GetRankMaxAttrValueByPos(row.pos, row.rankLv, tonumber(kind))
        local ours = tonumber(kind) == drawn.kind
        if ours then at = i end
        lines[i + 1] = ("%s-%d"):format(attribute and attribute.name or "", ours and drawn.value or most)
    end
    self.rolling:SetRollItemList(lines, function()
        self.before = nil
        self:part("panel/effect", "ParticleEffectCom"):rePlay()
        self:draw()
    end)
    self.rolling:SetRollIndex(at)
end

return Appraise
