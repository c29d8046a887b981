/*
 * Reads and writes two server messages, with Fields listing the values in wire order for both
 * directions. A duel carries both fighters, the outcome and the blows; when it is read with fewer
 * than six blows, MadeUpRounds replaces them.
 */
namespace Client;

public sealed class stSortListUserCmd : BaseRespond
{
    public ushort place;
    public uint totalSize;

    public stSortListUserCmd() => (Cmd, Para) = (33, 13);

    public override void Fields(Wire w) { w.Num(ref place); w.Num(ref totalSize); }
}

/// <summary>An arena duel as the server decided it.</summary>
[LuaVisible]
public sealed class stArenaPkInfoUserCmd : BaseRespond
{
    const int ShownRounds = 6;

    public ArenaRoleInfo challengeRoleInfo = new(), defenceRoleInfo = new();
    public ushort finalPlace;
    public byte isSucc;
    public ArenaPkRoundInfo[] pkRoundInfoList = [];

    public stArenaPkInfoUserCmd() => (Cmd, Para) = (38, 74);

    public override void Fields(Wire w)
    {
        Fighter(w, challengeRoleInfo);
        w.Num(ref finalPlace);
        Fighter(w, defenceRoleInfo);
        w.Num(ref isSucc);
        pkRoundInfoList = w.NewArray(pkRoundInfoList, w.Count8(pkRoundInfoList.Length), 6);
        if (!w.Writing && pkRoundInfoList.Length < ShownRounds) pkRoundInfoList = MadeUpRounds();
    }

    /// <summary>
    /// Health follows the fighter's own fields, because reading those replaces roleVo. It travels
    /// as 32 bits and becomes the maximum too, so a fighter starts unhurt.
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
        uint challenger = 0, defender = 0;
        foreach (ArenaPkRoundInfo round in pkRoundInfoList)
            if (round.attDir == 0) challenger += round.dam;
            else defender += round.dam;
        var rounds = new ArenaPkRoundInfo[ShownRounds];
        // Even blows are the challenger's and odd ones the defender's. A total of 100 gives 33
        // three times, the remainder being dropped; an empty record gives six blows of 0.
        for (int i = 0; i < ShownRounds; i++)
            rounds[i] = new ArenaPkRoundInfo { attDir = (byte)(i % 2), damType = 1, dam = (i % 2 == 0 ? challenger : defender) / 3 };
        return rounds;
    }
}
