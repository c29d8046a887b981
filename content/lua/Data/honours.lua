-- The honours that stand above names, by the number that records carry.

local plates = { "king", "hero", "wanted" }

local titles = {}

-- Number, scale, folder and model.
function titles:getTitleVoByIdxToQuelma(title)
    local plate = plates[title]
    return plate and title .. "-1-title-title/" .. plate or ""
end

function titles:getSanShengTitleState() return false end

return { titleSetManager = titles }
