/*
 * Lays out the guild messages that pass between client and server: types built on BaseRequest ask,
 * and those built on BaseRespond or AutoParsRespond bring news. Each constructor sets the number
 * pair, with 19 as the group, and Fields hands the members to Wire one after another, so the order
 * of those calls is the format. A message without Fields adds nothing to its pair. The warehouse's
 * items and log read the buffer themselves in unserialize, and the items also refresh the best
 * scores that GuildManager keeps for its red dot.
 */
namespace Client;

/// <summary>Offices in a guild.</summary>
public enum GuildOfficial { MASSES = 0, JINGYING = 1, ZHANGLAO = 2, VICELEADER = 3, LEADER = 4 }

public sealed class rqCreateGuildCmd : BaseRequest
{
    public byte type;
    public string guildName = "";

    public rqCreateGuildCmd() => (Cmd, Para) = (19, 2);

    /// <summary>
    /// The order here is the order on the wire, so swapping two calls or changing a member's type
    /// breaks the exchange with the server.
    /// </summary>
    public override void Fields(Wire w) { w.Num(ref type); w.Text(ref guildName, 33); }
}

public sealed class stCreateGuildSuccCmd : AutoParsRespond
{
    public stCreateGuildSuccCmd() => (Cmd, Para) = (19, 3);
}

public sealed class stGuildMemberListCmd : BaseRespond
{
    public List<GuildMemberVo> memberList = [];

    public stGuildMemberListCmd() => (Cmd, Para) = (19, 4);

    /// <summary>
    /// Count16 is an argument of List and so runs first, which puts the count ahead of the entries.
    /// </summary>
    public override void Fields(Wire w) => w.List(memberList, w.Count16(memberList.Count));
}

/// <summary>
/// Serves both sides of an invitation. GuildManager.handleGuildInvite fills it, and holds back a
/// repeated invitation to the same name before this is ever built.
/// </summary>
public sealed class rqAddMemberToGuildCmd : BaseRequest
{
    public string userName = "";
    public ulong userId;
    public string guildName = "";
    /// <summary>
    /// 0 invites, 1 accepts and 2 refuses an invitation.
    /// </summary>
    public byte optType;

    public rqAddMemberToGuildCmd() => (Cmd, Para) = (19, 5);

    public override void Fields(Wire w)
    {
        w.Text(ref userName, 33); w.Num(ref userId); w.Text(ref guildName, 33); w.Num(ref optType);
    }
}

/// <summary>
/// Shares its pair and its four fields, in the same order, with rqAddMemberToGuildCmd, so a change
/// to one layout has to be weighed for the other.
/// </summary>
public sealed class stAddMemberToGuildCmd : AutoParsRespond
{
    public string userName = "";
    public ulong userId;
    public string guildName = "";
    public byte optType;

    public stAddMemberToGuildCmd() => (Cmd, Para) = (19, 5);

    public override void Fields(Wire w)
    {
        w.Text(ref userName, 33); w.Num(ref userId); w.Text(ref guildName, 33); w.Num(ref optType);
    }
}

public sealed class rqFireMemberFromGuildCmd : BaseRequest
{
    /// <summary>
    /// The member is named, not numbered; GuildManager also finds its members by name.
    /// </summary>
    public string memberName = "";

    public rqFireMemberFromGuildCmd() => (Cmd, Para) = (19, 6);

    public override void Fields(Wire w) => w.Text(ref memberName, 33);
}

public sealed class stBroadcastGuildMemberInfo : AutoParsRespond
{
    public byte byState;
    public GuildMemberVo memberVo = new();

    public stBroadcastGuildMemberInfo() => (Cmd, Para) = (19, 7);

    /// <summary>
    /// The member's own Fields carries on where byState ends, so a change to the layout of
    /// GuildMemberVo changes this message too.
    /// </summary>
    public override void Fields(Wire w) { w.Num(ref byState); memberVo.Fields(w); }
}

public sealed class stGuildBaseInfoCmd : BaseRespond
{
    public GuildBaseInfoVo guildBaseInfo = new();

    public stGuildBaseInfoCmd() => (Cmd, Para) = (19, 8);

    /// <summary>
    /// The whole body is the layout of GuildBaseInfoVo; nothing stands before or after it.
    /// </summary>
    public override void Fields(Wire w) => guildBaseInfo.Fields(w);
}

public sealed class rqGuildMemberLeaveGuildCmd : BaseRequest
{
    public rqGuildMemberLeaveGuildCmd() => (Cmd, Para) = (19, 9);
}

public sealed class rqNoteGuildCmd : BaseRequest
{
    public byte type;
    public string noteBuf = "";

    public rqNoteGuildCmd() => (Cmd, Para) = (19, 10);

    public override void Fields(Wire w) { w.Num(ref type); w.Text(ref noteBuf, 512); }
}

public sealed class stNoticeChangeCmd : BaseRespond
{
    public byte type;
    public string notice = "";

    public stNoticeChangeCmd() => (Cmd, Para) = (19, 10);

    /// <summary>
    /// Goes through Lines, while the request with the same pair sends its note through Text. Both
    /// pass 512.
    /// </summary>
    public override void Fields(Wire w) { w.Num(ref type); w.Lines(ref notice, 512); }
}

public sealed class rqJoinGuildCmd : BaseRequest
{
    public ulong requestUserID;
    public string name = "", guildName = "";
    public byte status;

    public rqJoinGuildCmd() => (Cmd, Para) = (19, 11);

    public override void Fields(Wire w)
    {
        w.Num(ref requestUserID); w.Text(ref name, 33); w.Text(ref guildName, 33); w.Num(ref status);
    }
}

/// <summary>
/// Mirrors rqJoinGuildCmd in pair, fields and order; the two layouts have to change together.
/// </summary>
public sealed class stGuildJoinInfoCmd : AutoParsRespond
{
    public ulong requestUserID;
    public string name = "", guildName = "";
    public byte status;

    public stGuildJoinInfoCmd() => (Cmd, Para) = (19, 11);

    public override void Fields(Wire w)
    {
        w.Num(ref requestUserID); w.Text(ref name, 33); w.Text(ref guildName, 33); w.Num(ref status);
    }
}

public sealed class rqGuildRequestListCmd : BaseRequest
{
    public rqGuildRequestListCmd() => (Cmd, Para) = (19, 12);
}

public sealed class stGuildRequestListCmd : AutoParsRespond
{
    public ushort num;
    public List<RequestUserInfo> requestUserList = [];

    public stGuildRequestListCmd() => (Cmd, Para) = (19, 13);

    /// <summary>
    /// The count is kept in num as well as used for the list, so num has to be set before List is
    /// called.
    /// </summary>
    public override void Fields(Wire w) { num = (ushort)w.Count16(requestUserList.Count); w.List(requestUserList, num); }
}

public sealed class rqAgreeReqEnterGuildCmd : BaseRequest
{
    public ulong requestUserID;
    public string requestUserName = "";
    public byte isAgree;

    public rqAgreeReqEnterGuildCmd() => (Cmd, Para) = (19, 14);

    public override void Fields(Wire w) { w.Num(ref requestUserID); w.Text(ref requestUserName, 33); w.Num(ref isAgree); }
}

public sealed class stRefreshGuildSelfDataUserCmd : AutoParsRespond
{
    public uint nowContribute, warehouseScore, guildMoney;

    public stRefreshGuildSelfDataUserCmd() => (Cmd, Para) = (19, 20);

    public override void Fields(Wire w) { w.Num(ref nowContribute); w.Num(ref warehouseScore); w.Num(ref guildMoney); }
}

public sealed class rqGuildSortListCmd : BaseRequest
{
    /// <summary>
    /// GuildManager.requestGuildList sets only the page, so from there this goes out as 0.
    /// </summary>
    public byte byType;
    public ushort page;

    public rqGuildSortListCmd() => (Cmd, Para) = (19, 21);

    public override void Fields(Wire w) { w.Num(ref byType); w.Num(ref page); }
}

public sealed class stGuildSortListCmd : BaseRespond
{
    public byte byType;
    public ushort page, totalPage;
    public List<GuildSortInfoVo> guildSortInfoList = [];

    public stGuildSortListCmd() => (Cmd, Para) = (19, 22);

    public override void Fields(Wire w)
    {
        // The count is read as 32 bits here, unlike the member and request lists with their 16. It
        // comes after both page numbers.
        w.Num(ref byType); w.Num(ref page); w.Num(ref totalPage); w.List(guildSortInfoList, w.Count32(guildSortInfoList.Count));
    }
}

public sealed class rqGuildOfficialSetCmd : BaseRequest
{
    public byte officialID;
    public string userName = "";

    public rqGuildOfficialSetCmd() => (Cmd, Para) = (19, 23);

    public override void Fields(Wire w) { w.Num(ref officialID); w.Text(ref userName, 33); }
}

public sealed class rqChangeGuildMasterCmd : BaseRequest
{
    public string userName = "";

    public rqChangeGuildMasterCmd() => (Cmd, Para) = (19, 25);

    public override void Fields(Wire w) => w.Text(ref userName, 33);
}

public sealed class rqGuildLevelupCmd : BaseRequest
{
    public rqGuildLevelupCmd() => (Cmd, Para) = (19, 26);
}

public sealed class stMemberContributeUpdateCmd : AutoParsRespond
{
    public string userName = "";
    public uint totalContribute;

    public stMemberContributeUpdateCmd() => (Cmd, Para) = (19, 28);

    public override void Fields(Wire w) { w.Text(ref userName, 33); w.Num(ref totalContribute); }
}

public sealed class stGuildCraftGoldUserCmd : AutoParsRespond
{
    public byte isgold;

    public stGuildCraftGoldUserCmd() => (Cmd, Para) = (19, 41);

    public override void Fields(Wire w) => w.Num(ref isgold);
}

public sealed class rqSelectGuildAutoJoinUserCmd : BaseRequest
{
    public byte opt;
    public uint value;
    public ushort level;

    public rqSelectGuildAutoJoinUserCmd() => (Cmd, Para) = (19, 83);

    public override void Fields(Wire w) { w.Num(ref opt); w.Num(ref value); w.Num(ref level); }
}

/// <summary>
/// GuildManager.requestMemberList sends this only when the player's guild id is not 0.
/// </summary>
public sealed class rqGuildMemberListUserCmd : BaseRequest
{
    public rqGuildMemberListUserCmd() => (Cmd, Para) = (19, 107);
}

public sealed class stGuildBasePartUserCmd : AutoParsRespond
{
    public ulong power;
    public uint memberNum;

    public stGuildBasePartUserCmd() => (Cmd, Para) = (19, 109);

    public override void Fields(Wire w) { w.Num(ref power); w.Num(ref memberNum); }
}

/// <summary>
/// GuildManager.sendWarehouseOptCmd fills this for one operation on the warehouse. Members that the
/// operation does not need keep their defaults, so itemId is 0 when no item is given.
/// </summary>
public sealed class rqGuildWarehouseOpt : BaseRequest
{
    /// <summary>
    /// 0 puts in, 2 destroys and 3 clears away.
    /// </summary>
    public byte optType;
    public uint id, itemId;
    /// <summary>
    /// Has to equal the length of deleteItemIndexArr, since it is sent ahead of the indexes and
    /// nothing here compares the two. The sender sets both in one step.
    /// </summary>
    public ushort deleteNum;
    public ushort[]? deleteItemIndexArr;

    public rqGuildWarehouseOpt() => (Cmd, Para) = (19, 116);

    public override void Fields(Wire w)
    {
        w.Num(ref optType); w.Num(ref id); w.Num(ref itemId); w.Num(ref deleteNum);
        // The indexes go straight into the buffer, after all fixed fields; a null array adds none.
        // For the indexes 4 and 9 the message ends with the count 2, then 4, then 9.
        foreach (ushort index in deleteItemIndexArr ?? []) w.Buffer.write(index);
    }
}

public sealed class rqWatchGuildWarehouse : BaseRequest
{
    /// <summary>
    /// 1 starts watching and 0 stops. GuildManager keeps one such request and reads this back to
    /// learn what it last asked for.
    /// </summary>
    public byte watch;

    public rqWatchGuildWarehouse() => (Cmd, Para) = (19, 117);

    public override void Fields(Wire w) => w.Num(ref watch);
}

/// <summary>The guild's warehouse; type 1 lists all of it.</summary>
public sealed class stWarehouseItemCmd : BaseRespond
{
    /// <summary>
    /// Handed to Fit together with the announced count to get the array's length, so it has to be
    /// looked at again when the layout of GuildWarehouseItemInfo changes.
    /// </summary>
    const int LeastItemSize = 355;

    public byte type;
    public GuildWarehouseItemInfo[] warehouseItemList = [];

    public stWarehouseItemCmd() => (Cmd, Para) = (19, 118);

    public override void unserialize(BytesBuffer buffer)
    {
        // The buffer is read strictly forwards: one byte of type, two bytes of count, then the
        // items.
        type = buffer.readByte();
        warehouseItemList = new GuildWarehouseItemInfo[Wire.Read(buffer).Fit(buffer.readUShort(), LeastItemSize)];
        // setEquipPosMaxScore only ever raises a score. Without clearing first, an item that has
        // left the warehouse would still count as the best for its slot. Other types do not list
        // everything, so they leave the scores alone.
        if (type == 1) GuildManager.getInstance().equipPosMaxScoreDict.Clear();
        for (int i = 0; i < warehouseItemList.Length; i++)
        {
            var item = warehouseItemList[i] = new GuildWarehouseItemInfo();
            item.unserialize(buffer);
            // Has to follow unserialize, which fills the item that is scored.
            if (type == 1) setEquipPosMaxScore(item.propVo);
        }
    }

    /// <summary>Keeps the best score for each slot among what the own player could wear.</summary>
    public void setEquipPosMaxScore(PropVo equipVo)
    {
        PropBaseVo? definition = GameTblManager.getInstance().getPropBaseVo(equipVo.propId);
        // The own player has to exist by now, because its job decides which items count.
        int job = GameMain.getInstance().m_SelfPlayer!.getJob(true);
        // The pattern also turns away a null definition, so an unknown item is passed over just
        // like one of another propType or for another job.
        if (definition is not { propType: 1 } || !definition.canWearByJob(job)) return;
        uint score = PowerCalculator.getScore(equipVo);
        Dictionary<int, uint> best = GuildManager.getInstance().equipPosMaxScoreDict;
        // An empty slot takes any score. With 300 known, 350 replaces it, while 280 or another 300
        // changes nothing.
        if (!best.TryGetValue(definition.pos, out uint known) || known < score) best[definition.pos] = score;
    }
}

public sealed class stNotifyWarehouseLog : BaseRespond
{
    /// <summary>
    /// Plays the same part for a log line as LeastItemSize does for an item, and depends on the
    /// layout of GuildWarehouseLogInfo.
    /// </summary>
    const int LeastLineSize = 397;

    public byte type;
    public GuildWarehouseLogInfo[] warehouseLogList = [];

    public stNotifyWarehouseLog() => (Cmd, Para) = (19, 119);

    public override void unserialize(BytesBuffer buffer)
    {
        type = buffer.readByte();
        // The count is a single byte here, so one message announces at most 255 lines; the item
        // list uses two bytes.
        warehouseLogList = new GuildWarehouseLogInfo[Wire.Read(buffer).Fit(buffer.readByte(), LeastLineSize)];
        for (int i = 0; i < warehouseLogList.Length; i++) (warehouseLogList[i] = new GuildWarehouseLogInfo()).unserialize(buffer);
    }
}

public sealed class rqGetGuildDailyAward : BaseRequest
{
    /// <summary>
    /// 0 asks whether today's award is taken and 1 takes it.
    /// </summary>
    public byte opt;

    public rqGetGuildDailyAward() => (Cmd, Para) = (19, 120);

    public override void Fields(Wire w) => w.Num(ref opt);
}

public sealed class stGuildDailyRewardCount : BaseRespond
{
    public uint getTime;

    public stGuildDailyRewardCount() => (Cmd, Para) = (19, 121);

    public override void Fields(Wire w) => w.Num(ref getTime);
}

public sealed class stSyncNoteCountGuildCmd : AutoParsRespond
{
    public ushort noteCount;

    public stSyncNoteCountGuildCmd() => (Cmd, Para) = (19, 124);

    public override void Fields(Wire w) => w.Num(ref noteCount);
}

public sealed class stRequestJionGuildNotifyCmd : AutoParsRespond
{
    public ulong guildId;
    public string guildName = "";

    public stRequestJionGuildNotifyCmd() => (Cmd, Para) = (19, 127);

    public override void Fields(Wire w) { w.Num(ref guildId); w.Text(ref guildName, 33); }
}

public sealed class stCreateGuildAutoJoinAllianceCmd : AutoParsRespond
{
    public byte allianceId;

    public stCreateGuildAutoJoinAllianceCmd() => (Cmd, Para) = (19, 142);

    public override void Fields(Wire w) => w.Num(ref allianceId);
}

public sealed class rqChangeGuildNameCmd : BaseRequest
{
    public string guildName = "";

    public rqChangeGuildNameCmd() => (Cmd, Para) = (19, 143);

    public override void Fields(Wire w) => w.Text(ref guildName, 33);
}
