namespace Client;

/// <summary>The item that is offered to the player now.</summary>
[LuaVisible]
public sealed class GuideVo
{
    public int guideType;
    public List<PropVo>? data;
    /// <summary>Seconds until the offer answers itself; 0 is never.</summary>
    public int closeTime;
    /// <summary>The button counts them down.</summary>
    public bool isShowTime;

    public void clear() => (guideType, data, closeTime, isShowTime) = (0, null, 0, false);
}
