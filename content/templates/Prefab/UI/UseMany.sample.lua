local bread = PropVo()
bread.propId, bread.thisId = 1001, 5
bread:setNum(12)
bread.propPos.gridType = 1
require("Data/bag/holdings"):put(bread)
open(bread)
