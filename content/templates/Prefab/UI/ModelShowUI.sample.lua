local shown = make("ModelShow", { modelId = 2, type = 1 })
open(shown)
