open(make("object[]", { GuidQuickBuyManager.getInstance():getGuideVo(500) }))
