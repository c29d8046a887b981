namespace Client;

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

/// <summary>Login at the gateway with the publisher's token.</summary>
public sealed class stSignRequestLogin : BaseRequest
{
    public ushort wsSize;
    public string token = "";

    public stSignRequestLogin() => (Cmd, Para) = (1, 2);

    public override void Fields(Wire w) { w.Num(ref wsSize); w.Text(ref token, wsSize); }
}

/// <summary>Login at the gateway of a tester build: names the account and proves nothing.</summary>
public sealed class stRobotRequestLoginCmd : BaseRequest
{
    public ushort wsSize;
    public string token = "";

    public stRobotRequestLoginCmd() => (Cmd, Para) = (1, 6);

    public override void Fields(Wire w) { w.Num(ref wsSize); w.Text(ref token, wsSize); }
}

/// <summary>Login at the game server, with the key that the gateway gave or a reconnect ticket.</summary>
public sealed class stPasswdLogonUserCmd : BaseRequest
{
    public byte loginType;
    public ushort flatID;
    public string accName = "";
    public ushort flatZoneID;
    public ulong userID;
    public uint secretKey;

    public stPasswdLogonUserCmd() => (Cmd, Para) = (1, 5);

    public override void Fields(Wire w)
    {
        w.Num(ref loginType); w.Num(ref flatID); w.Text(ref accName, 49); w.Num(ref flatZoneID); w.Num(ref userID);
        w.Num(ref secretKey);
    }
}

/// <summary>The player leaves.</summary>
public sealed class rqQuitLoginCmd : BaseRequest
{
    public rqQuitLoginCmd() => (Cmd, Para) = (1, 10);
}

public sealed class userInitCmd : BaseRequest
{
    public ulong uid;

    public userInitCmd(ulong uid)
    {
        (Cmd, Para) = (1, 7);
        this.uid = uid;
    }

    public override void Fields(Wire w) => w.Num(ref uid);
}

public sealed class GotoSceneSuccess : BaseRequest
{
    public GotoSceneSuccess() => (Cmd, Para) = (1, 13);
}

/// <summary>A test request that travels without the header's time.</summary>
public sealed class testCmd : BaseRequest
{
    public short ss;

    public testCmd(short dd)
    {
        (Cmd, Para) = (1, 2);
        ss = dd;
    }

    public override void serialize()
    {
        initSendBuffer();
        write(Cmd);
        write(Para);
        write(ss);
    }
}

/// <summary>Enters the game with a role.</summary>
public sealed class stLoginSelectUserCmd : BaseRequest
{
    public ulong charId;
    /// <summary>Not sent.</summary>
    public uint index;

    public stLoginSelectUserCmd() => (Cmd, Para) = (16, 3);

    public override void Fields(Wire w) => w.Num(ref charId);
}

/// <summary>Creates a role.</summary>
public sealed class stCreateRoleCmd : BaseRequest
{
    public string name = "";
    public ushort job, head, face, modeltype;
    public byte rnadomCreate;

    public stCreateRoleCmd() => (Cmd, Para) = (16, 2);

    public override void Fields(Wire w)
    {
        w.Text(ref name, 33); w.Num(ref job); w.Num(ref head); w.Num(ref face); w.Num(ref modeltype); w.Num(ref rnadomCreate);
    }
}

/// <summary>Asks for a free name.</summary>
public sealed class stRoleGetName : BaseRequest
{
    public byte sex;

    public stRoleGetName() => (Cmd, Para) = (16, 19);

    public override void Fields(Wire w) => w.Num(ref sex);
}

public sealed class reqSendTimeToGame : BaseRequest
{
    public uint seq;
    public ulong gametime;

    public reqSendTimeToGame() => (Cmd, Para) = (2, 3);

    public override void Fields(Wire w) { w.Num(ref seq); w.Num(ref gametime); }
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

/// <summary>The login failed; code 13 means that the account has no role yet.</summary>
public sealed class rtLoginReturnCmd : BaseRespond
{
    public byte returnCode;

    public rtLoginReturnCmd() => (Cmd, Para) = (1, 3);

    public override void Fields(Wire w) => w.Num(ref returnCode);
}

/// <summary>The gateway names the game server and the key for it.</summary>
public sealed class stServerReturnLoginSuccCmd : AutoParsRespond
{
    public string domain = "";
    public ushort wdPort, myPlatID, myPlatZoneID;
    public ulong myUserID;
    public uint secretKey;

    public stServerReturnLoginSuccCmd() => (Cmd, Para) = (1, 4);

    public override void Fields(Wire w)
    {
        w.Text(ref domain, 33); w.Num(ref wdPort); w.Num(ref myPlatID); w.Num(ref myPlatZoneID); w.Num(ref myUserID);
        w.Num(ref secretKey);
    }
}

/// <summary>The ticket for the next reconnect.</summary>
public sealed class ReconnectPasswdLoginCmdRspd : AutoParsRespond
{
    public ushort flatID, flatZoneID;
    public uint secretKey;
    public string account = "";

    public ReconnectPasswdLoginCmdRspd() => (Cmd, Para) = (1, 23);

    public override void Fields(Wire w) { w.Num(ref flatID); w.Num(ref flatZoneID); w.Num(ref secretKey); w.Text(ref account, 33); }
}

public sealed class ConnectMethodLoginCmdRspd : BaseRespond
{
    public uint state;

    public ConnectMethodLoginCmdRspd() => (Cmd, Para) = (1, 26);

    public override void Fields(Wire w) => w.U8(ref state);
}

public sealed class rtServerToGetTime : BaseRespond
{
    public uint seq;

    public rtServerToGetTime() => (Cmd, Para) = (2, 2);

    public override void Fields(Wire w) => w.Num(ref seq);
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
        buffer = w.Buffer;
    }
}

/// <summary>The account's roles, always four slots.</summary>
public sealed class stUserInfoCmd : BaseRespond
{
    public SelectUserInfo[] charInfo = new SelectUserInfo[DataManager.MAX_CREATEUSER_NUM];
    public SelectUserExtInfo[] charExtInfo = new SelectUserExtInfo[DataManager.MAX_CREATEUSER_NUM];
    public byte size;
    /// <summary>0 opens the role selection, 1 enters with the first role.</summary>
    public byte directEnter;

    public stUserInfoCmd() => (Cmd, Para) = (16, 1);

    public override void Fields(Wire w) { w.Array(charInfo); w.Array(charExtInfo); w.Num(ref size); w.Num(ref directEnter); }
}

/// <summary>The role just created.</summary>
public sealed class stNewUserInfoUserCmd : BaseRespond
{
    public SelectUserInfo charInfo = new();
    public SelectUserExtInfo charExtraInfo = new();

    public stNewUserInfoUserCmd() => (Cmd, Para) = (16, 22);

    public override void Fields(Wire w) { charInfo.Fields(w); charExtraInfo.Fields(w); }
}

public sealed class rtRoleGetName : BaseRespond
{
    public string roleName = "";

    public rtRoleGetName() => (Cmd, Para) = (16, 20);

    public override void Fields(Wire w) => w.Text(ref roleName, 33);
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

/// <summary>The server's clock and calendar, in Unix seconds.</summary>
public sealed class stTimeSyncRspdCmd : AutoParsRespond
{
    public uint serverTime, zoneTime_0, zoneTime, zoneTimeLast, kuaTian, landZoneTime_0, landZoneTime, landMergeTime;
    public uint landMergeCount, landZoneTimeLast, landMergeTimeLast, landMergeCountLast;
    public long timeZone;

    public stTimeSyncRspdCmd() => (Cmd, Para) = (13, 25);

    public override void Fields(Wire w)
    {
        w.Num(ref serverTime); w.Num(ref zoneTime_0); w.Num(ref zoneTime); w.Num(ref zoneTimeLast); w.Num(ref kuaTian);
        w.Num(ref landZoneTime_0); w.Num(ref landZoneTime); w.Num(ref landMergeTime); w.Num(ref landMergeCount);
        w.Num(ref landZoneTimeLast); w.Num(ref landMergeTimeLast); w.Num(ref landMergeCountLast); w.Num(ref timeZone);
    }
}

/// <summary>Whether the client is in a battle server (<see cref="zoneType"/> 1).</summary>
public sealed class rtBattleStateUserCmd : BaseRespond
{
    public int zoneType, battleEntrance;

    public rtBattleStateUserCmd() => (Cmd, Para) = (50, 1);

    public override void Fields(Wire w) { w.U8(ref zoneType); w.U8(ref battleEntrance); }
}

public sealed class rtShowPosListRobotUserCmd : BaseRespond
{
    public List<ShowMapPos> posList = [];

    public rtShowPosListRobotUserCmd() => (Cmd, Para) = (131, 21);

    public override void Fields(Wire w) => w.List(posList, w.Count16(posList.Count));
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
