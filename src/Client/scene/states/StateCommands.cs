/*
 * Carries the start and the end of a state, named by entity type, temporary id and state number,
 * both queued by ScenePlayerService and so applied in order of arrival.
 */
namespace Client;

/// <summary>A state of an entity begins.</summary>
public sealed class stSetUserStateCmd : AutoParsRespond
{
    public byte type;
    public ulong dwTempID;
    public ushort state;
    public uint bufferID, durTime;

    public stSetUserStateCmd() => (Cmd, Para) = (5, 63);

    public override void Fields(Wire w)
    {
        // The end message has the same first three fields but no buffer id or duration.
        w.Num(ref type); w.Num(ref dwTempID); w.Num(ref state); w.Num(ref bufferID); w.Num(ref durTime);
    }
}

/// <summary>A state of an entity ends.</summary>
public sealed class stCancleUserStateCmd : AutoParsRespond
{
    public byte type;
    public ulong dwTempID;
    public ushort state;

    public stCancleUserStateCmd() => (Cmd, Para) = (5, 64);

    public override void Fields(Wire w) { w.Num(ref type); w.Num(ref dwTempID); w.Num(ref state); }
}
