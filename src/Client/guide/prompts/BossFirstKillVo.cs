/*
 * Carries one boss first-kill record; unserialize wraps the buffer in a Wire and passes it to
 * Fields, which lists the members in wire order.
 */
namespace Client;

/// <summary>The first kill of a field boss.</summary>
[LuaVisible]
public sealed partial class BossFirstKillVo : IWireRecord
{
    public uint flageId;
    public ulong killerId;
    public string killName = "";
    public uint countTime;

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w) { w.Num(ref flageId); w.Num(ref killerId); w.Text(ref killName, 33); w.Num(ref countTime); }
}
