/*
 * Defines the messages that carry the figures of the own player and of a watched one, along with
 * the records inside them. A message is identified by the Cmd and Para that its constructor sets,
 * and its Fields method passes the members to a Wire one after another, so the order of those
 * calls is the layout. stWatchPlayerRspd overrides unserialize instead and reads its nested parts
 * from the buffer itself. Both sides must agree on the pairs, the order and the types.
 */
namespace Client;

public sealed class MainPropsDataVo : IWireRecord
{
    public short type;
    public ulong val;

    public void Fields(Wire w) { w.Num(ref type); w.Num(ref val); }
}

/// <summary>
/// Has the shape of MainPropsDataVo, but val is a signed int here, so it can be negative and holds
/// far less.
/// </summary>
public sealed class MainElePropsDataVo : IWireRecord
{
    public short type;
    public int val;

    public void Fields(Wire w) { w.Num(ref type); w.Num(ref val); }
}

/// <summary>Hit points and energy of the own player.</summary>
public sealed class stMainUserUpdateHPMP : BaseRespond
{
    public ulong hp;
    public uint mp;

    public stMainUserUpdateHPMP() => (Cmd, Para) = (3, 3);

    public override void Fields(Wire w) { w.Num(ref hp); w.Num(ref mp); }
}

/// <summary>Another player, looked at closely.</summary>
[LuaVisible]
public sealed class stWatchPlayerRspd : BaseRespond
{
    /// <summary>
    /// These counts are not read from the message. The loops take 12 * 4 = 48 refinements and 7
    /// dragon ball pairs in every case, so a wrong count here would shift all that is read
    /// afterwards.
    /// </summary>
    const int EquipPositions = 12, RefinesOfEach = 4, DragonBalls = 7;

    public RoleVo roleVo = new();
    public ulong maxhp;
    public uint damage, pdefence, puncture, bang, flex;
    public ulong exp, nextexp, fightScore;
    /// <summary>The worn equipment by slot.</summary>
    public Dictionary<int, PropVo> equipList = [];
    /// <summary>All items, by grid type and slot as "2_3".</summary>
    public Dictionary<string, PropVo> equipDict = [];
    /// <summary>
    /// The refinements by equipment position, counted from 1 to 12, with four in each list.
    /// </summary>
    public Dictionary<int, List<RefineInfo>> WashServicePosData = [];
    /// <summary>
    /// Levels by the key from the message. It holds fewer than seven entries when some places are
    /// empty.
    /// </summary>
    public Dictionary<uint, ushort> dragonBallLvDic = [];
    public byte equipCount;

    public stWatchPlayerRspd() => (Cmd, Para) = (3, 7);

    public PropVo? getPropvoByPos(string key) => equipDict.GetValueOrDefault(key);

    /// <summary>
    /// Reads the parts in a fixed order: common info, figures, refinements, dragon balls, items.
    /// Nothing marks where a part begins, so each one has to consume exactly its own bytes. The
    /// tables are not cleared first, so an instance is meant for one message.
    /// </summary>
    public override void unserialize(BytesBuffer buffer)
    {
        roleVo.unserializeCommonInfo(buffer);
        // The maximum is not sent a second time; it comes from the common info just read.
        maxhp = roleVo.maxHp;
        // The loops below go on with buffer itself, so they rely on the Wire having moved the
        // position of that same buffer.
        Wire w = Wire.Read(buffer);
        w.Num(ref damage); w.Num(ref pdefence); w.Num(ref puncture); w.Num(ref bang); w.Num(ref flex);
        w.Num(ref exp); w.Num(ref nextexp); w.Num(ref fightScore);
        for (int position = 1; position <= EquipPositions; position++)
        {
            var refines = new List<RefineInfo>(RefinesOfEach);
            for (int i = 0; i < RefinesOfEach; i++) refines.Add(new RefineInfo(buffer));
            WashServicePosData[position] = refines;
        }
        for (int i = 0; i < DragonBalls; i++)
        {
            uint key = buffer.readUInt32();
            ushort ballLevel = buffer.readUShort();
            // Both values are read before this test because an empty place still takes up its
            // bytes. Keys other than 0 must differ, since Add throws on a duplicate.
            if (key != 0) dragonBallLvDic.Add(key, ballLevel);
        }
        equipCount = buffer.readByte();
        for (int i = 0; i < equipCount; i++)
        {
            var item = new PropVo();
            item.unserialize(buffer);
            // Every item is filed here, and a worn one in equipList as well, as the same object.
            // If two items share a grid type and slot, the later replaces the earlier.
            equipDict[$"{item.propPos.gridType}_{item.propPos.y}"] = item;
            if (item.propPos.gridType == (uint)GridType.GRIDTYPE_EQUIP) equipList[item.propPos.y] = item;
        }
    }
}

public sealed class stMainPropsDataUserCmd : BaseRespond
{
    public List<MainPropsDataVo> props = [];

    public stMainPropsDataUserCmd() => (Cmd, Para) = (3, 11);

    /// <summary>
    /// The argument is evaluated before List runs, so the count stands ahead of the entries in the
    /// message.
    /// </summary>
    public override void Fields(Wire w) => w.List(props, w.Count8(props.Count));
}

public sealed class stRefreshPkValTimeCmd : AutoParsRespond
{
    public uint pkValTime;

    public stRefreshPkValTimeCmd() => (Cmd, Para) = (3, 30);

    public override void Fields(Wire w) => w.Num(ref pkValTime);
}

public sealed class stRefreshPaymentValCmd : AutoParsRespond
{
    public uint paymentVal;

    public stRefreshPaymentValCmd() => (Cmd, Para) = (3, 32);

    public override void Fields(Wire w) => w.Num(ref paymentVal);
}

public sealed class stRetFightCapacityUserCmd : BaseRespond
{
    public byte lastChargeOpt;
    public ulong downValue, totalFight;
    public byte len;
    public List<uint> fightList = [];

    public stRetFightCapacityUserCmd() => (Cmd, Para) = (3, 34);

    public override void Fields(Wire w)
    {
        // The count is kept in len and then tells List how many entries follow, so it has to be
        // handled first.
        w.Num(ref lastChargeOpt); w.Num(ref downValue); w.Num(ref totalFight); len = (byte)w.Count8(fightList.Count);
        w.List(fightList, len);
    }

    /// <summary>
    /// The type is an index from 0. One beyond the end gives 0, so with three entries type 3 yields
    /// 0, but a negative one throws.
    /// </summary>
    public uint getFightByType(int type) => type < fightList.Count ? fightList[type] : 0;
}

public sealed class submitNewbieEventUserCmd : BaseRequest
{
    public byte type;
    public uint param;

    public submitNewbieEventUserCmd() => (Cmd, Para) = (3, 47);

    public override void Fields(Wire w) { w.Num(ref type); w.Num(ref param); }
}

/// <summary>
/// Overrides no Fields, so it adds nothing to its Cmd and Para. The stored experience comes in
/// rtNoVipStoreExpUserCmd, which has the next Para.
/// </summary>
public sealed class rqGetNoVipStoreExpUserCmd : BaseRequest
{
    public rqGetNoVipStoreExpUserCmd() => (Cmd, Para) = (3, 60);
}

public sealed class rtNoVipStoreExpUserCmd : AutoParsRespond
{
    public ulong storeExp;

    public rtNoVipStoreExpUserCmd() => (Cmd, Para) = (3, 61);

    public override void Fields(Wire w) => w.Num(ref storeExp);
}

public sealed class stRefreshBubbleHeadFrameCmd : AutoParsRespond
{
    public ushort headFrame, paopaoFrame, hair;

    public stRefreshBubbleHeadFrameCmd() => (Cmd, Para) = (3, 68);

    public override void Fields(Wire w) { w.Num(ref headFrame); w.Num(ref paopaoFrame); w.Num(ref hair); }
}

public sealed class stVipExperienceUserCmd : AutoParsRespond
{
    public byte type;

    public stVipExperienceUserCmd() => (Cmd, Para) = (3, 69);

    public override void Fields(Wire w) => w.Num(ref type);
}

public sealed class stRefreshVipUserCmd : AutoParsRespond
{
    public short vipLevel;
    /// <summary>
    /// GameMain.getSelfVipLv reads a vipEndTime of 0 in the player's data as no membership,
    /// whatever the level says.
    /// </summary>
    public uint vipExp, vipEndTime;

    public stRefreshVipUserCmd() => (Cmd, Para) = (3, 70);

    public override void Fields(Wire w) { w.Num(ref vipLevel); w.Num(ref vipExp); w.Num(ref vipEndTime); }
}

public sealed class stRefreshHonourValue : AutoParsRespond
{
    public uint honourValue;

    public stRefreshHonourValue() => (Cmd, Para) = (3, 135);

    public override void Fields(Wire w) => w.Num(ref honourValue);
}

public sealed class stRefreshWorldLvCmd : AutoParsRespond
{
    public uint worldLv, langMaxWorldLv;

    public stRefreshWorldLvCmd() => (Cmd, Para) = (3, 148);

    public override void Fields(Wire w) { w.Num(ref worldLv); w.Num(ref langMaxWorldLv); }
}

public sealed class stNameUserDataUserCmd : BaseRespond
{
    public string roleName = "";

    public stNameUserDataUserCmd() => (Cmd, Para) = (3, 180);

    /// <summary>
    /// The size matches the one in rqChangeRoleNamePropertyUserCmd; change both together, or a name
    /// could be sent in one size and received in another.
    /// </summary>
    public override void Fields(Wire w) => w.Text(ref roleName, 33);
}

public sealed class stJumpValueUserCmd : BaseRespond
{
    public uint xingli;

    public stJumpValueUserCmd() => (Cmd, Para) = (3, 201);

    public override void Fields(Wire w) => w.Num(ref xingli);
}

public sealed class stJumpDefUserCmd : BaseRespond
{
    public uint jumpdef;

    public stJumpDefUserCmd() => (Cmd, Para) = (3, 202);

    public override void Fields(Wire w) => w.Num(ref jumpdef);
}

public sealed class rtSpeedDataUserCmd : BaseRespond
{
    public ushort mvspeed;

    public rtSpeedDataUserCmd() => (Cmd, Para) = (3, 225);

    public override void Fields(Wire w) => w.Num(ref mvspeed);
}

public sealed class stRefreshMoneyUserCmd : AutoParsRespond
{
    public uint bindMoney;
    public byte type;

    public stRefreshMoneyUserCmd() => (Cmd, Para) = (3, 252);

    public override void Fields(Wire w) { w.Num(ref bindMoney); w.Num(ref type); }
}

public sealed class stRefreshGoldUserCmd : AutoParsRespond
{
    public uint gold, timeGold, salary;
    public byte salaryType, goldType;

    public stRefreshGoldUserCmd() => (Cmd, Para) = (3, 253);

    public override void Fields(Wire w)
    {
        // The three amounts come first and the two type bytes last, with salaryType ahead of
        // goldType. Swapping the two bytes would raise no error but mix up their meaning.
        w.Num(ref gold); w.Num(ref timeGold); w.Num(ref salary); w.Num(ref salaryType); w.Num(ref goldType);
    }
}

public sealed class stDayPayGoldUserCmd : BaseRespond
{
    public uint gold;

    public stDayPayGoldUserCmd() => (Cmd, Para) = (128, 93);

    public override void Fields(Wire w) => w.Num(ref gold);
}

public sealed class stRefreshHuanCaiValCmd : AutoParsRespond
{
    public uint huanCaiVal;

    public stRefreshHuanCaiValCmd() => (Cmd, Para) = (128, 109);

    public override void Fields(Wire w) => w.Num(ref huanCaiVal);
}

public sealed class stEleSoulDataUserCmd : BaseRespond
{
    public uint elementSoulScore;

    public stEleSoulDataUserCmd() => (Cmd, Para) = (128, 140);

    public override void Fields(Wire w) => w.Num(ref elementSoulScore);
}

/// <summary>
/// The pair alone is the request. The list comes in rtSendElePropUserCmd, under the next Para.
/// </summary>
public sealed class rqSendElePropUserCmd : BaseRequest
{
    public rqSendElePropUserCmd() => (Cmd, Para) = (128, 147);
}

public sealed class rtSendElePropUserCmd : BaseRespond
{
    public List<MainElePropsDataVo> props = [];

    public rtSendElePropUserCmd() => (Cmd, Para) = (128, 148);

    /// <summary>
    /// Laid out like stMainPropsDataUserCmd, count first, but with the int entries of
    /// MainElePropsDataVo, so the two lists cannot stand in for each other.
    /// </summary>
    public override void Fields(Wire w) => w.List(props, w.Count8(props.Count));
}

/// <summary>
/// ChangeUserNameUI creates this with the name that the rename window hands to its Request method.
/// </summary>
public sealed class rqChangeRoleNamePropertyUserCmd : BaseRequest
{
    public string roleName = "";

    public rqChangeRoleNamePropertyUserCmd() => (Cmd, Para) = (4, 47);

    public override void Fields(Wire w) => w.Text(ref roleName, 33);
}
