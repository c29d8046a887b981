own { level = 12 }
open(make("TaskSubVo", { mainId = 51, subId = 1, state = 1, taskType = 16 }))
