like "Alliance/FeatChange"
