own { level = 3, type = 1 }
open(104)
