open(1002)
