require("Data/managers").chatManager.lines = {
    "<color=#F2C14E>Ann</color>  Does anybody sell bread?",
    "<color=#F2C14E>Bo</color>  Tomas does, beside the warehouse. It takes three loaves to cross the field, and a fourth for the way back.",
}
