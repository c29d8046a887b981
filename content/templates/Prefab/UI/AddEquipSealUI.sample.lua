local thing = require "UI/gallery/things"
thing(9762, { special = 2, level = 3 })
thing(9763, { num = 7 })
open()
