namespace Client;

/// <summary>Pictures and font of one kind of combat-power change.</summary>
[LuaVisible]
public sealed class FightInfo(string fightBg, string addBg, string textImg, string fontStr)
{
    public string fightBg { get; } = fightBg;
    public string addBg { get; } = addBg;
    public string textImg { get; } = textImg;
    public string fontStr { get; } = fontStr;
}
