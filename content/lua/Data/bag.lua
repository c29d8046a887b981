-- All that has to do with the player's things.

local bag = require "Data/bag/bag"
require "Data/bag/parting"
require "Data/bag/news"

bag.EnterLogin = bag.onClearGameData

return { luaPropManager = bag, luaPropUseOrEquipManager = require "Data/bag/use" }
