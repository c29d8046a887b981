/*
 * Messages about activities and scores, each told apart by the Cmd and Para pair that its
 * constructor sets. Fields passes the members by ref to the Wire one after another, so the order
 * of these calls and the types of the members are the wire format. A command derived from
 * stActivityMapUserCmd has to call base.Fields first, so that its head precedes its own data.
 */
namespace Client;

/// <summary>Head of every command of a scene activity.</summary>
public class stActivityMapUserCmd : BaseRespond
{
    public byte actType;
    public uint actID;

    public override void Fields(Wire w) { w.Num(ref actType); w.Num(ref actID); }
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

public sealed class rtScoreTitleNineFirstUnderHeavenUserCmd : AutoParsRespond
{
    public ulong tempid;
    public uint score;

    public rtScoreTitleNineFirstUnderHeavenUserCmd() => (Cmd, Para) = (56, 25);

    public override void Fields(Wire w) { w.Num(ref tempid); w.Num(ref score); }
}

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
        // Count8 runs before Map, being its argument, so the count has its place ahead of the
        // entries and the number it returns tells Map how many there are.
        w.Map(npcKillList, w.Count8(npcKillList.Count));
    }
}
