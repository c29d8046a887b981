open(5)
UIManager.getInstance():Show(window, 10)
