/*
 * Holds the guild data that messages carry, as plain records that fill themselves from the wire.
 * The guild, member, ranking and applicant records implement IWireRecord and name their fields one
 * after another in Fields, which unserialize, where a record has it, calls on a reader around the
 * buffer. The two warehouse records read the buffer by hand instead, because a PropVo with its own
 * unserialize sits among their numbers. In both styles the order of the reads is the layout of the
 * data, so a field that is moved, added or given another type shifts everything read after it.
 * GuildService hands the filled records to GuildManager and later changes some of them in place.
 */
namespace Client;

/// <summary>The own guild.</summary>
[LuaVisible]
public sealed partial class GuildBaseInfoVo : IWireRecord
{
    public ulong dwMasterTempID;
    public string guildName = "";
    public string masterName = "";
    public t_MapUserSculpt masterSculptData = new();
    public ushort masterJob;
    public byte dwType;
    public ushort dwLevel;
    public uint dwMoney;
    /// <summary>
    /// Besides the full record, onUpdateGuildBaseInfo in GuildService renews this and power alone,
    /// so both can be newer than the fields around them.
    /// </summary>
    public ushort userNum;
    public ushort maxUserNum;
    public string notice = "";
    public ushort place;
    public ulong power;
    /// <summary>
    /// Fields passes the array itself and reads no count for it, so its length here, 3, is part of
    /// the wire layout and must not be changed alone.
    /// </summary>
    public uint[] tokenNum = new uint[3];
    public byte agreeVipAutoJoin;
    public byte agreeAutoJoin;
    public ushort joinNeedLev;
    public uint joinNeedPower;
    public ushort noteNotifyCount;
    public byte WLZhFSpecialReward;
    public byte groupId;

    public string getNotice() => notice;

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    /// <summary>
    /// Fills the existing object rather than making a new one. The sculpture of the master is a
    /// nested record that reads its own fields between masterName and masterJob, so a change to its
    /// Fields moves the rest of this record too.
    /// </summary>
    public void Fields(Wire w)
    {
        w.Num(ref dwMasterTempID); w.Text(ref guildName, 33); w.Text(ref masterName, 33);
        masterSculptData.Fields(w);
        w.Num(ref masterJob); w.Num(ref dwType); w.Num(ref dwLevel); w.Num(ref dwMoney); w.Num(ref userNum); w.Num(ref maxUserNum);
        w.Lines(ref notice, 512);
        w.Num(ref place); w.Num(ref power); w.Array(tokenNum); w.Num(ref agreeVipAutoJoin); w.Num(ref agreeAutoJoin);
        w.Num(ref joinNeedLev); w.Num(ref joinNeedPower); w.Num(ref noteNotifyCount); w.Num(ref WLZhFSpecialReward);
        w.Num(ref groupId);
    }
}

[LuaVisible]
public sealed partial class GuildMemberVo : IWireRecord
{
    public ulong tempID;
    public string memberName = "";
    public ushort level;
    public byte byOnline;
    public byte occupation;
    public short hair;
    public byte sex;
    public byte vipLevel;
    public uint totalContribute;
    public byte rank;
    public byte specialRank;
    public ulong equipValue;
    public uint lastOfflineTime;
    public uint dayDonateMoney;
    public uint totalDonateMoney;
    /// <summary>
    /// Also overwritten between two member lists by onUpdateMemberContribute in GuildService, which
    /// takes the value from the message's totalContribute, not from a field of this name.
    /// </summary>
    public uint weekContribute;
    public uint nobility;

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    /// <summary>
    /// The sequence follows the wire and not the meaning: rank and specialRank stand between the
    /// contribution and equipValue, and the donations come before weekContribute.
    /// </summary>
    public void Fields(Wire w)
    {
        w.Num(ref tempID); w.Text(ref memberName, 33); w.Num(ref level); w.Num(ref byOnline); w.Num(ref occupation); w.Num(ref hair);
        w.Num(ref sex); w.Num(ref vipLevel); w.Num(ref totalContribute); w.Num(ref rank); w.Num(ref specialRank);
        w.Num(ref equipValue); w.Num(ref lastOfflineTime); w.Num(ref dayDonateMoney); w.Num(ref totalDonateMoney);
        w.Num(ref weekContribute); w.Num(ref nobility);
    }
}

/// <summary>One entry of the guild ranking.</summary>
[LuaVisible]
public sealed partial class GuildSortInfoVo : IWireRecord
{
    public string guildName = "";
    public string masterName = "";
    public uint masterNobility;
    public ushort guildLevel;
    public ushort memberNum;
    public ushort guildID;
    public byte allianceID;
    /// <summary>1 when the player has already applied.</summary>
    public ushort isRequest;
    public ulong totalPower;
    public byte masterVipLevel;
    public uint autoJoinNeedPower;
    public ushort autoJoinNeedLevel;
    public ushort guildMaxNum;
    public byte dwType;
    public byte groupId;
    public string _notice = "";

    public string GetNotice() => _notice;

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    /// <summary>
    /// The notice is read last, although its field name sets it apart from the others. isRequest
    /// comes from the server here and may be set to 1 later by GuildService, until a new copy of
    /// the page replaces the entry.
    /// </summary>
    public void Fields(Wire w)
    {
        w.Text(ref guildName, 33); w.Text(ref masterName, 33); w.Num(ref masterNobility); w.Num(ref guildLevel); w.Num(ref memberNum);
        w.Num(ref guildID); w.Num(ref allianceID); w.Num(ref isRequest); w.Num(ref totalPower); w.Num(ref masterVipLevel);
        w.Num(ref autoJoinNeedPower); w.Num(ref autoJoinNeedLevel); w.Num(ref guildMaxNum); w.Num(ref dwType); w.Num(ref groupId);
        w.Lines(ref _notice, 512);
    }
}

/// <summary>Someone who wants to join the guild.</summary>
[LuaVisible]
public sealed partial class RequestUserInfo : IWireRecord
{
    public ulong userID;
    public string name = "";
    public ushort level;
    public uint vipLevel;
    public ushort jobType;
    public uint turnTimes;
    public ulong equipValue;
    public uint refuseTime;

    public void Fields(Wire w)
    {
        w.Num(ref userID); w.Text(ref name, 33); w.Num(ref level); w.Num(ref vipLevel); w.Num(ref jobType); w.Num(ref turnTimes);
        w.Num(ref equipValue); w.Num(ref refuseTime);
    }
}

[LuaVisible]
public sealed partial class GuildWarehouseItemInfo
{
    public uint index;
    public PropVo propVo = new();
    public uint time;
    /// <summary>Built by the client for the exchange offer.</summary>
    public bool isClientExchangeItem;

    public void unserialize(BytesBuffer buffer)
    {
        index = buffer.readUInt32();
        propVo.unserialize(buffer);
        time = buffer.readUInt32();
        isClientExchangeItem = false;
        // Set after propVo has been read, so that the piece counts as lying in the guild warehouse
        // whatever grid its own data named.
        propVo.propPos.gridType = (uint)GridType.GRIDTYPE_GUILD_WAREHOUSE;
    }
}

[LuaVisible]
public sealed partial class GuildWarehouseLogInfo
{
    public byte optType;
    public ulong userId;
    public string name = "";
    public PropVo propVo = new();
    public uint score;
    public uint time;

    public void unserialize(BytesBuffer buffer)
    {
        // The name lies between two numbers and the piece between name and score, so the reads
        // cannot be regrouped. The piece keeps the position it was read with, unlike one in
        // GuildWarehouseItemInfo.
        optType = buffer.readByte();
        userId = buffer.readQWORD();
        name = buffer.readString33();
        propVo.unserialize(buffer);
        score = buffer.readUInt32();
        time = buffer.readUInt32();
    }
}
