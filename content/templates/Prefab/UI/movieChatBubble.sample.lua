open(make("MovieChatBubbleVo", { type = 1, bubbleStr = "The tide waits for nobody,\nbut the ferrywoman does.", showPos = Vector2(0, 60), showDurTime = 600 }))
