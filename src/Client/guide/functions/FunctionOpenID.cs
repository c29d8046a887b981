namespace Client;

/// <summary>Functions that the client itself asks for; scripts know them all by number.</summary>
[LuaVisible]
public enum FunctionOpenID
{
    Horse = 30,
    WujiangFunId = 57,
    DAILY = 68,
    Guild = 140,
    WildBoss = 144,
    HeavenBookFunId = 210,
    Market = 222,
    EquipCompose = 224,
    LoginRewardFunId = 227,
    ElemSoul = 287,
    Mecha = 314,
}
