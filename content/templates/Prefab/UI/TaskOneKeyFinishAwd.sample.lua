open(make("stOneKeyFinishTaskRewardUserCmd", { taskType = 6, awardItemList = { { propId = 1001, _num = 16 }, { propId = 1003, _num = 1 } } }))
