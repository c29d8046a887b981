-- Console lines that scripts answer themselves.

local data = require "Data/managers"

local console = {}

-- "//manager NAME" lists what a manager can do.
function console:OnCMD(line)
    local name = line:match("^//manager%s+(%S+)")
    if not name then return end
    local manager = data[name]
    if type(manager) ~= "table" then return print("There is no manager " .. name) end
    local members = {}
    for member in pairs(manager) do members[#members + 1] = tostring(member) end
    table.sort(members)
    print(name .. ": " .. table.concat(members, " "))
end

return console
