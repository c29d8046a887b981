local thing = require "UI/gallery/things"
thing(1201014, { worn = 0, level = 5 })
thing(1207014, { worn = 6, level = 2 })
thing(1201024)
thing(1201034)
thing(1207034)
open()
