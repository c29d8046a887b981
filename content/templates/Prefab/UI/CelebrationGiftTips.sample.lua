local parcel = PropVo()
parcel.propId = 1006
open(parcel)
