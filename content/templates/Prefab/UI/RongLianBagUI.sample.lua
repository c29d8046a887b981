local thing = require "UI/gallery/things"
thing(9301, { num = 12 })
for id = 1207014, 1207034, 10 do thing(id) end
for _ = 1, 4 do thing(1108014) end
thing(1201034, { level = 3 })
open()
