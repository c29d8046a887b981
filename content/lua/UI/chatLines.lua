-- What a click on a link of chat does. The first part of a link's key is its kind.

local data = require "Data/managers"

local links = {}

-- An item: id and count, or the number of a single piece, which the server describes.
links["1"] = function(rest)
    local tips = ToolTipsManager.getInstance()
    tips:setClickMousePos(Vector3(Input.PointerPosition.x, Input.PointerPosition.y, 0))
    local id, piece = rest:match("^(%d+)%$?(%d*)")
    local kind = GameTblManager.getInstance():getPropBaseVo(math.tointeger(tonumber(id)))
    if kind and kind.maxNum <= 1 and (tonumber(piece) or 0) > 1 then data.chatManager:ask_for_piece(math.tointeger(tonumber(piece)))
    else ToolTipsManager.ShowPropTips(math.tointeger(tonumber(id))) end
end

-- A player: name and id. Lines of the server may have a name that ends at its first blank, so the id counts.
links["3"] = function(rest)
    local id = math.tointeger(tonumber(rest:match("&(%d+)")))
    local own = GameMain.getInstance().m_SelfPlayer.roleVo
    if not id or own and own.tempID == id then return end
    local name = data.chatManager.names[id] or rest:match("^[^&]+")
    if name then data.luaPopMenuManager:at_player(name, id) end
end

local talk = {}

-- For OnHrefClick. A kind without an action yet says so.
function talk.follow(_, key)
    local kind, rest = key:match("^(%d+)%$(.*)$")
    if links[kind] then return links[kind](rest) end
    data.functionOpenManager:showFunAlertMsg()
end

return talk
