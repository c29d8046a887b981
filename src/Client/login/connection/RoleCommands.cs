namespace Client;

// An account's roles: the list, a new one, the choice.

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
