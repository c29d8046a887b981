/*
 * Carries learned skills and their sub-skills over the wire. In each record unserialize wraps the
 * buffer in a reader for Fields, which also serves for writing, so the order of the calls in
 * Fields is the wire layout and both directions change together.
 */
namespace Client;

[LuaVisible]
public struct t_SkillHole : IWireRecord
{
    public uint skillid;
    public ushort level;

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w) { w.Num(ref skillid); w.Num(ref level); }
}

/// <summary>A skill with its four sub-skills.</summary>
[LuaVisible]
public sealed partial class t_SkillData : IWireRecord
{
    public uint skillid;
    public ushort level;
    /// <summary>Server time of the last use in milliseconds.</summary>
    public ulong lastTime_msecs;
    public t_SkillHole[] holes = new t_SkillHole[4];

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w)
    {
        w.Num(ref skillid); w.Num(ref level); w.Num(ref lastTime_msecs);
        // Reading starts with a fresh array of four, so an array taken from this record earlier
        // keeps its old values.
        if (!w.Writing) holes = new t_SkillHole[4];
        w.Array(holes);
    }
}

/// <summary>One learned skill of the own player.</summary>
[LuaVisible]
public sealed partial class MainSkillData : IWireRecord
{
    public t_SkillData data = new();
    public ulong cdTime;
    public ulong publicCDTime;

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w)
    {
        data.Fields(w);
        w.Num(ref cdTime); w.Num(ref publicCDTime);
    }
}
