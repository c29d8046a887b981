/*
 * Gives names to numbered texts of PrefabTextDatabase. Each property calls getText again whenever
 * it is read and keeps nothing, so the numbers must stay in step with the database.
 */
using static Client.PrefabTextDatabase;

namespace Client;

static class GuideTexts
{
    public static string HiddenWeaponGone => getText(2955);
    public static string SetIn => getText(2956);
    public static string Wear => getText(2957);
    public static string Renew => getText(2958);
    public static string Use => getText(2959);
    public static string LeaveSummit => getText(3171);
    public static string LeavePlace => getText(3172);
    public static string NameAndLevel => getText(3379);
    public static string BeforeFirstKiller => getText(3380);
    public static string BehindFirstKiller => getText(3381);
    /// <summary>
    /// UIMnue shows it to a player below its guild level instead of opening a guild page.
    /// </summary>
    public static string GuildsOpenLater => getText(3398);
    public static string StillLocked => getText(4000);
    public static string OpensIt => getText(4001);
    public static string StartsAtHour => getText(4217);
    public static string StartsAt => getText(4218);
    public static string Running => getText(4269);
    public static string Over => getText(4270);
    public static string NotWhileFighting => getText(4371);
    public static string LeaveBrick => getText(4460);
}
