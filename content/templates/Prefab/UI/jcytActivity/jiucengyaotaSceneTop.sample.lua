open(3)
