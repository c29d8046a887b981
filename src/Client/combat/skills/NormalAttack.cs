namespace Client;

/// <summary>The time window of a strike, set on whoever strikes.</summary>
[LuaVisible]
public sealed class NormalAttack : Component
{
    public bool beginHit;
    /// <summary>By the game's clock.</summary>
    public float beginHitTime, endHitTIme;

    public bool Attack() => GameMain.getInstance().OrNull()?.m_SelfPlayer is { IsCanControl: false };

    [LuaHidden]
    public override void OnFrame()
    {
        if (beginHit && GameTime.Now >= beginHitTime && GameTime.Now > endHitTIme) beginHit = false;
    }
}
