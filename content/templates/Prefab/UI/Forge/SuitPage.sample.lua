-- A bow that has been worked on, and what it takes to go on.
local thing = require "UI/gallery/things"
thing(1201024, { worn = 0, level = 4, suit = 1 })
thing(1207014, { worn = 6, level = 1, suit = 1 })
thing(1008014, { worn = 7 })
thing(10013, { num = 20 })
thing(10016, { num = 2 })
open()
