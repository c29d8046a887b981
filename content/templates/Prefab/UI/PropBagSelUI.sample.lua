local package = PropVo()
package.propId, package.thisId = 1005, 8
package:setNum(1)
open(package)
