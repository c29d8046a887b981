-- The daily tab of a role that has a branch too.
own { level = 12 }
local function main(id, type, name) return { id = id, type = type, name = name } end
local function step(id, sub, wanted, done) return { mainId = id, subId = sub, state = done < wanted and 1 or 2, stateInfoList = { { state = wanted, operate = done } }, subElementVo = { descArr = { "<object id='1001,5' />" } } } end
DataManager.getInstance():addOpenFunction(68)
server("stAddRoleTaskListScriptUserCmd", { taskList = { main(2, 1, "Across the water"), main(11, 3, "Wolves"), main(12, 3, "A helmet"), main(21, 6, "Rounds") } })
server("stAddRoleTaskElementListScriptUserCmd", { taskList = { step(2, 2, 5, 2), step(11, 1, 3, 3), step(12, 1, 1, 0), step(21, 1, 3, 0) } })
server("stRetHeroTaskDataUserCmd", { curLoop = 4, taskData = { taskId = 21, exp = 90, money = 20 } })
open(make("int[]", { 0, 1 }))
