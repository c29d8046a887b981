/*
 * Defines the records that describe NPCs, pets, graves, boss owners and task marks on the wire. In
 * the IWireRecord types one Fields method lists the members in wire order for both directions, and
 * unserialize just runs it with a reading Wire. Records that contain others call the inner Fields
 * in turn, so a change to NpcVo.Fields also changes NpcPetVo. NpcDataStatePosVo is read directly
 * from the buffer instead. SceneNpcManager takes these records from messages and applies them to
 * the scene.
 */
namespace Client;

/// <summary>A monster, function NPC, boss, resource or pet as the server describes it.</summary>
[LuaVisible]
public sealed partial class NpcVo : SceneElementBaseVo, IVariableVo, IWireRecord
{
    /// <summary>Key of the configuration row that gives name, model and kind.</summary>
    public uint baseId;
    public ulong guildId;
    public int showHPType;
    public int birthState;
    public int isLeaveHome;
    public NpcPetSampleVo? petVo;

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    /// <summary>
    /// The order of these calls is the wire layout: a field added, dropped or moved here shifts the
    /// ones behind it, in NpcPetVo too.
    /// </summary>
    public void Fields(Wire w)
    {
        // The position travels as two signed 16-bit numbers, so it goes through locals. When
        // reading, their first values are overwritten by w.Num and copied back below; when
        // writing, x and y stay untouched.
        short column = (short)x, row = (short)y;
        // The count precedes the state numbers, so a writer must know it before the list starts. A
        // reader begins with 0 and gets the real count from w.Num.
        byte stateCount = w.Writing ? ActiveStates() : (byte)0;
        w.Num(ref tempID); w.Num(ref baseId); w.Num(ref movespeed); w.Num(ref rotation); w.Num(ref level); w.Num(ref hp);
        w.Num(ref maxHp); w.Num(ref country); w.Num(ref allianceID); w.U8(ref showHPType); w.Num(ref guildId);
        w.Num(ref tribeID); w.Num(ref column); w.Num(ref row); w.U8(ref birthState); w.U8(ref isLeaveHome);
        w.Num(ref stateCount);
        if (!w.Writing) (x, y) = (column, row);
        // Needs the count from the line before, because that tells a reader how many numbers
        // follow.
        StateNumbers(w, stateCount);
        // Runs last, so in reading the record already has its position and states when it is
        // passed on.
        w.ScriptTail(this);
    }

    /// <summary>
    /// Data of another type, or null, leaves the record as it was.
    /// </summary>
    public void fromAnyDataVo(object? data)
    {
        if (data is NpcPetVo pet) fromPetMapNpcDataPosStateVo(pet);
    }

    /// <summary>Takes over the NPC part of a pet record; the state table is shared, the pet data copied.</summary>
    public void fromPetMapNpcDataPosStateVo(NpcPetVo data)
    {
        // allianceID, birthState and isLeaveHome aren't taken over and keep the values they have
        // here.
        NpcVo npc = data.npcData;
        tempID = npc.tempID;
        baseId = npc.baseId;
        movespeed = npc.movespeed;
        rotation = npc.rotation;
        level = npc.level;
        hp = npc.hp;
        maxHp = npc.maxHp;
        country = npc.country;
        showHPType = npc.showHPType;
        tribeID = npc.tribeID;
        guildId = npc.guildId;
        x = npc.x;
        y = npc.y;
        states = npc.states;
        // A new object is filled, so whoever still holds the former petVo doesn't see it change.
        petVo = new NpcPetSampleVo();
        petVo.fillData(data.petVo);
    }
}

/// <summary>Whose pet or incarnation an NPC is.</summary>
public sealed partial class NpcPetSampleVo : IWireRecord
{
    public ulong tempID;
    public uint petID;
    public string name = "";
    public string masterName = "";
    public byte masterType;
    public ulong masterID;
    public uint masterZoneID;
    public byte pet_type;
    public byte country;
    public short quality;
    public uint heavebookID;
    public uint girlHorseID;
    public string guildName = "";

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w)
    {
        w.Num(ref tempID); w.Num(ref petID); w.Text(ref name, 33); w.Text(ref masterName, 33); w.Num(ref masterType);
        w.Num(ref masterID); w.Num(ref masterZoneID); w.Num(ref pet_type); w.Num(ref country); w.Num(ref quality);
        w.Num(ref heavebookID); w.Num(ref girlHorseID); w.Text(ref guildName, 33);
    }

    /// <summary>
    /// Copies member by member, so a field added to the class and to Fields has to be added here as
    /// well, or the copy keeps its default.
    /// </summary>
    public void fillData(NpcPetSampleVo value)
    {
        tempID = value.tempID;
        petID = value.petID;
        name = value.name;
        masterName = value.masterName;
        masterType = value.masterType;
        masterID = value.masterID;
        masterZoneID = value.masterZoneID;
        pet_type = value.pet_type;
        country = value.country;
        quality = value.quality;
        heavebookID = value.heavebookID;
        girlHorseID = value.girlHorseID;
        guildName = value.guildName;
    }
}

public sealed partial class NpcPetVo : IWireRecord
{
    public NpcPetSampleVo petVo = new();
    public NpcVo npcData = new();

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w)
    {
        // The pet part comes first on the wire, and the NPC part follows directly.
        petVo.Fields(w);
        npcData.Fields(w);
    }
}

/// <summary>An NPC record with its place and birth flags outside the record.</summary>
public sealed partial class NpcDataStatePosVo
{
    public NpcVo? npcInfo;
    public ushort x;
    public ushort y;
    public byte isBirth;
    public byte isLeaveHome;
    public byte num;
    /// <summary>
    /// Indexed by state number, with 1 for an active state; null until unserialize has run.
    /// </summary>
    public int[]? states;

    public void unserialize(BytesBuffer buffer)
    {
        // The NPC record has to be read completely first, since the place and flags follow it in
        // the buffer.
        npcInfo = new NpcVo();
        npcInfo.unserialize(buffer);
        x = buffer.readUShort();
        y = buffer.readUShort();
        isBirth = buffer.readByte();
        isLeaveHome = buffer.readByte();
        int count = buffer.readByte();
        // The buffer lists only the active states, and the table spreads them out: a count of 2
        // followed by 3 and 7 sets states[3] and states[7] to 1 and leaves the others 0. Each
        // number must be below MaxStateNum.
        states = new int[DataManager.MaxStateNum];
        for (int i = 0; i < count; i++) states[buffer.readUShort()] = 1;
    }
}

/// <summary>The grave of a killed boss.</summary>
[LuaVisible]
public sealed partial class NpcGraveInfo : IWireRecord
{
    public string killerName = "";
    public byte killerCountry;
    public uint time;
    public byte num;

    /// <summary>
    /// Either a killer's name or a nonzero time is enough. A record with only killerCountry or num
    /// set doesn't count as a grave, and NameOwner then goes on to the guild name.
    /// </summary>
    public bool isValid() => killerName != "" || time != 0;

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w) { w.Text(ref killerName, 33); w.Num(ref killerCountry); w.Num(ref time); w.Num(ref num); }
}

public sealed partial class NpcGraveDataVo : IWireRecord
{
    public ulong tempid;
    public NpcGraveInfo graveInfo = new();

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w)
    {
        // The scene id leads, so that a receiver can find the monster the grave belongs to.
        w.Num(ref tempid);
        graveInfo.Fields(w);
    }
}

/// <summary>The player that a boss belongs to.</summary>
public sealed partial class ObjLockOwner : IWireRecord
{
    public byte type;
    public ulong killerID;
    public string killNmae = "";
    public ulong id;
    public ushort country;
    public ushort level;
    public byte job;
    public ulong maxDmg;
    /// <summary>The boss's configuration id, not its scene id.</summary>
    public uint npcId;

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w)
    {
        w.Num(ref type); w.Num(ref killerID); w.Text(ref killNmae, 33); w.Num(ref id); w.Num(ref country); w.Num(ref level);
        w.Num(ref job); w.Num(ref maxDmg); w.Num(ref npcId);
    }
}

public sealed partial class NpcOwnerData : IWireRecord
{
    public ulong tempId;
    /// <summary>
    /// Created with the record, so Fields can read into it without a null check.
    /// </summary>
    public ObjLockOwner objLockOwner = new();

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w)
    {
        w.Num(ref tempId);
        objLockOwner.Fields(w);
    }
}

/// <summary>The task mark over every NPC of one configuration id; state 0 shows none.</summary>
public sealed partial class NpcTaskStateVo : IWireRecord
{
    public uint npcBaseID;
    public uint countryID;
    public uint mapID;
    public byte state;

    public void Fields(Wire w) { w.Num(ref npcBaseID); w.Num(ref countryID); w.Num(ref mapID); w.Num(ref state); }
}

/// <summary>Head of a list body.</summary>
public sealed partial class MapData_ItemHeader : IWireRecord
{
    /// <summary>
    /// Read before type; swapping the two in Fields would misread both.
    /// </summary>
    public ushort size;
    public byte type;

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w) { w.Num(ref size); w.Num(ref type); }
}
