-- The counting house: what silver buys everywhere.

return (require "UI/shop" "silver")
