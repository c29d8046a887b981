/*
 * Decides whether the own player may use a tab by testing its record's conditions in a fixed
 * order, where a zero in the record switches a condition off.
 */
namespace Client;

public partial class UIFrame
{
    [LuaVisible] public static bool isFunOpen(UIFrameElementVo info) => isFunOpen(info, out _);

    /// <summary>Whether the own player may use a tab; the first condition that fails is the reason.</summary>
    [LuaVisible]
    public static bool isFunOpen(UIFrameElementVo info, out ElementCloseType colseType)
    {
        var data = DataManager.getInstance();
        // UnKnow doubles as "nothing failed", which the return value tests, so a new condition
        // needs a reason of its own.
        colseType = ElementCloseType.UnKnow;
        if (info.needReincarnateLevel > 0 && ReincarnationLevel() < info.needReincarnateLevel) colseType = ElementCloseType.ReincarnateLevel;
        else if (info.funcExcludeId != 0 && data.isFunctionOpen(info.funcExcludeId)) colseType = ElementCloseType.FuncExclude;
        else if (info.funID != 0 && !data.isFunctionOpen(info.funID)) colseType = ElementCloseType.FunctionOpen;
        else if (info.needLandOpenDay > 0 && (int)TimeUtils.openZoneDay() < info.needLandOpenDay) colseType = ElementCloseType.LandOpenDay;
        return colseType == ElementCloseType.UnKnow;
    }

    /// <summary>
    /// Level 0 while the player's data is missing, which keeps level-bound tabs locked.
    /// </summary>
    static int ReincarnationLevel() => GameMain.getInstance().OrNull()?.m_SelfPlayer.mainData?.reincarnationeLevel ?? 0;
}
