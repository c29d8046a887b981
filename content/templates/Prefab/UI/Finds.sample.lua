-- Three finds, and a chest that is still closed.
local thing = require "UI/gallery/things"
thing(1009, { num = 1 })
for slot, kind in ipairs { 106002013, 10015, 107001013 } do thing(kind, { grid = 11, slot = slot - 1 }) end
open()
