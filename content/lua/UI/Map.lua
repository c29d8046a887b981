-- The large map: where one is, who and what there is, and the way there. A press on the land walks to it, a press on somebody goes to see him.

local places = require "Data/places"
local Map = require "UI/window" ()

local person_mark, monster_mark, thing_mark = Color(0.55, 0.9, 1, 1), Color(1, 0.42, 0.35, 1), Color(0.6, 0.9, 0.45, 1)
local click, by_place, by_person = 4, 0, 1
local dots_apart = 9
-- Where a name may stand: above or below its dot, or for a place as near as there is room.
local name_heights, place_heights = { 13, -13, 26, -26, 39, -39 }, { 0, 14, -14, 24, -24, 34, -34 }
local line_height, dot_size = 14, 9

local function me() return GameMain.getInstance().m_SelfPlayer end

function Map:Init()
    self:press("CloseButton", self.close)
    self.picture_node = self:node("land/picture")
    self.land = self.picture_node.Transform
    self:part("land/picture", "EventRegister"):registerEventCallback(function(event)
        local inside, at = UIMiscUtils.screenPosToLocalPos(event, self.land)
        local size = self.land.Size
        if inside then self:walk_to((at.x + size.x / 2) / self.cell.x, (at.y + size.y / 2) / self.cell.y) end
    end, click)
    self.made, self.names, self.dots = {}, {}, {}
end

function Map:onAddEventListen()
    for _, event in ipairs { "MainRoleGridChange", "IS_AUTOMOVE", "IS_STOPMOVE", "MOVE_COMPLETE" } do self:hear(event, self.draw_self) end
    self:hear("MapLoadCmp", self.draw)
end

function Map:Show() self:draw() end
function Map:onUpdate() self:draw() end

-- A copy of a hidden part, which goes when another map is drawn.
function Map:copy(path)
    local template = self:node(path)
    local node = Objects.Clone(template, template.Transform.Parent)
    node.Active = true
    table.insert(self.made, node)
    return node.Transform
end

function Map:draw()
    for _, node in ipairs(self.made) do Objects.Destroy(node) end
    self.made, self.names = {}, {}
    local map = GameMain.getInstance().currMapVo
    local row = World.getInstance():getCurrentMapConfig()
    if not map or not row then return end
    self:write("title", map:getMapShowName())
    self:picture("land/picture", "BigMap/" .. row.xmlfile)
    self:part("land/picture", "Image"):SetNativeSize()
    local room, size = self:node("land").Transform.Size, self.land.Size
    local scale = math.min(room.x / size.x, room.y / size.y)
    self.land.SizeDelta = Vector2(size.x * scale, size.y * scale)
    self.cell = Vector2(size.x * scale / map.tileCol, size.y * scale / map.tileRow)

    local elements = DataManager.getInstance():getMapElementDataById(map.mapId)
    local all = {}
    if elements then
        for id, element in pairs(elements.m_elementDict) do
            local kind = GameTblManager.getInstance():getNpcBaseCfgData(id)
            if kind and not element.hideMark then table.insert(all, { kind = kind, at = element }) end
        end
    end
    -- People first, then by level, as one meets them.
    local function rank(one) return one.kind:isMonster() and 1000 + one.at.lowLv or one.kind:isResourceNpc() and 900 or 0 end
    table.sort(all, function(a, b)
        local x, y = rank(a), rank(b)
        if x ~= y then return x < y end
        return a.kind.npcId < b.kind.npcId
    end)
    for _, one in ipairs(all) do self:take(one.at.pt.x * self.cell.x, one.at.pt.y * self.cell.y, dot_size, dot_size) end
    for _, place in ipairs(places.names[row.xmlfile] or {}) do self:show_place(place) end
    for _, one in ipairs(all) do self:show_one(one.kind, one.at) end
    self:draw_self()
end

function Map:put(node, x, y) node.AnchoredPosition = Vector2(x * self.cell.x, y * self.cell.y) end

function Map:take(x, y, width, height) table.insert(self.names, { x = x, y = y, width = width, height = height }) end

-- Where a name goes, seen from its point: close above or below, beginning or ending there, to a side, or further off, wherever nothing else stands.
function Map:find_room(text, at, heights)
    local width = text.PreferredWidth
    local function is_free(x, y)
        if math.abs(at.x + x - self.land.Size.x / 2) > (self.land.Size.x - width) / 2 then return false end
        for _, other in ipairs(self.names) do
            if math.abs(other.x - at.x - x) < (other.width + width) / 2 and math.abs(other.y - at.y - y) < (other.height + line_height) / 2 then return false end
        end
        return true
    end
    local aside = (width + dot_size) / 2 + 2
    local function room()
        for i, above in ipairs(heights) do
            -- Further off it could be taken for the name of something else.
            for _, x in ipairs(i == 3 and { -aside, aside } or {}) do
                for _, y in ipairs { 0, heights[1] / 2, heights[2] / 2 } do
                    if is_free(x, y) then return x, y end
                end
            end
            for _, x in ipairs { 0, width / 3, -width / 3 } do
                if is_free(x, above) then return x, above end
            end
        end
        return 0, heights[1]
    end
    local x, y = room()
    self:take(at.x + x, at.y + y, width, line_height)
    return Vector2(x, y)
end

function Map:show_place(place)
    local name = self:copy("land/picture/place")
    self:put(name, place[1], place[2])
    local text, at = name.Owner:GetComponent("Text"), name.AnchoredPosition
    text.Value = place[3]
    local room = self:find_room(text, at, place_heights)
    name.AnchoredPosition = Vector2(at.x + room.x, at.y + room.y)
end

function Map:show_one(kind, element)
    local monster = kind:isMonster()
    local color = monster and monster_mark or kind:isResourceNpc() and thing_mark or person_mark
    local levels = element.highLv > element.lowLv and element.lowLv .. " to " .. element.highLv or element.lowLv
    local function go()
        if monster then return self:walk_to(element.pt.x, element.pt.y) end
        -- Nobody talks or gathers while looking at a map. Whoever else waits to talk is forgotten first.
        self:go(element.pt.x, element.pt.y, kind.npcId)
        self:close()
    end

    local mark = self:copy("land/picture/person")
    self:put(mark, element.pt.x, element.pt.y)
    Parts.PartOf(mark, "dot", "Image").Color = color
    local name = Parts.PartOf(mark, "name", "Text")
    name.Value, name.Color = kind.name, color
    name.Transform.AnchoredPosition = self:find_room(name, mark.AnchoredPosition, name_heights)
    mark.Owner:GetComponent("Button").OnClick:Add(go)

    local row = self:copy("list/rows/row")
    Parts.PartOf(row, "name", "Text").Value = kind.name
    Parts.PartOf(row, "about", "Text").Value = monster and "Level " .. levels or places.people[kind.npcId] or ""
    UIResManager.getInstance():changeImgSprite(Parts.PartOf(row, "head", "Image"), "UITexture/npc/" .. kind.headId .. "_head.png", false)
    row.Owner:GetComponent("Button").OnClick:Add(go)
end

function Map:go(x, y, person)
    me():StopMoveAndAttack("Map", true, false)
    me():OnUserOptionMove()
    return me():MoveToAttack(x // 1, y // 1, 0, person or 0, person and by_person or by_place, "Big map click", true, true)
end

function Map:walk_to(x, y)
    if World.getInstance():IsObtacle(y // 1, x // 1, false, false, false) then return UIManager.getInstance():ShowHintMsg("Nobody can walk there") end
    self:go(x, y)
    self:draw_self()
end

-- The own arrow, and the way that is left.
function Map:draw_self()
    if not self.cell or not me().roleVo then return end
    local here = me():GetGridPos()
    local arrow = self:node("land/picture/self").Transform
    self:put(arrow, here.x, here.y)
    local heading = me():getTransformForDir()
    if heading then arrow.LocalEuler = Vector3(0, 180, heading.Euler.y) end
    arrow:SetAsLast()

    local from, used = Vector2(here.x * self.cell.x, here.y * self.cell.y), 0
    local way = me():getWillPaths() or {}
    local next = me():getMoveTarget()
    local function lead(point)
        local to = Vector2(MapLoader.pos3DToGridX(point.x) * self.cell.x, MapLoader.pos3DToGridY(point.z) * self.cell.y)
        local x, y = to.x - from.x, to.y - from.y
        local length = math.sqrt(x * x + y * y)
        for far = dots_apart, length, dots_apart do
            used = used + 1
            self:dot(used, from.x + x * far / length, from.y + y * far / length)
        end
        from = to
    end
    if next.x ~= 0 or next.z ~= 0 then lead(next) end
    for i = 0, #way - 1 do lead(way[i]) end
    for i = used + 1, #self.dots do self.dots[i].Active = false end
    local goal = self:node("land/picture/goal")
    goal.Active = used > 0
    goal.Transform.AnchoredPosition = from
end

function Map:dot(number, x, y)
    local dot = self.dots[number]
    if not dot then
        local template = self:node("land/picture/way/dot")
        dot = Objects.Clone(template, template.Transform.Parent)
        self.dots[number] = dot
    end
    dot.Active = true
    dot.Transform.AnchoredPosition = Vector2(x, y)
end

return Map
