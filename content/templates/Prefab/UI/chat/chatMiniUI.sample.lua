local chat = require("Data/managers").chatManager
chat:EnterLogin()
chat:hear(0, 7, "Ann", "", "Does anybody sell bread? [1#smile]")
chat:hear(1, 8, "Bo", "", "Tomas has #E[bread;1001;10]. It takes three loaves to cross the field, and a fourth for the way back [1#laugh]")
