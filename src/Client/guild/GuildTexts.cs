/*
 * Gives the guild windows and handlers their wording, by looking up numbered texts through
 * getText, which the static import brings in. Single texts are properties that look up their
 * number at each read, and the arrays at the end do the same for a row of numbers through All.
 * Some texts are patterns that callers pass to string.Format, so their placeholders must fit the
 * arguments given there. The numbers belong to the text table and neither follow the order of the
 * properties nor run without gaps, so a new entry needs its number checked there.
 */
using static Client.PrefabTextDatabase;

namespace Client;

/// <summary>
/// Nothing is cached here. A caller that keeps a result, as GuildManager does with Groups and
/// Offices in static fields, goes on showing the texts of its first read.
/// </summary>
static class GuildTexts
{
    public static string Feat => getText(3067);
    public static string DiamondsMissing => getText(3150);
    public static string BeforeJob => getText(3192);
    public static string RewardTaken => getText(3210);
    public static string DailyReward => getText(3211);
    public static string MayNotRaiseGuild => getText(3212);
    public static string GuildAtHighestLevel => getText(3213);
    public static string GuildFundsMissing => getText(3214);
    public static string MayNotEditNotice => getText(3215);
    public static string NoticesOpenAtLevel => getText(3216);
    public static string NoticeTooLong => getText(3217);
    public static string WaitAMoment => getText(3218);
    public static string SendNoticeForDiamonds => getText(3219);
    public static string SendToAll => getText(3220);
    public static string ForDiamonds => getText(3221);
    public static string SendToAllFree => getText(3222);
    public static string TimesFree => getText(3223);
    public static string Costs => getText(3224);
    public static string Silver => getText(3225);
    public static string SilverMissing => getText(3226);
    public static string Needs => getText(3227);
    public static string HaveOne => getText(3228);
    public static string HaveNone => getText(3229);
    public static string NoGuildToJoin => getText(3230);
    public static string JoinAny => getText(3231);
    public static string WildBossesLocked => getText(3232);
    public static string MayNotFound => getText(3233);
    public static string EnterGuildName => getText(3234);
    public static string GuildNameTooLong => getText(3235);
    public static string Full => getText(3236);
    public static string FromLevel => getText(3237);
    public static string FromPower => getText(3238);
    public static string Applied => getText(3239);
    public static string Apply => getText(3240);
    public static string GuildIsFull => getText(3241);
    public static string LeaveGuildInWar => getText(3255);
    public static string LeaveGuildAsMaster => getText(3256);
    public static string LeaveGuild => getText(3257);
    public static string MayNotSeeApplications => getText(3258);
    public static string NewOfficeOf => getText(3259);
    public static string RemoveMember => getText(3260);
    public static string MakeGuildMaster => getText(3261);
    public static string OfficeIsAlready => getText(3262);
    public static string OfficeIsAlreadyEnd => getText(3263);
    /// <summary>
    /// A pattern with two arguments: {0} is the inviter's name and {1} the guild's. The two entries
    /// below label the buttons of the same question.
    /// </summary>
    public static string InvitesYou => getText(3271);
    public static string Join => getText(3272);
    public static string RefuseInvitation => getText(3273);
    /// <summary>
    /// Shown as it stands, without string.Format, so a placeholder in this text would appear
    /// literally. The same holds for NewGuildLevel and GuildFounded.
    /// </summary>
    public static string TodaysRewardTaken => getText(3278);
    /// <summary>
    /// A pattern whose {0} is the number of points gained, not the new total.
    /// </summary>
    public static string WarehousePointsGained => getText(3279);
    public static string NewGuildLevel => getText(3280);
    public static string GuildFounded => getText(3281);
    public static string AndBelow => getText(3301);
    public static string PlainPieces => getText(3303);
    public static string MyJob => getText(3304);
    public static string Done => getText(3305);
    public static string Select => getText(3306);
    public static string Destroy => getText(3307);
    public static string Give => getText(3308);
    public static string WarehousePoints => getText(3309);
    public static string NothingSelected => getText(3314);
    public static string DestroySelected => getText(3315);
    public static string PointsMissing => getText(3316);
    public static string PieceOnItsWay => getText(3317);
    public static string PieceNotForChoice => getText(3318);
    public static string OnlyLowerOffices => getText(3750);
    public static string FreeCrystal => getText(3953);
    public static string OurCrystal => getText(3954);
    public static string TheirCrystal => getText(3955);
    public static string MayNotSetApplications => getText(4004);
    public static string WarehouseIsFull => getText(4016);
    public static string JustInvited => getText(4017);
    public static string Online => getText(4018);
    public static string Away => getText(4019);
    public static string JustNow => getText(4020);
    public static string MinutesAgo => getText(4021);
    public static string HoursAgo => getText(4022);
    public static string DaysAgo => getText(4023);
    public static string LongAgo => getText(4024);
    public static string NoticeSent => getText(4372);
    /// <summary>
    /// A pattern whose {0} is the alliance's name.
    /// </summary>
    public static string GuildJoinedAlliance => getText(4406);
    /// <summary>
    /// Takes no arguments, unlike the two below: FeatNeeds gets the score a level needs, and
    /// FeatProgress gets the player's score as {0} and the needed one as {1}. A placeholder beyond
    /// the arguments given makes string.Format throw.
    /// </summary>
    public static string FeatReached => getText(4422);
    public static string FeatNeeds => getText(4423);
    public static string FeatProgress => getText(4424);
    public static string AlliancePointsMissing => getText(4426);
    public static string LeaveGuildAsRuler => getText(4472);
    public static string YourNewOffice => getText(9021);
    public static string PointsAreLost => getText(9022);
    public static string GuildIsLost => getText(9023);
    /// <summary>
    /// A pattern whose {0} is the score that one exchange costs; it takes the place of the total
    /// when the player cannot afford any.
    /// </summary>
    public static string PriceOfEach => getText(9024);
    public static string EnterName => getText(4483);
    public static string AnotherAlliance => getText(4510);

    /// <summary>The groups of the contest, by <see cref="GuildBaseInfoVo.groupId"/>.</summary>
    public static string[] Groups => All(4005, 4006, 4007, 4008, 4009, 4010);
    /// <summary>By <see cref="GuildOfficial"/>.</summary>
    public static string[] Offices => All(4011, 4012, 4013, 4014, 4015);
    /// <summary>What the warehouse's filters offer.</summary>
    public static string[] Ranks => All(3289, 3290, 3291, 3292, 3293, 3294, 3295, 3296, 4377, 4378, 4379, 4380, 4381);
    /// <summary>
    /// The order of the numbers is the order of the entries, as in the other arrays, so inserting
    /// one in the middle shifts the index of those after it.
    /// </summary>
    public static string[] Qualities => All(3297, 3298, 3299, 3300);
    /// <summary>What somebody did with a piece in the warehouse.</summary>
    public static string[] Deeds => All(3310, 3311, 3312, 3313);

    /// <summary>
    /// Looks up the numbers in the order given and builds a new array at each call, so a caller may
    /// change its copy without touching another's. Position is what callers index by: Offices has
    /// five entries, so office 0 is text 4011 and office 4 is text 4015, while
    /// GuildManager.OfficeName returns an empty string for 5.
    /// </summary>
    static string[] All(params int[] ids) => [.. ids.Select(getText)];
}
