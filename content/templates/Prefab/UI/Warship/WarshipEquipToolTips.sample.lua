local piece = PropVo()
piece.propId = 104001013
open(piece)
