-- Skills outside their own windows.

local Skills = require "UI/window" ()

local shown = { 101, 102, 103, 104, 105, 106 }

function Skills:Init()
    local options = ItemRenderParam.CreateDefealtItemRenderParam(self.behaviour, true)
    for i, skill in ipairs(shown) do
        local row = GameTblManager.getInstance():getSkillCfgVo(skill, 1)
        local cell = self:part("panel/cells/cell" .. i, "SkillItemRender")
        cell:SetData(i, row, options)
        cell:setNumTxt(tostring(i))
        cell.onClickDown = function() self:write("panel/cells/chosen", row.name) end
    end
end

return Skills
