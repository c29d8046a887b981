/*
 * Four messages about time, each a plain holder of values. The constructor sets the Cmd and Para
 * pair that marks the message, and Fields hands its values to the Wire one by one, by reference.
 * The order and types of those calls are therefore the message's layout.
 */
namespace Client;

// The server's clock.

public sealed class reqSendTimeToGame : BaseRequest
{
    public uint seq;
    public ulong gametime;

    public reqSendTimeToGame() => (Cmd, Para) = (2, 3);

    public override void Fields(Wire w) { w.Num(ref seq); w.Num(ref gametime); }
}

public sealed class rtServerToGetTime : BaseRespond
{
    public uint seq;

    public rtServerToGetTime() => (Cmd, Para) = (2, 2);

    public override void Fields(Wire w) => w.Num(ref seq);
}

/// <summary>The server's clock and calendar, in Unix seconds.</summary>
public sealed class stTimeSyncRspdCmd : AutoParsRespond
{
    public uint serverTime, zoneTime_0, zoneTime, zoneTimeLast, kuaTian, landZoneTime_0, landZoneTime, landMergeTime;
    public uint landMergeCount, landZoneTimeLast, landMergeTimeLast, landMergeCountLast;
    public long timeZone;

    public stTimeSyncRspdCmd() => (Cmd, Para) = (13, 25);

    public override void Fields(Wire w)
    {
        // Twelve uint values come first, then timeZone as a long; moving a call or retyping a
        // field misplaces the values after it.
        w.Num(ref serverTime); w.Num(ref zoneTime_0); w.Num(ref zoneTime); w.Num(ref zoneTimeLast); w.Num(ref kuaTian);
        w.Num(ref landZoneTime_0); w.Num(ref landZoneTime); w.Num(ref landMergeTime); w.Num(ref landMergeCount);
        w.Num(ref landZoneTimeLast); w.Num(ref landMergeTimeLast); w.Num(ref landMergeCountLast); w.Num(ref timeZone);
    }
}

public sealed class stCmdsPackTimeBackCmd : BaseRespond
{
    public int size;
    public short cmdCount;
    public BytesBuffer? buffer;

    public stCmdsPackTimeBackCmd() => (Cmd, Para) = (2, 7);

    public override void Fields(Wire w)
    {
        w.Num(ref size); w.Num(ref cmdCount);
        // Stays null until Fields has run.
        buffer = w.Buffer;
    }
}
