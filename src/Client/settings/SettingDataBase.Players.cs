/*
 * Ranks the scene's players by weight and shows the top ones, up to playerNum or, when frames are
 * slow, five at most. While slow it looks again every few seconds, a limited number of times.
 */
namespace Client;

// The most important players show first, and only a few while the device can't keep up.
public sealed partial class SettingDataBase
{
    const float LowFps = 20;
    const int lowFpsShowPlayerNum = 5;
    const int Rechecks = 4;
    const float RecheckSeconds = 3;

    readonly List<PlayerBase> ranking = [];
    Tween? recheck;
    int recheckCount;

    // 0 until it has been measured.
    static bool IsSlow => EngineConfig.fpsCount.getCheckFps() is > 0 and < LowFps;

    public void refreshPlayerVisable()
    {
        recheck?.Kill();
        recheckCount = 0;
        ShowPlayers();
    }

    void ShowPlayers()
    {
        var slow = IsSlow;
        ranking.AddRange(ScenePlayerManager.getInstance().playerDict.Values);
        // tempId settles equal weights, so the same players stay shown from one pass to the next.
        ranking.Sort(static (a, b) => a.weight != b.weight ? b.weight.CompareTo(a.weight) : a.tempId.CompareTo(b.tempId));
        // When slow, a playerNum of 10 becomes 5, but 3 stays 3.
        var limit = slow ? Math.Min(lowFpsShowPlayerNum, playerNum) : playerNum;
        for (var i = 0; i < ranking.Count; i++) ranking[i].setVisible(i < limit, EShieldType.SingleShield);
        ranking.Clear();
        // At most four rechecks follow, over about 12 seconds; if it is still slow then, the lower
        // limit stays until refreshPlayerVisable starts the count anew.
        if (!slow || playerNum <= lowFpsShowPlayerNum || recheckCount >= Rechecks) return;
        recheckCount++;
        recheck = Tweens.Delay(RecheckSeconds, ShowPlayers);
    }
}
