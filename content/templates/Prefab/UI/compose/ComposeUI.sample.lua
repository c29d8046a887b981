-- Three saddles and a bridle wait to be laid in.
local thing = require "UI/gallery/things"
for slot = 0, 2 do thing(106001013, { grid = 12, slot = slot, level = slot }) end
thing(106002013, { grid = 12, slot = 3 })
open(1)
