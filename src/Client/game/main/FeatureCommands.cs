/*
 * Defines the bodies of messages exchanged with the server, one class for each command. A
 * constructor sets the Cmd and Para pair that identifies the command, and Fields lists the body
 * once for both directions: the Wire passed in either fills the fields or writes them out. The
 * order of the calls in Fields is therefore the layout of the message, and a field's type is part
 * of it too. Reordering, retyping or leaving out a field shifts everything behind it.
 */
namespace Client;

/// <summary>
/// The numbers travel as they stand, in the one byte that RqRefineHorseRqst sends first, so they
/// must not be renumbered.
/// </summary>
public enum EHorseOptType : byte { HORSE_REFORM_UPGRADE = 1, HORSE_REFORM_UPLEVEL = 2, HORSE_REFORM_USEITEM = 3, HORSE_REFORM_RIDE = 4 }

/// <summary>Head of every command of a scene activity.</summary>
public class stActivityMapUserCmd : BaseRespond
{
    public byte actType;
    public uint actID;

    /// <summary>
    /// A derived command has to call this before it handles its own fields, as
    /// rtTotalNpcKillUserCmd does, because the head comes first in the body.
    /// </summary>
    public override void Fields(Wire w) { w.Num(ref actType); w.Num(ref actID); }
}

public sealed class stSceneHarmerInfo
{
    public int itemType;
    public ulong qwObjId;
}

public sealed class rqBuyMallObjectCmd : BaseRequest
{
    public uint propId, buyNum;
    public byte buyType, mallTabId;

    public rqBuyMallObjectCmd() => (Cmd, Para) = (12, 10);

    public override void Fields(Wire w)
    {
        // Zero8 has no field behind it but takes its place between buyNum and buyType; without it
        // the last two values would move forward.
        w.Num(ref propId); w.Num(ref buyNum); w.Zero8(); w.Num(ref buyType); w.Num(ref mallTabId);
    }
}

public sealed class rqSellObjectCmd : BaseRequest
{
    public uint propThisId;
    public ulong npcTemlId;

    public rqSellObjectCmd() => (Cmd, Para) = (12, 41);

    /// <summary>
    /// The two ids differ in width: propThisId is 32 bits, npcTemlId 64.
    /// </summary>
    public override void Fields(Wire w) { w.Num(ref propThisId); w.Num(ref npcTemlId); }
}

public sealed class stCustomGiftBagDataUserCmd : BaseRespond
{
    public List<CustomGiftBagVo> customGiftBagList = [];

    public stCustomGiftBagDataUserCmd() => (Cmd, Para) = (15, 56);

    /// <summary>
    /// The argument is evaluated before List runs, so the count precedes the elements. When writing
    /// it comes from the list, when reading from the message.
    /// </summary>
    public override void Fields(Wire w) => w.List(customGiftBagList, w.Count32(customGiftBagList.Count));
}

public sealed class rqUserTeamIDUserCmd : BaseRequest
{
    public string roleName = "";

    public rqUserTeamIDUserCmd() => (Cmd, Para) = (17, 43);

    public override void Fields(Wire w) => w.Text(ref roleName, 33);
}

public sealed class stSortListUserCmd : BaseRespond
{
    public ushort place;
    public uint totalSize;

    public stSortListUserCmd() => (Cmd, Para) = (33, 13);

    public override void Fields(Wire w) { w.Num(ref place); w.Num(ref totalSize); }
}

/// <summary>An arena duel as the server decided it.</summary>
public sealed class stArenaPkInfoUserCmd : BaseRespond
{
    /// <summary>
    /// Serves both as the least number of rounds that is kept as received and as the length of a
    /// made-up fight.
    /// </summary>
    const int ShownRounds = 6;

    /// <summary>
    /// Both are created up front because Fighter fills them in place and reaches into their roleVo.
    /// </summary>
    public ArenaRoleInfo challengeRoleInfo = new(), defenceRoleInfo = new();
    public ushort finalPlace;
    public byte isSucc;
    public ArenaPkRoundInfo[] pkRoundInfoList = [];

    public stArenaPkInfoUserCmd() => (Cmd, Para) = (38, 74);

    public override void Fields(Wire w)
    {
        // Each fighter's block ends with its health, so finalPlace stands between the two blocks
        // and isSucc after the second.
        Fighter(w, challengeRoleInfo);
        w.Num(ref finalPlace);
        Fighter(w, defenceRoleInfo);
        w.Num(ref isSucc);
        pkRoundInfoList = w.NewArray(pkRoundInfoList, w.Count8(pkRoundInfoList.Length), 6);
        // Only a fight that was read is replaced; when writing, the rounds go out untouched. Five
        // received rounds become six made-up ones, while six or more stay as they are.
        if (!w.Writing && pkRoundInfoList.Length < ShownRounds) pkRoundInfoList = MadeUpRounds();
    }

    /// <summary>
    /// Health follows the role's own fields as a separate 32-bit number. It is stored as both hp
    /// and maxHp, so each fighter begins the duel with a full bar; writing sets maxHp to hp as
    /// well.
    /// </summary>
    static void Fighter(Wire w, ArenaRoleInfo fighter)
    {
        fighter.Fields(w);
        uint hp = (uint)fighter.roleVo.hp;
        w.Num(ref hp);
        fighter.roleVo.hp = fighter.roleVo.maxHp = hp;
    }

    /// <summary>A fight that ended too soon to be watched becomes six blows, a third of each side's damage in every one.</summary>
    ArenaPkRoundInfo[] MadeUpRounds()
    {
        // Damage is summed by side: attDir 0 counts for the challenger, any other value for the
        // defender. With no rounds at all both sums stay 0 and six blows without damage result.
        uint challenger = 0, defender = 0;
        foreach (ArenaPkRoundInfo round in pkRoundInfoList)
            if (round.attDir == 0) challenger += round.dam;
            else defender += round.dam;
        var rounds = new ArenaPkRoundInfo[ShownRounds];
        // Even blows are the challenger's and odd ones the defender's, three each, hence the
        // division by 3. It drops the remainder: sums of 120 and 50 give blows of 40, 16, 40, 16,
        // 40, 16, so the defender shows 48 instead of 50. The real order of the blows and their
        // damType are lost.
        for (int i = 0; i < ShownRounds; i++)
            rounds[i] = new ArenaPkRoundInfo { attDir = (byte)(i % 2), damType = 1, dam = (i % 2 == 0 ? challenger : defender) / 3 };
        return rounds;
    }
}

public sealed class stNewActCfgFileNameUserCmd : BaseRespond
{
    public uint cfgID;
    public string fileName = "";

    public stNewActCfgFileNameUserCmd() => (Cmd, Para) = (38, 164);

    public override void Fields(Wire w) { w.Num(ref cfgID); w.Text(ref fileName, 128); }
}

public sealed class stXiaoXiaoLeScoreUserCmd : AutoParsRespond
{
    public uint xxlScore;

    public stXiaoXiaoLeScoreUserCmd() => (Cmd, Para) = (38, 224);

    public override void Fields(Wire w) => w.Num(ref xxlScore);
}

public sealed class RqRefineHorseRqst : BaseRequest
{
    public EHorseOptType opt;
    public uint param, useNum;

    /// <summary>
    /// Takes all three values at once, so no request goes out with an operation left unset.
    /// </summary>
    public RqRefineHorseRqst(EHorseOptType opt, uint param, uint useNum)
    {
        (Cmd, Para) = (47, 2);
        this.opt = opt;
        this.param = param;
        this.useNum = useNum;
    }

    public override void Fields(Wire w) { w.U8(ref opt); w.Num(ref param); w.Num(ref useNum); }
}

/// <summary>New content is on the content server.</summary>
public sealed class stNotifyUpdateCmd : BaseRespond
{
    public uint byParam;

    public stNotifyUpdateCmd() => (Cmd, Para) = (49, 2);

    public override void Fields(Wire w) => w.Num(ref byParam);
}

public sealed class stUpdateBossOwn : BaseRespond
{
    public ObjLockOwner objLockOwner = new();

    public stUpdateBossOwn() => (Cmd, Para) = (55, 10);

    /// <summary>
    /// The lock owner reads and writes itself, so a change to ObjLockOwner.Fields changes this
    /// message too.
    /// </summary>
    public override void Fields(Wire w) => objLockOwner.Fields(w);
}

public sealed class stBossFirstKillInfoUserCmd : BaseRespond
{
    public BossFirstKillVo bossFirstKillvo = new();

    public stBossFirstKillInfoUserCmd() => (Cmd, Para) = (55, 25);

    public override void Fields(Wire w) => bossFirstKillvo.Fields(w);
}

public sealed class rqBossFirstKillMBUserCmd : BaseRequest
{
    public uint flageId;

    public rqBossFirstKillMBUserCmd() => (Cmd, Para) = (55, 26);

    public override void Fields(Wire w) => w.Num(ref flageId);
}

public sealed class rtScoreTitleNineFirstUnderHeavenUserCmd : AutoParsRespond
{
    public ulong tempid;
    public uint score;

    public rtScoreTitleNineFirstUnderHeavenUserCmd() => (Cmd, Para) = (56, 25);

    public override void Fields(Wire w) { w.Num(ref tempid); w.Num(ref score); }
}

/// <summary>
/// Has a one-byte mode where the command with Para 25 has a 64-bit tempid, so the two bodies can't
/// share a reader.
/// </summary>
public sealed class rtScoreChangeFirstUnderHeavenUserCmd : AutoParsRespond
{
    public byte mode;
    public uint score;

    public rtScoreChangeFirstUnderHeavenUserCmd() => (Cmd, Para) = (56, 26);

    public override void Fields(Wire w) { w.Num(ref mode); w.Num(ref score); }
}

/// <summary>How many of each NPC were killed in an activity.</summary>
public sealed class rtTotalNpcKillUserCmd : stActivityMapUserCmd
{
    public byte isAll;
    public Dictionary<uint, uint> npcKillList = [];

    public rtTotalNpcKillUserCmd() => (Cmd, Para) = (59, 3);

    public override void Fields(Wire w)
    {
        base.Fields(w);
        w.Num(ref isAll);
        // As with the gift bag list, the count is handled before the pairs; here it goes through
        // Count8, not Count32.
        w.Map(npcKillList, w.Count8(npcKillList.Count));
    }
}

[LuaVisible]
public sealed class rqGetXunbaoItemCmd : BaseRequest
{
    public uint objID;

    public rqGetXunbaoItemCmd() => (Cmd, Para) = (61, 10);

    public override void Fields(Wire w) => w.Num(ref objID);
}

public sealed class rqPlatVipInfoCmd : BaseRequest
{
    public uint value;

    public rqPlatVipInfoCmd() => (Cmd, Para) = (90, 8);

    public override void Fields(Wire w) => w.Num(ref value);
}

/// <summary>Type 6 exchanges alliance feats, 8 is the guild shop.</summary>
public sealed class reTreasureShopBuyRqst : BaseRequest
{
    public byte type;
    /// <summary>
    /// num starts at 1, so a caller that sets only type and itemId asks for a single item.
    /// </summary>
    public uint itemId, num = 1;

    public reTreasureShopBuyRqst() => (Cmd, Para) = (109, 2);

    public override void Fields(Wire w) { w.Num(ref type); w.Num(ref itemId); w.Num(ref num); }
}

/// <summary>
/// The body matches that of command 56, 25; only the Cmd and Para pair tells them apart.
/// </summary>
public sealed class stRefreshAllianceFeatNineScoreUserCmd : AutoParsRespond
{
    public ulong tempid;
    public uint score;

    public stRefreshAllianceFeatNineScoreUserCmd() => (Cmd, Para) = (132, 132);

    public override void Fields(Wire w) { w.Num(ref tempid); w.Num(ref score); }
}
