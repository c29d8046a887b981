-- The wheel turns to the chest in the third slot.
own { level = 12 }
server("stRetHeroTaskDataUserCmd", { curLoop = 10, turnTableType = 1, taskData = { taskId = 21 } })
open()
wait()
server("stTurnTableRewardCmd", { turnTableType = 1, data = 1003 })
