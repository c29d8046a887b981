open(make("BossFirstKillVo", { flageId = 1, killerId = 77, killName = "Bo" }))
