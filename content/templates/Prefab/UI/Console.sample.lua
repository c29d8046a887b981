-- A kill brings experience.
own { exp = 3000, nextexp = 10000 }
open()
server("stUserAttackAddExpUserCmd", { dwExp = 2400, dwUserExp = 5400, from = 1 })
