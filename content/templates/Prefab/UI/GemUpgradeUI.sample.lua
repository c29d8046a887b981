local thing = require "UI/gallery/things"
thing(120101, { num = 4 })
thing(120102, { num = 2 })
open()
