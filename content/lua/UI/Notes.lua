-- A window without a line of C#: a slip of paper for things to remember. Good to copy from.
--
--   content/templates/Prefab/UI/Notes.xml    what it looks like; the names in there are the paths used here
--   content/config/UIConfig/windows.xml      uiName="Notes" binds the two
--   UIManager.getInstance():Show("Notes")    opens it; a second argument arrives in Show as data

local Notes = require "UI/window" ()

local stored = "Notes"

-- Once, before the window shows for the first time.
function Notes:Init()
    self:press("CloseButton", self.close)
    self:press("add", self.add)
    self.rows = {}
end

-- At each opening. What is heard here ends with the window.
function Notes:onAddEventListen()
    self:hear("MainUserLevelUp", function() self:write("title", "Notes (a new level!)") end)
end

function Notes:Show(data)
    self:write("title", "Notes")
    self.notes = {}
    for note in UIMiscUtils.GetString(stored):gmatch("[^\n]+") do table.insert(self.notes, note) end
    if data then table.insert(self.notes, data) end
    self:draw()
end

function Notes:add()
    local input = self:part("input", "InputField")
    if input.Value == "" then return end
    table.insert(self.notes, input.Value)
    input.Value = ""
    self:keep()
end

function Notes:keep()
    UIMiscUtils.SetString(stored, table.concat(self.notes, "\n"))
    self:draw()
end

-- A row is a copy of the hidden one in the template. A press strikes the note out.
function Notes:draw()
    for _, row in ipairs(self.rows) do Objects.Destroy(row) end
    self.rows = {}
    for i, note in ipairs(self.notes) do
        local row = Objects.Clone(self:node("list/rows/note"), self:node("list/rows").Transform)
        row.Active = true
        Parts.PartOf(row.Transform, "Text", "Text").Value = note
        row:GetComponent("Button").OnClick:Add(function()
            table.remove(self.notes, i)
            self:keep()
        end)
        self.rows[i] = row
    end
end

return Notes
