/*
 * Holds the records of an account's role slots as they travel on the wire. One Fields method
 * serves both directions, with the Wire deciding whether it reads or writes, and unserialize is
 * the reading way in from a buffer. The order and types of the calls in Fields are therefore the
 * format itself.
 */
namespace Client;

/// <summary>One role slot of the account; an id of 0 marks an empty one.</summary>
[LuaVisible]
public sealed class SelectUserInfo : IWireRecord
{
    public ulong id;
    public string name = "";
    public ushort type;
    public ushort level;
    public uint mapid;
    public string mapName = "";
    public ushort country;
    public ushort createIdx;
    public uint createTime;
    public ushort face;
    public uint hair;
    public t_MapUserSculpt sculpt = new();
    public string countryName = "";
    public uint bitmask;
    public uint forbidTime;
    public uint zone_state;
    public ushort target_flat;
    public ushort target_zone;
    public uint changetype;
    public ushort priv;

    /// <summary>
    /// Not part of Fields: it stays null until it is set separately, and reading the slot again
    /// does not touch it.
    /// </summary>
    public SelectUserExtInfo? userExtInfo { get; set; }

    public void setUserExtInfo(SelectUserExtInfo? info) => userExtInfo = info;

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w)
    {
        // Moving a call or changing a field's type shifts everything read after it.
        w.Num(ref id); w.Text(ref name, 33); w.Num(ref type); w.Num(ref level); w.Num(ref mapid); w.Text(ref mapName, 33);
        w.Num(ref country); w.Num(ref createIdx); w.Num(ref createTime); w.Num(ref face); w.Num(ref hair);
        // Reading fills a new record, so a look handed out earlier, as ShowRole does, is not
        // overwritten. Writing keeps the present one, whose values are to be sent.
        if (!w.Writing) sculpt = new t_MapUserSculpt();
        sculpt.Fields(w);
        w.Text(ref countryName, 33); w.Num(ref bitmask); w.Num(ref forbidTime); w.Num(ref zone_state); w.Num(ref target_flat);
        w.Num(ref target_zone); w.Num(ref changetype); w.Num(ref priv);
    }
}

/// <summary>Extra data of a role slot.</summary>
[LuaVisible]
public sealed class SelectUserExtInfo : IWireRecord
{
    public byte vipLevel;
    public uint power;

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w) { w.Num(ref vipLevel); w.Num(ref power); }
}
