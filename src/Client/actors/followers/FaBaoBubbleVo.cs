namespace Client;

/// <summary>What a pet says to players of a range of levels. No line comes again before all have been said.</summary>
[LuaVisible]
public sealed class FaBaoBubbleVo : IStreamRecord
{
    /// <summary>Lowest and highest level.</summary>
    public Vector2 levelRank;
    public List<string> configMsg = [];
    public List<string> useMessage = [];
    public int time;

    public bool getMessage(int level, out string msg)
    {
        msg = "";
        if (level < levelRank.X || level > levelRank.Y) return false;
        if (useMessage.Count == 0) useMessage.AddRange(configMsg);
        if (useMessage.Count == 0) return true;
        int index = Rng.Int(0, useMessage.Count);
        msg = useMessage[index];
        useMessage.RemoveAt(index);
        return true;
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref levelRank);
        s.Field(ref configMsg);
        s.Field(ref useMessage);
        s.Field(ref time);
    }
}
