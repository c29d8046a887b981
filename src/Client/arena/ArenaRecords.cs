namespace Client;

/// <summary>One fighter of an arena duel.</summary>
[LuaVisible]
public sealed partial class ArenaRoleInfo : IWireRecord
{
    public ushort place;
    /// <summary>1 to 4 fight in the look received; a defender of another type gets a substitute.</summary>
    public byte type;
    public RoleVo roleVo = new();

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w)
    {
        if (!w.Writing) roleVo = new RoleVo();
        RoleVo role = roleVo;
        int job = role.type, hair = role.hair;
        ulong guildId = role.dwGuildID;
        string unused = "";
        w.Num(ref place); w.Num(ref type); w.Num(ref role.tempID); w.Text(ref role.name, 33); w.Text(ref role.guildname, 33);
        w.Num(ref role.country); w.U8(ref job); w.Num(ref role.sex); w.U8(ref hair); w.Num(ref role.level); w.Num(ref guildId);
        w.Text(ref unused, 33);
        role.sculpt.Fields(w);
        w.Num(ref role.ptVip); w.Num(ref role.plat);
        (role.type, role.hair, role.dwGuildID) = ((ushort)job, (ushort)hair, guildId);
    }
}

/// <summary>One blow of an arena duel.</summary>
public sealed partial class ArenaPkRoundInfo : IWireRecord
{
    /// <summary>0 when the challenger struck, 1 when the defender did.</summary>
    public byte attDir;
    /// <summary>0 no hit, 1 a hit, 2 a hit against a raised defence.</summary>
    public byte damType;
    public uint dam;

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w) { w.Num(ref attDir); w.Num(ref damType); w.Num(ref dam); }
}
