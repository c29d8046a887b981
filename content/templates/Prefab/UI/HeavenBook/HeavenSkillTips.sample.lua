open(make("uint[]", { 102, 1 }))
