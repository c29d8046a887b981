namespace Client;

/// <summary>Shows or hides the background behind windows.</summary>
[LuaVisible]
public sealed class ActiveTypeData(bool a, int t)
{
    public bool active = a;
    public int activeType = t;
}
