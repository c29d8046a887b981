-- A saddle on the mount, a bridle beside it, and what it takes to go on.
local thing = require "UI/gallery/things"
thing(106001013, { grid = 13, slot = 0, level = 3 })
thing(106002013, { grid = 12, slot = 0 })
thing(10013, { num = 20 })
open(1)
