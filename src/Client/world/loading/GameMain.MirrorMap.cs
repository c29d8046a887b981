namespace Client;

// Another copy of the same map: nothing is loaded, the player changes over with an effect.
public sealed partial class GameMain
{
    const int MirrorChangeEffect = 9999;

    public bool isInMirrorMap { get; set; }
    /// <summary>Raised when the own role has arrived in the copy.</summary>
    public string MIRROR_EVENT = "";
    public byte oldMapType;

    public void setIsInMirrorMap(bool isIn) => isInMirrorMap = isIn;

    /// <summary>The barriers of a map stand in its copies only.</summary>
    [LuaHidden]
    public void EnterCopy(int mapType)
    {
        isInMirrorMap = mapType != 0;
        if (SceneObject.Find("mirrorDungeonArea") is not { } area) return;
        foreach (var box in area.FindAllBelow<BoxShape>(true)) box.Enabled = isInMirrorMap;
    }

    bool onInitMirrorMap(string eventName, object? data)
    {
        oldMapType = oldMapVo?.mapType ?? 0;
        var mapType = currMapVo?.mapType ?? 0;
        if (oldMapType == mapType)
        {
            if (oldMapVo?.curLineId != currMapVo?.curLineId) EventManager.getInstance().Send(SceneEvent.ON_CHANGE_LINE);
            MIRROR_EVENT = SceneEvent.CHANGE_MIRROR_MAP;
        }
        else
        {
            EnterCopy(mapType);
            if (isInMirrorMap) m_SelfPlayer.rideOrDown(PRideState.DOWN, true);
            MIRROR_EVENT = SceneEvent.CHANGE_MIRROR_DUNGEON;
        }
        DataManager.getInstance().m_isMirrorLoading = true;
        m_SelfPlayer.InitMirrorMap();
        World.getInstance().clearSelectAvatar();
        MagicManager.getInstance().PlayEffectByMagicID(MirrorChangeEffect, m_SelfPlayer, m_SelfPlayer);
        return true;
    }
}
