namespace Client;

// The connection for reports.

/// <summary>Where the client or the server believes an entity to be.</summary>
public sealed class CheckPosEntry : IWireRecord
{
    /// <summary>0 for a monster, 1 for a player.</summary>
    public byte type;
    public ulong tempId;
    public float x, y;

    public CheckPosEntry() { }

    public CheckPosEntry(byte type, ulong tempId, float x, float y) => (this.type, this.tempId, this.x, this.y) = (type, tempId, x, y);

    public void Fields(Wire w) { w.Num(ref type); w.Num(ref tempId); w.Num(ref x); w.Num(ref y); }
}

/// <summary>Login on the report connection. A device id with characters outside "0" to "z" is left out.</summary>
public sealed class rqVerifyAccCollectUserCmd : BaseRequest
{
    public string accName = "";
    public ushort flatZoneID;
    public string device = "";
    public uint pid, gid;

    public rqVerifyAccCollectUserCmd() => (Cmd, Para) = (134, 11);

    public override void Fields(Wire w)
    {
        if (device.AsSpan().ContainsAnyExceptInRange('0', 'z')) device = "";
        w.Text(ref accName, 49); w.Num(ref flatZoneID); w.Text(ref device, 49); w.Num(ref pid); w.Num(ref gid);
    }
}

/// <summary>One step of the funnel report.</summary>
public sealed class stHookAccCollectUserCmd : BaseRequest
{
    public int hookID;

    public stHookAccCollectUserCmd() => (Cmd, Para) = (134, 13);

    public override void Fields(Wire w) => w.Num(ref hookID);
}

/// <summary>Where the client sees everyone, for the server to compare.</summary>
public sealed class checkEntryPosAccCollectUserCmd : BaseRequest
{
    public List<CheckPosEntry> entries = [];

    public checkEntryPosAccCollectUserCmd() => (Cmd, Para) = (134, 14);

    public override void Fields(Wire w) => w.List(entries, w.Count32(entries.Count));
}

public sealed class rqUIOptAccCollectUserCmd : BaseRequest
{
    public uint uiID;
    public byte step;

    public rqUIOptAccCollectUserCmd() => (Cmd, Para) = (134, 16);

    public override void Fields(Wire w) { w.Num(ref uiID); w.Num(ref step); }
}

public sealed class rtErrEntryPosAccCollectUserCmd : BaseRespond
{
    public CheckPosEntry entrie = new();

    public rtErrEntryPosAccCollectUserCmd() => (Cmd, Para) = (134, 15);

    public override void Fields(Wire w) => entrie.Fields(w);
}

public sealed class rtVerifyAccCollectUserCmd : BaseRespond
{
    public byte retcode, firstLogin, recvHook;
    public uint time;

    public rtVerifyAccCollectUserCmd() => (Cmd, Para) = (134, 12);

    public override void Fields(Wire w) { w.Num(ref retcode); w.Num(ref firstLogin); w.Num(ref recvHook); w.Num(ref time); }
}

public sealed class rtShowPosListRobotUserCmd : BaseRespond
{
    public List<ShowMapPos> posList = [];

    public rtShowPosListRobotUserCmd() => (Cmd, Para) = (131, 21);

    public override void Fields(Wire w) => w.List(posList, w.Count16(posList.Count));
}
