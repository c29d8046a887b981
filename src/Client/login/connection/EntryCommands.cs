namespace Client;

// From the choice of a role into a map.

public sealed class GotoSceneSuccess : BaseRequest
{
    public GotoSceneSuccess() => (Cmd, Para) = (1, 13);
}

/// <summary>The map that the server announced is loaded.</summary>
public sealed class rqPrepareForEnterMapUserCmd : BaseRequest
{
    public uint mapID;

    public rqPrepareForEnterMapUserCmd(uint mapID)
    {
        (Cmd, Para) = (5, 131);
        this.mapID = mapID;
    }

    public override void Fields(Wire w) => w.Num(ref mapID);
}

public sealed class stMainUserDataUserCmd : BaseRespond
{
    public t_MainUserData userData = new();

    public stMainUserDataUserCmd() => (Cmd, Para) = (3, 2);

    public override void Fields(Wire w) => userData.Fields(w);
}

/// <summary>The map to enter.</summary>
public sealed class stSceneMapInitUserCmd : BaseRespond
{
    public MapVo? mapVo;

    public stSceneMapInitUserCmd() => (Cmd, Para) = (3, 28);

    public override int getSize() => base.getSize() + 151;

    public override void Fields(Wire w) => w.Record(ref mapVo);
}

/// <summary>The role's data begin.</summary>
public sealed class stStartOfInitDataDataUserCmd : AutoParsRespond
{
    public ulong tempID;

    public stStartOfInitDataDataUserCmd() => (Cmd, Para) = (3, 249);

    public override void Fields(Wire w) => w.Num(ref tempID);
}

/// <summary>The role's data are complete.</summary>
public sealed class stEndOfInitDataDataUserCmd : AutoParsRespond
{
    public stEndOfInitDataDataUserCmd() => (Cmd, Para) = (3, 255);
}

/// <summary>A map change is coming: load it beforehand.</summary>
public sealed class stPrepareForEnterMapUserCmd : BaseRespond
{
    public uint mapID;

    public stPrepareForEnterMapUserCmd() => (Cmd, Para) = (5, 131);

    public override void Fields(Wire w) => w.Num(ref mapID);
}

/// <summary>Whether the client is in a battle server (<see cref="zoneType"/> 1).</summary>
public sealed class rtBattleStateUserCmd : BaseRespond
{
    public int zoneType, battleEntrance;

    public rtBattleStateUserCmd() => (Cmd, Para) = (50, 1);

    public override void Fields(Wire w) { w.U8(ref zoneType); w.U8(ref battleEntrance); }
}
