local piece = PropVo()
piece.propId = 106001024
open(piece)
