/*
 * Defines the messages that bring players and NPCs onto the screen, update them there and take
 * them away, with some of the records they carry. A message's constructor sets its Cmd and Para
 * pair, and its Fields lists the body in wire order for reading and writing alike, handing nested
 * records on to their own Fields. Lists are framed in different ways: by a count taken from the
 * list, by a size member that the sender has to set, by a length in bytes, or by the end of the
 * body. Check which one applies before changing a list.
 */
namespace Client;

/// <summary>An NPC in the shape of a player.</summary>
[LuaVisible]
public sealed class t_MapNineHumanNpcData : IWireRecord
{
    public ulong npcTempID;
    public byte job;
    public t_MapUserSculpt sculpt = new();
    public string masterName = "";
    public ulong masterID;
    public ushort flatID, flatZoneID;
    public byte country, allianceID;
    public ulong dwGuildID;
    public string guildName = "";
    public ushort nolilty;
    public uint title;
    public byte isImperialCityKing, type, quality;

    /// <summary>
    /// Translates the record's type into another numbering: 1 gives 19, 2 gives 20, and other
    /// values give 0.
    /// </summary>
    public int getPetType() => type switch { 1 => 19, 2 => 20, _ => 0 };

    /// <summary>
    /// Runs the same Fields as the messages do, so the layout is kept in one place for callers that
    /// hold a bare buffer.
    /// </summary>
    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w)
    {
        w.Num(ref npcTempID); w.Num(ref job);
        sculpt.Fields(w);
        w.Text(ref masterName, 33); w.Num(ref masterID); w.Num(ref flatID); w.Num(ref flatZoneID); w.Num(ref country);
        w.Num(ref allianceID); w.Num(ref dwGuildID); w.Text(ref guildName, 33); w.Num(ref nolilty); w.Num(ref title);
        w.Num(ref isImperialCityKing); w.Num(ref type); w.Num(ref quality);
    }
}

/// <summary>A player leaves the screen.</summary>
public sealed class rtDelRole : BaseRespond
{
    public ulong tempId;

    public rtDelRole() => (Cmd, Para) = (5, 11);

    public override void Fields(Wire w) => w.Num(ref tempId);
}

public sealed class stResponseNpcOwnerDataUserCmd : BaseRespond
{
    public uint num;
    public List<NpcOwnerData> npcOwnerDataList = [];

    public stResponseNpcOwnerDataUserCmd() => (Cmd, Para) = (5, 39);

    /// <summary>
    /// When writing, num is replaced by the list's count, so setting it beforehand has no effect;
    /// when reading, it tells how many records follow.
    /// </summary>
    public override void Fields(Wire w) { num = (uint)w.Count32(npcOwnerDataList.Count); w.List(npcOwnerDataList, (int)num); }
}

/// <summary>An NPC leaves the screen.</summary>
public sealed class deleteNpcCmd : BaseRespond
{
    public ulong tempId;

    public deleteNpcCmd() => (Cmd, Para) = (5, 51);

    public override void Fields(Wire w) => w.Num(ref tempId);
}

public sealed class rtNpcHPMapScreenUserCmd : BaseRespond
{
    public ulong tempId, dwHp, dwMaxHp;

    public rtNpcHPMapScreenUserCmd() => (Cmd, Para) = (5, 53);

    public override void Fields(Wire w) { w.Num(ref tempId); w.Num(ref dwHp); w.Num(ref dwMaxHp); }
}

public sealed class NpcDataUpdateListRspd : BaseRespond
{
    /// <summary>
    /// The one type for which Fields reads or writes the list.
    /// </summary>
    const byte PetOwners = 4;

    /// <summary>
    /// The number of records, not of bytes. It is not taken from the list, so a sender has to set
    /// it to match.
    /// </summary>
    public ushort size;
    public byte type;
    public List<NpcPetSampleVo> list = [];

    public NpcDataUpdateListRspd() => (Cmd, Para) = (5, 55);

    public override void Fields(Wire w)
    {
        w.Num(ref size); w.Num(ref type);
        // Depends on type having been read just before. With another type the list stays as it
        // was, even when size is above zero.
        if (type == PetOwners) w.List(list, size);
    }
}

/// <summary>
/// Removes several NPCs at once. The 16-bit count in front limits one message to 65535 ids.
/// </summary>
public sealed class deleteNpcListCmd : BaseRespond
{
    public List<ulong> baseIdList = [];

    public deleteNpcListCmd() => (Cmd, Para) = (5, 61);

    public override void Fields(Wire w) => w.List(baseIdList, w.Count16(baseIdList.Count));
}

/// <summary>
/// Has the same body as deleteNpcListCmd, so only the Cmd and Para pair tells whether the ids
/// belong to players or NPCs.
/// </summary>
public sealed class rtDelRoleList : BaseRespond
{
    public List<ulong> tempIdList = [];

    public rtDelRoleList() => (Cmd, Para) = (5, 62);

    public override void Fields(Wire w) => w.List(tempIdList, w.Count16(tempIdList.Count));
}

/// <summary>A player enters the screen; the place comes with a move.</summary>
public sealed class stAddUserMapSceneStateUserCmd : BaseRespond
{
    public RoleVo data = new();

    public stAddUserMapSceneStateUserCmd() => (Cmd, Para) = (5, 68);

    /// <summary>
    /// Runs two parts of RoleVo instead of its whole Fields, as
    /// rtAddUserAndPosMapScreenStateUserCmd does. Members outside these parts keep their initial
    /// values.
    /// </summary>
    public override void Fields(Wire w) { data.CommonInfo(w); data.StatesAndFollowers(w); }
}

public sealed class rtAddMapNpcMapScreenStateUserCmd : BaseRespond
{
    public NpcVo npcDataPos = new();

    public rtAddMapNpcMapScreenStateUserCmd() => (Cmd, Para) = (5, 69);

    public override void Fields(Wire w) => npcDataPos.Fields(w);
}

public sealed class rtAddUserAndPosMapScreenStateUserCmd : BaseRespond
{
    public byte refreshFlag;
    public RoleVo data = new();

    public rtAddUserAndPosMapScreenStateUserCmd() => (Cmd, Para) = (5, 70);

    public override void Fields(Wire w) { w.Num(ref refreshFlag); data.Fields(w); }
}

public sealed class rtAddMapNpcAndPosMapScreenStateUserCmd : BaseRespond
{
    public string guildName = "";
    public NpcGraveInfo graveInfo = new();
    public NpcVo npcDataPos = new();

    public rtAddMapNpcAndPosMapScreenStateUserCmd() => (Cmd, Para) = (5, 71);

    /// <summary>
    /// The guild name and grave record stand before the NPC, so they have to be read even by a
    /// caller that wants the NPC alone.
    /// </summary>
    public override void Fields(Wire w) { w.Text(ref guildName, 33); graveInfo.Fields(w); npcDataPos.Fields(w); }
}

public sealed class NpcPetDataAddRspd : BaseRespond
{
    public NpcPetVo petData = new();

    public NpcPetDataAddRspd() => (Cmd, Para) = (5, 72);

    public override void Fields(Wire w) => petData.Fields(w);
}

public sealed class stAddMapHumanNpcMapScreenStateUserCmd : BaseRespond
{
    public t_MapNineHumanNpcData humanData = new();
    public NpcVo npcDataPos = new();

    public stAddMapHumanNpcMapScreenStateUserCmd() => (Cmd, Para) = (5, 76);

    public override void Fields(Wire w) { humanData.Fields(w); npcDataPos.Fields(w); }
}

public sealed class stHumanNpcDataMapScreenUserCmd : BaseRespond
{
    public MapData_ItemHeader mdih = new();
    public List<t_MapNineHumanNpcData> humanDataList = [];

    public stHumanNpcDataMapScreenUserCmd() => (Cmd, Para) = (5, 77);

    /// <summary>
    /// The header has to come first, because its size says how many records follow. When writing,
    /// the sender sets that size; the list's own count is not consulted.
    /// </summary>
    public override void Fields(Wire w) { mdih.Fields(w); w.List(humanDataList, mdih.size); }
}

public sealed class rtFreshHumanPocketMapScreenUserCmd : BaseRespond
{
    public ulong tempID;
    public EFollowType followType;
    /// <summary>Absent when nobody follows.</summary>
    public List<ulong>? followList;

    public rtFreshHumanPocketMapScreenUserCmd() => (Cmd, Para) = (5, 78);

    public override void Fields(Wire w)
    {
        w.Num(ref tempID); w.U8(ref followType);
        // The count byte is sent even when it is 0. The list is created just for a count above
        // zero, so a fresh message without followers keeps null, and readers have to test for it.
        int count = w.Count8(followList?.Count ?? 0);
        if (count > 0) w.List(followList ??= [], count);
    }
}

public sealed class TribeMapScreenStateUserRspd : AutoParsRespond
{
    public byte entryType;
    public ulong entryID, tribeID;

    public TribeMapScreenStateUserRspd() => (Cmd, Para) = (5, 79);

    public override void Fields(Wire w) { w.Num(ref entryType); w.Num(ref entryID); w.Num(ref tribeID); }
}

/// <summary>Players enter the screen, one record after another to the end of the body.</summary>
public sealed class rtAddRoleList : BaseRespond
{
    public List<RoleVo> roleStateList = [];

    public rtAddRoleList() => (Cmd, Para) = (5, 91);

    public override void Fields(Wire w)
    {
        // Four bytes stand before the first record and have to be passed, or the records would be
        // read out of place.
        w.Zero32();
        // No count is sent: reading goes on up to the buffer's capacity, so nothing may follow the
        // records.
        w.ListToEnd(roleStateList, w.Buffer.capacity);
    }
}

/// <summary>NPCs enter the screen; the size counts the bytes of their records.</summary>
public sealed class notifyMonsterListRspd : BaseRespond
{
    public uint dwSize;
    public List<NpcVo> monsters = [];

    public notifyMonsterListRspd() => (Cmd, Para) = (5, 92);

    public override void Fields(Wire w)
    {
        // When writing, this first value just holds the place; the true size is known after the
        // records and is put in below.
        w.Num(ref dwSize);
        int start = w.Buffer.position;
        // The limit is a position in the buffer, not a length: with start at 14 and a size of 300,
        // the records end at 314.
        w.ListToEnd(monsters, start + dwSize);
        if (!w.Writing) return;
        int end = w.Buffer.position;
        dwSize = (uint)(end - start);
        // Steps back over the four bytes of dwSize. If it lies at 10 to 13, start is 14; records
        // up to 314 give 300, which is written at 10.
        w.Buffer.movePosition(start - 4);
        w.Num(ref dwSize);
        // Returns behind the last record, or the next write would land on top of the records.
        w.Buffer.movePosition(end);
    }
}

public sealed class rtAddNineScreenStateUserCmd : BaseRespond
{
    public ulong dwUserID;
    public t_MapUserSculpt sculpt = new();
    public ushort attackspeed, movespeed, junjieTotalLevel;

    public rtAddNineScreenStateUserCmd() => (Cmd, Para) = (5, 95);

    public override void Fields(Wire w)
    {
        // The sculpt record lies between the id and the speeds, so a change to its Fields also
        // moves the three values after it.
        w.Num(ref dwUserID); sculpt.Fields(w); w.Num(ref attackspeed); w.Num(ref movespeed); w.Num(ref junjieTotalLevel);
    }
}

public sealed class stNpcPoPoTalk9pUserCmd : BaseRespond
{
    public byte entryType;
    public ulong npcTempId;
    public string content = "";

    public stNpcPoPoTalk9pUserCmd() => (Cmd, Para) = (5, 99);

    public override void Fields(Wire w) { w.Num(ref entryType); w.Num(ref npcTempId); w.Text(ref content, 121); }
}

public sealed class rtNpcGraveInfoUserCmd : BaseRespond
{
    public uint count;
    public List<NpcGraveDataVo> npcGraveDataList = [];

    public rtNpcGraveInfoUserCmd() => (Cmd, Para) = (5, 110);

    public override void Fields(Wire w) { count = (uint)w.Count32(npcGraveDataList.Count); w.List(npcGraveDataList, (int)count); }
}

public sealed class stSharedBossUserListUserCmd : BaseRespond
{
    public short count;
    public List<ulong> roleIdList = [];

    public stSharedBossUserListUserCmd() => (Cmd, Para) = (5, 130);

    /// <summary>
    /// The count is signed, and zero or less leaves the list untouched. When writing, it has to be
    /// set by the sender, because it is not taken from roleIdList.
    /// </summary>
    public override void Fields(Wire w) { w.Num(ref count); if (count > 0) w.List(roleIdList, count); }
}

/// <summary>
/// A plain pair of values without Fields, so unlike the other records here it can't read or write
/// itself.
/// </summary>
public sealed class stSceneHarmerInfo
{
    public int itemType;
    public ulong qwObjId;
}

/// <summary>
/// Stands in command group 55, not in group 5 like most of its neighbours.
/// </summary>
public sealed class stUpdateBossOwn : BaseRespond
{
    public ObjLockOwner objLockOwner = new();

    public stUpdateBossOwn() => (Cmd, Para) = (55, 10);

    public override void Fields(Wire w) => objLockOwner.Fields(w);
}

public sealed class stNpcAliasName : IWireRecord
{
    public ulong tempid;
    public string name = "";

    public void Fields(Wire w) { w.Num(ref tempid); w.Text(ref name, 33); }
}

/// <summary>
/// Keeps no count member; after reading, the list's own Count tells how many names came.
/// </summary>
public sealed class stResponseNpcAliasNameUserCmd : BaseRespond
{
    public List<stNpcAliasName> npcAliasNames = [];

    public stResponseNpcAliasNameUserCmd() => (Cmd, Para) = (3, 23);

    public override void Fields(Wire w) => w.List(npcAliasNames, w.Count32(npcAliasNames.Count));
}
