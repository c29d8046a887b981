namespace Client;

public sealed partial class GameMain
{
    /// <summary>0 once the membership has run out.</summary>
    public int getSelfVipLv()
    {
        if (m_SelfPlayer.mainData is not { } data) return 0;
        return data.vipEndTime != 0 && data.vipEndTime >= TimeUtils.GetTimeStamp() ? data.vipLevel : 0;
    }

    public bool isSelf(ulong tempId) => m_SelfPlayer.mainData is { } data && data.tempID == tempId;
    public string getRoleId() => m_SelfPlayer.mainData?.tempID.ToString() ?? "0";

    /// <summary>The experience bonus of a player who is behind the world's level.</summary>
    public string getWorldAddPersent()
    {
        const int firstLevel = 110;
        var d = (int)worldLv - m_SelfPlayer.level;
        var bonus = m_SelfPlayer.level < firstLevel ? 0 : d switch
        {
            > 90 => 250,
            > 80 => 5 * d - 200,
            > 40 => 3 * d - 40,
            < 1 => 0,
            _ => 2 * d,
        };
        return bonus + "%";
    }
}
