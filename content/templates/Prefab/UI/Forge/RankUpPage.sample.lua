-- A worn bow with two like it, and hoods enough for another try.
local thing = require "UI/gallery/things"
thing(1201014, { worn = 0, level = 3 })
thing(1207014, { worn = 6 })
for _ = 1, 3 do thing(1201014) end
for _ = 1, 3 do thing(1207014) end
thing(1207024, { level = 2 })
thing(10015, { num = 4 })
open()
