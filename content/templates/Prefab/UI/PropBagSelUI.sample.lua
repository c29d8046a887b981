local package = PropVo()
package.propId, package.thisId = 1004, 8
package:setNum(1)
open(package)
