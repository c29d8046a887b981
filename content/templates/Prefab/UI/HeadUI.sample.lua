-- A wounded role with much money.
own { name = "Ann of the Harbour", level = 87, hp = 240, exp = 8200, bindMoney = 12345678 }
