namespace Client;

// Accounts at the gateway and at the game server.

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
