namespace Client;

/// <summary>One active buff of one avatar.</summary>
[LuaVisible]
public sealed partial class BuffVo : IWireRecord
{
    public uint buffTempID;
    public uint buffID;
    /// <summary>0 lasts <see cref="time"/> seconds and ends on the client, 2 is a halo without end.</summary>
    public byte timeMode;
    public uint time;
    public byte buffLev;
    /// <summary>Extra stacks: 0 is one layer.</summary>
    public byte layerCount;

    public int value { get; set; }
    /// <summary>End on the scaled game clock.</summary>
    public float endTime { get; set; }
    public void setEndTime(float time) => endTime = time;

    public void Fields(Wire w)
    {
        w.Num(ref buffTempID); w.Num(ref buffID); w.Num(ref timeMode); w.Num(ref time); w.Num(ref buffLev); w.Num(ref layerCount);
    }
}
