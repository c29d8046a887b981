open()
EventManager.getInstance():Send("EnterLowConsumptionState")
