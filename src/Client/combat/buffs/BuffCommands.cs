/*
 * Defines the buff and halo messages of command group 4: adding one or a whole list, and clearing
 * one. Each constructor sets the Cmd and Para pair of its message, and Fields names the values in
 * wire order, so the order of those calls is the layout.
 */
namespace Client;

public sealed class stHaloPropertyUserCmd : AutoParsRespond
{
    public byte haloID, haloLevel;

    public stHaloPropertyUserCmd() => (Cmd, Para) = (4, 17);

    public override void Fields(Wire w) { w.Num(ref haloID); w.Num(ref haloLevel); }
}

public sealed class stAddBuffListCmd : AutoParsRespond
{
    public byte type;
    public ulong tempId;
    public uint size;
    public List<BuffVo> buffList = [];

    public stAddBuffListCmd() => (Cmd, Para) = (4, 32);

    public override void Fields(Wire w)
    {
        // The count stands before the entries, and size takes what Count32 returns, so a value set
        // in it beforehand is overwritten.
        w.Num(ref type); w.Num(ref tempId); size = (uint)w.Count32(buffList.Count); w.List(buffList, (int)size);
    }
}

public sealed class stAddBuffCmd : AutoParsRespond
{
    public byte type;
    public ulong tempId;
    public BuffVo buffVo = new();

    public stAddBuffCmd() => (Cmd, Para) = (4, 33);

    /// <summary>
    /// The buff lies inline after the target's id, laid out by BuffVo.Fields.
    /// </summary>
    public override void Fields(Wire w) { w.Num(ref type); w.Num(ref tempId); buffVo.Fields(w); }
}

public sealed class stClearBuffCmd : AutoParsRespond
{
    public byte type;
    public ulong dwTempID;
    public uint buffTempID;

    public stClearBuffCmd() => (Cmd, Para) = (4, 40);

    /// <summary>
    /// buffTempID names one running buff, not its kind in the table.
    /// </summary>
    public override void Fields(Wire w) { w.Num(ref type); w.Num(ref dwTempID); w.Num(ref buffTempID); }
}

public sealed class stHaloPropertyListCmd : AutoParsRespond
{
    public ushort count;
    public List<GuangahunVo> buffList = [];

    public stHaloPropertyListCmd() => (Cmd, Para) = (4, 48);

    /// <summary>
    /// The count is narrowed to 16 bits here, unlike the 32-bit count of the buff list.
    /// </summary>
    public override void Fields(Wire w) { count = (ushort)w.Count16(buffList.Count); w.List(buffList, count); }
}
