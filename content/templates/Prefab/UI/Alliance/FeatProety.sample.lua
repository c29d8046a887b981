own { level = 60, allianceFeat = 3250 }
open()
