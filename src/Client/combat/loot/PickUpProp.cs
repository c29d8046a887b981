namespace Client;

/// <summary>A dropped item that may be picked up.</summary>
[LuaVisible]
public sealed class PickUpPropVo
{
    public MapPropVo? mapPropVo;
    public bool isShow;
}

/// <summary>Tries to pick up what lies near, every other second of standing still.</summary>
public sealed partial class PickUpProp : Component
{
    const float PER_TIME = 2;

    float petTime;

    public override void OnFrame()
    {
        if (GameMain.getInstance().OrNull()?.m_SelfPlayer is not { } player) return;
        if (!player.isIdle())
        {
            player.setPickUpPropEnable(false);
            petTime = 0;
            return;
        }
        petTime -= GameTime.Delta;
        if (petTime > 0) return;
        new ScriptManager("newPickUpPropUtils").Call("tryPickUp");
        petTime = PER_TIME;
    }
}
