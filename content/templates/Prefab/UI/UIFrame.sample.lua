-- The settings: frame, tab and what the page makes of the rest.
open(make("int[]", { 4, 0, 0 }))
