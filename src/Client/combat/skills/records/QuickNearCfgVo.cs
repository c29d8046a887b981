using System.Xml;

namespace Client;

/// <summary>How a job dashes to a target.</summary>
[LuaVisible]
public sealed class QuickNearCfgVo : IStreamRecord
{
    /// <summary>Not in the stream: rows read back carry it as their key alone.</summary>
    public int job;
    /// <summary>Grid cells between the player and the landing point.</summary>
    public int minDistance;
    public int maxDistance;
    public int showMagicId;
    /// <summary>Seconds of the whole dash, and of the move in it.</summary>
    public float duration;
    public float moveTime;

    [LuaHidden]
    public void readFromXml(XmlElement xml)
    {
        Fields(new(xml));
        job = xml.Int("job");
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref minDistance, "minDist");
        s.Field(ref maxDistance, "maxDist");
        s.Field(ref showMagicId, "magicID");
        s.Field(ref duration, "duration");
        s.Field(ref moveTime, "moveTime");
    }
}
