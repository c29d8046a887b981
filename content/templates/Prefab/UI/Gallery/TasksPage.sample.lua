-- Two tasks of the ruins with two more to take, and one of the tasks that servers share.
local ruins = require("Data/managers").ruinsDataManager
function ruins:getNoneTaskNum() return 2 end
function ruins:getTaskChatByid(_, _, done, wanted) return "Search the ruins " .. done .. "/" .. wanted end
local function main(id, type) return { id = id, type = type } end
local function step(id, sub, wanted, done) return { mainId = id, subId = sub, state = 1, stateInfoList = { { state = wanted, operate = done } }, subElementVo = {} } end
server("stAddRoleTaskListScriptUserCmd", { taskList = { main(2, 22), main(11, 22), main(3, 19) } })
server("stAddRoleTaskElementListScriptUserCmd", { taskList = { step(2, 2, 5, 2), step(11, 1, 3, 1), step(3, 1, 3, 0) } })
open()
