-- Numbers and names as players read them.

local words = {}

-- 950, 12,345 and 1.2M.
function words.short(value)
    if value >= 1000000000 then return string.format("%.1fB", value / 1000000000) end
    if value >= 1000000 then return string.format("%.1fM", value / 1000000) end
    local text = string.format("%d", value // 1)
    return #text > 3 and text:sub(1, -4) .. "," .. text:sub(-3) or text
end

function words.percent(value, whole) return whole > 0 and math.min(100, value * 100 / whole) or 0 end

-- The name of a player or a guild, wherever it is shown: without its server, and without effect of any mark in it.
-- Commands and comparisons take the name as the record has it.
words.name = UIMiscUtils.nameOfPlayer

return words
