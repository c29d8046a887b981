/*
 * Gives names to numbered entries of the client's text table, so that other code asks for a text
 * by meaning and not by number. The single texts are computed properties: getText runs again at
 * each read, and nothing is kept here. The lists send their numbers through All, which looks them
 * up together and returns them as an array. A text may also be a pattern that its caller fills in,
 * so a change to an entry has to fit the code that reads it.
 */
using static Client.PrefabTextDatabase;

namespace Client;

static class ItemTexts
{
    public static string HighestLevel => getText(845);
    public static string SpecialAttributes => getText(861);
    public static string NotLearned => getText(903);
    public static string Active => getText(1623);
    public static string RankOf => getText(3066);
    public static string Piercing => getText(3331);
    public static string Life => getText(3333);
    public static string Defence => getText(3349);
    public static string Score => getText(3581);
    public static string Fine => getText(3585);
    public static string LifeRate => getText(3607);
    public static string AttackRate => getText(3608);
    public static string DefenceRate => getText(3609);
    public static string PiercingRate => getText(3610);
    public static string PutOn => getText(3611);
    public static string Swap => getText(3612);
    public static string LevelAdded => getText(3613);
    public static string NeedsLevel => getText(3614);
    public static string NeedsMissingLevel => getText(3615);
    public static string Partner => getText(3616);
    public static string Husband => getText(3617);
    public static string Wife => getText(3618);
    public static string Added => getText(3627);
    /// <summary>
    /// A pattern for string.Format, not a finished text: DataManager.getNumSimpleStr passes the
    /// number divided by 10000, with two decimals, as argument 0. For 250000 that argument is 25
    /// with two decimals. If the entry loses its {0}, the number vanishes from the display.
    /// </summary>
    public static string TimesTenThousand => getText(3802);
    public static string Stars => getText(3807);
    public static string UseSome => getText(3819);
    public static string UseSomeOf => getText(3820);
    public static string UseThoughNearlyFull => getText(3821);
    public static string Used => getText(3824);
    public static string NoFreeSlot => getText(3825);
    public static string Use => getText(3826);
    public static string Split => getText(3827);
    public static string ChooseTwoPieces => getText(3884);
    public static string ChoosePiece => getText(3885);
    public static string Refined => getText(3890);
    public static string Rank => getText(3907);
    public static string Level => getText(3908);
    public static string NoSeal => getText(3910);
    public static string Activate => getText(3911);
    public static string ToRaise => getText(3913);
    public static string ToBreakThrough => getText(3915);
    public static string SealIsYours => getText(3917);
    public static string HighestSeal => getText(3918);
    public static string FullRank => getText(3969);
    public static string PlacesTaken => getText(3970);
    public static string NothingWornThere => getText(3971);
    public static string TooPlain => getText(3972);
    public static string ChooseThreePieces => getText(3973);
    public static string SilverMissing => getText(3974);
    public static string IsMissing => getText(3975);
    public static string MaterialMissing => getText(3976);
    public static string Attack => getText(3980);
    public static string MeltPrecious => getText(4116);
    public static string MembershipBringsMore => getText(4117);
    public static string MembersGetMore => getText(4118);
    public static string Expired => getText(4232);
    public static string TimeLeft => getText(4233);
    public static string LevelReached => getText(4234);
    public static string LevelMissing => getText(4235);
    public static string AllJobs => getText(4237);
    public static string SpecialAttributesCounted => getText(4240);
    public static string HiddenWeaponIs => getText(4249);
    public static string Better => getText(4250);
    public static string TakeItApart => getText(4251);
    public static string Perfect => getText(4252);
    public static string LevelOf => getText(4253);
    public static string ForgingLocked => getText(4262);
    public static string SkillIs => getText(4263);
    public static string ActiveSkill => getText(4264);
    public static string PassiveSkill => getText(4265);
    public static string FinelyRefined => getText(4387);
    public static string PerfectlyRefined => getText(4388);
    public static string SealMakesStronger => getText(4455);
    public static string RaiseSeal => getText(4456);
    public static string ForDiamonds => getText(9011);

    /// <summary>What the furnace's filters offer.</summary>
    public static string[] Ranks => All(4102, 4103, 4104, 4105, 4106, 4107, 4108, 4109, 4110, 4111, 4112, 4377, 4378, 4379, 4380, 4381, 4521, 4522);
    /// <summary>
    /// The position follows the order of the numbers here: index 0 holds text 4113 and index 2
    /// holds text 4115. Inserting a number in the middle shifts the later ones for a caller that
    /// goes by index.
    /// </summary>
    public static string[] Qualities => All(4113, 4114, 4115);
    /// <summary>Attack, defence and life in the grades of a hidden weapon.</summary>
    public static string[] GradedAttributes => All(4246, 4247, 4248);

    /// <summary>
    /// Select keeps the order of the arguments, so the numbers need not be consecutive: in Ranks,
    /// text 4112 stands at index 10 and text 4377 follows at index 11. The lookups run at once and
    /// fill a new array at each call, so changing a returned array doesn't affect the next reader,
    /// but a loop does better to keep the list in a local.
    /// </summary>
    static string[] All(params int[] ids) => [.. ids.Select(getText)];
}
