local herbs = PropVo()
herbs.propId = 1002
herbs:setNum(37)
local asked = PropOperationVo()
asked.operationType, asked.propvo = 2, herbs
open(asked)
