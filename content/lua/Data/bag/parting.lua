-- How the player parts with things for good. What is precious goes only after a question that names its price.

local bag = require "Data/bag/bag"
local forge = require "Data/forge/steps"
local holdings = require "Data/bag/holdings"

local rare, findings = 3, 4

-- Whether there is work in a piece: levels, a suit, gems or findings.
function bag:isForged(item)
    if not UIMiscUtils.isPropVo(item) then return false end
    if item.addLevel > 0 or item.suitLevel > 0 or item.equipGemVo and item.equipGemVo:isHavaGem() then return true end
    -- Hidden weapons are found with theirs.
    if forge.base(item).propType ~= forge.equipment then return false end
    for slot = 0, findings - 1 do
        local found = item:getAppraisal(slot)
        if found and found:isHaveValue() then return true end
    end
    return false
end

-- Whether there is work on the worn piece that it can take over.
local function takes_over(item)
    local other = forge.base(item).propType == forge.equipment and bag:equipIsCanWear(item) and bag:takes_over_from(item)
    return other and bag:isForged(other) or false
end

-- What nobody gives away by a slip, however common its kind may be.
function bag:isPrecious(item) return self:isForged(item) or self:is_better(item) or takes_over(item) end

-- "40 × Bread", "Captain's blade +7"
local function name_of(item)
    local name = forge.base(item).name
    return item.num > 1 and ("%d × %s"):format(item.num, name) or item.addLevel > 0 and ("%s +%d"):format(name, item.addLevel) or name
end

-- What speaks against it, as a further line.
local function warning(item)
    if bag:getCompareImgName(item) == "better" then
        return "\n<color=#F2C14E>It is better than what you wear" .. (takes_over(item) and ", whose levels and findings it can take over.</color>" or ".</color>")
    end
    if bag:is_better(item) then return ("\n<color=#F2C14E>From level %d on it is better than what you wear.</color>"):format(forge.base(item).needLevel) end
    if takes_over(item) then return "\n<color=#F2C14E>It could take over the work on what you wear.</color>" end
    return bag:isForged(item) and "\n<color=#F2C14E>Your work on it goes too; gems come back.</color>" or ""
end

-- The question goes when the thing is no longer there as it was.
local function ask(item, question, label, act)
    local asked = { yes = act }
    function asked.holds()
        local entry = holdings.by_id[item.thisId]
        return entry ~= nil and entry.grid == item.propPos.gridType and entry.num == item.num
    end
    UIManager.AskFor(question .. warning(item), label, "Keep it", asked, "yes", "", "holds", false)
end

-- What all of it brings; 0 for what nobody buys.
function bag:price_of(item) return forge.base(item).selPrice * math.max(1, item.num) end

function bag:onSellItem(item)
    local function sell()
        local request = rqSellObjectCmd()
        request.propThisId = item.thisId
        request:SendCmd()
    end
    if item.num < 2 and forge.base(item).qualityLv < rare and not self:isPrecious(item) then return sell() end
    ask(item, ("Sell %s for %d silver?"):format(name_of(item), self:price_of(item)), "Sell", sell)
end

-- Whoever gets it may keep it.
function bag:give_away(item, question, act)
    if self:isPrecious(item) then ask(item, question:format(name_of(item)), "Give it", act) else act() end
end

-- What is left of a piece that is taken apart, in words; nil for what can't be.
function bag.left_of(row) return EquipDataManager.getInstance():getItemsByRankAndQua(row.rankLv, row.qualityLv, row.pos, row.propType) end

function bag:take_apart(item)
    ask(item, ("Take the %s apart? That leaves %s."):format(name_of(item):lower(), self.left_of(forge.base(item)):lower()), "Take apart",
        function() DataManager.getInstance():equipResolveCmd(item.thisId) end)
end
