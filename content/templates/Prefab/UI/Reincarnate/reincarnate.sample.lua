own { level = 45 }
open()
