server("stRetHeroTaskDataUserCmd", { curLoop = 20, turnTableType = 2, taskData = { taskId = 21 } })
open(make("TurnTableType", nil))
wait()
server("stTurnTableRewardCmd", { turnTableType = 0, data = 3500000 })
