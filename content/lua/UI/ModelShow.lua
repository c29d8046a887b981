-- Shows a model of the table ModeBase_c, such as a mount: UIManager.getInstance():UIModelShow(id, kind, 1, "", false, true)

local ModelShow = require "UI/window" ()

function ModelShow:Init()
    self:press("CloseButton", self.close)
    self.figure = self:part("model", "UI3dModelCreater")
end

-- What it shows when nobody has asked for anything.
local mounts, stag = 1, 2

-- The client's console ("//openUI") gives kind and id as a list of words.
local function kind_and_id(shown)
    if not shown then return mounts, stag end
    local is_list, count = pcall(function() return #shown end)
    if is_list and count > 0 then return tonumber(shown[0]), tonumber(shown[1]) end
    return shown.type, shown.modelId
end

function ModelShow:Show(shown)
    local row = GameTblManager.getInstance():getModeBaseVoByTypeAndId(kind_and_id(shown))
    if not row then return self:close() end
    self:write("name", row.nameStr)
    self.figure:CreateHorseModel(row)
end

ModelShow.onUpdate = ModelShow.Show

return ModelShow
