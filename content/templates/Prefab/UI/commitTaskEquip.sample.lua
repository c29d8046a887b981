-- A helmet of the rank and quality that the watch pays for.
local helmet = PropVo()
helmet.propId, helmet.thisId = 1107014, 5
helmet.propPos.gridType = 1
require("Data/bag/holdings"):put(helmet)
open(make("TaskSubVo", { mainId = 12, subId = 1, state = 1, taskType = 3 }))
