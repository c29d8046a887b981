-- A role of level 12 with something of everything.
own { level = 12 }
local function main(id, type, name) return { id = id, type = type, name = name } end
local function step(id, sub, wanted, done) return { mainId = id, subId = sub, stateInfoList = { { state = wanted, operate = done } }, subElementVo = {} } end
DataManager.getInstance():addOpenFunction(68)
server("stAddRoleTaskListScriptUserCmd", { taskList = { main(1, 1, "The flour thieves"), main(11, 3, "Wolves at the fold"), main(21, 6, "Harbour rounds") } })
server("stAddRoleTaskElementListScriptUserCmd", { taskList = { step(1, 2, 5, 2), step(11, 1, 3, 3), step(21, 1, 3, 0) } })
server("stRetHeroTaskDataUserCmd", { curLoop = 4 })
open()
