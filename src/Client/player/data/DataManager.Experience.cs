namespace Client;

// What experience is worth.
public sealed partial class DataManager
{
    const int HighestLevel = 500;
    const uint ExperienceItem = 100141;
    const int ExperienceType = 22;

    /// <summary>How many levels this much more experience brings.</summary>
    public uint getCanLvUpNumByExp(ulong exp)
    {
        var player = GameMain.getInstance().m_SelfPlayer;
        if (exp == 0 || player.level > HighestLevel) return 0;
        ulong total = (player.mainData?.exp ?? 0) + exp;
        uint levels = 0;
        for (uint level = player.level; level <= HighestLevel; level++)
        {
            if (getRoleExpBaseVo(level) is not { } row) continue;
            if (total < row.lvUpExp) break;
            total -= row.lvUpExp;
            levels++;
        }
        return levels;
    }

    /// <summary>How often this much experience is needed for the next level; 0 when the own experience suffices.</summary>
    public int getLvUpCostNumByExp(ulong exp)
    {
        var player = GameMain.getInstance().m_SelfPlayer;
        ulong own = player.mainData?.exp ?? 0;
        return exp == 0 || getRoleExpBaseVo(player.level) is not { } row || own >= row.lvUpExp ? 0 : (int)MathF.Ceiling((float)(row.lvUpExp - own) / exp);
    }

    /// <summary>The count of a reward; experience depends on the own player's level.</summary>
    public ulong getDynamicnum(uint propId, ulong num, int exprate)
    {
        if (exprate <= 0) return num;
        if (propId != ExperienceItem && GameTblManager.getInstance().getPropBaseVo(propId)?.propType != ExperienceType) return num;
        return GameMain.getInstance()?.m_SelfPlayer is { mainData: not null } player && getRoleExpBaseVo(player.level) is { } row
            ? (ulong)exprate * row.rewardExp : num;
    }
}
