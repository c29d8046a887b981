local thing = require "UI/gallery/things"
open { thing(1207014, { worn = 6, level = 4 }), thing(1207024) }
