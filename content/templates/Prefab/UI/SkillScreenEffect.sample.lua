open(13)
