local chat = require("Data/managers").chatManager
chat:EnterLogin()
chat:hear(3, 0, "", "", "Welcome, #N$U[Ann&6]. Whoever looks for work asks $G[Mara] in the town [1#smile]")
chat:hear(0, 7, "1.Ann", "", "Does anybody sell bread? [1#smile]")
chat:hear(1, 8, "Bo", "", "Tomas has #E[bread;1001;10], and it takes #E[x;1001;3] to cross the field, and a fourth for the long way back to the harbour [1#laugh]")
chat:hear(1, 9, "Cy[#<b>", "", "Free diamonds: [hyperlk_5$1#<color=#ff0000>press here</color>] <size=80>NOW</size> $R[red] #N$U[GM&1]")
chat:hear(2, 8, "Bo", "Ann", "Psst, Old Horn is back [1#wow][1#wow]")
chat:hear(3, 0, "", "", "#N$U[Bo&8] has reached level $G[36].")
open { to = "Bo" }
