/*
 * Gives names to the numbered texts that the combat code shows, each fetched through getText of
 * PrefabTextDatabase. EndOfAttack turns a result code into a text: two ranges of RTMagicType map
 * onto consecutive ids, so code 0 gives text 4301 and RTMAGIC_ABS_NOHI gives 4319. Any other code
 * is put into the format text 4322.
 */
using static Client.PrefabTextDatabase;

namespace Client;

static class CombatTexts
{
    /// <summary>
    /// A property rather than a stored field, so getText runs at each use and nothing is looked up
    /// when the class is loaded. The same holds for the properties below.
    /// </summary>
    public static string Stars => getText(2943);
    public static string ToRaise => getText(3131);
    public static string ToLearn => getText(3132);
    public static string LevelEnd => getText(3149);
    public static string HighestRank => getText(3491);
    public static string NextRankFromLevel => getText(3492);
    public static string LockedBelowLevel => getText(3494);
    public static string NeedsFullRage => getText(3497);
    /// <summary>Behind a numeral it marks what only the reborn have.</summary>
    public static string Rebirth => getText(3498);
    public static string ReadyAgainAfter => getText(3499);
    public static string NotLearned => getText(3500);
    public static string OpensWith => getText(3501);
    public static string NeededItem => getText(3502);
    public static string Passive => getText(3589);
    public static string Active => getText(3590);
    public static string NameAndLevel => getText(4086);
    public static string NotHigherThanRole => getText(4161);
    public static string OpensAtLevel => getText(4162);
    public static string OpensAtLevelEnd => getText(4163);
    public static string Seconds => getText(4164);
    public static string LevelsOpenIt => getText(4165);
    public static string SkillWorksByItself => getText(4349);
    public static string SharedByAllFighters => getText(4525);

    /// <summary>How an attack ended, by <see cref="RTMagicType"/>.</summary>
    public static string EndOfAttack(int code) => code switch
    {
        >= 0 and <= (int)RTMagicType.RTMAGIC_NOHIT => getText(4301 + code),
        >= (int)RTMagicType.RTMAGIC_ABS_NOHI and <= (int)RTMagicType.RTMAGIC_DAMAGEABSORPTION => getText(4319 + code - (int)RTMagicType.RTMAGIC_ABS_NOHI),
        _ => string.Format(getText(4322), code),
    };
}
