own { name = "Ann", mateName = "Bo", relationType = 2 }
local ring = PropVo()
ring.propId, ring.addLevel = 1001011, 3
open(ring)
