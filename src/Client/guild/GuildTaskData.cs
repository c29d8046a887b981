/*
 * Reads a guild task as the loop task's own fields followed by two reward numbers, an order the
 * wire fixes.
 */
namespace Client;

/// <summary>A guild task with its rewards.</summary>
public sealed partial class GuildTaskData : IWireRecord
{
    public LoopTaskVo taskData = new();
    public uint awdContribute;
    public uint awdFund;

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w)
    {
        taskData.Fields(w);
        w.Num(ref awdContribute); w.Num(ref awdFund);
    }
}
