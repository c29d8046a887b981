/*
 * Holds a player's record and moves it to or from a byte buffer through Wire. The same methods
 * serve both directions: fields go in by reference, and w.Writing tells which way the data runs.
 * Fields handles the whole record, starting with CommonInfo, which can also be read alone and then
 * leaves place, states and followers as they were. The order of the calls is the format, so moving
 * one shifts everything after it.
 */
namespace Client;

public enum EFollowType : byte { None = 0, BeFollow = 1, Follow = 2 }

/// <summary>One player of a map as the server describes it.</summary>
[LuaVisible]
public sealed partial class RoleVo : SceneElementBaseVo, IVariableExVo, IVariableVo, IWireRecord
{
    public string mateName = "";
    public byte relationType;
    public ushort type;
    public ushort mainJob;
    public byte vipLevel;
    public byte sex;
    public ushort hair;
    public ushort headFrame;
    public ushort bubbleFrame;
    public ushort titleID;
    public t_MapUserSculpt sculpt = new();
    public ushort attackspeed;
    public ushort junjieTotalLevel;
    /// <summary>
    /// A uint here, but it travels through U16, so only values up to 65535 fit.
    /// </summary>
    public uint flatID;
    public ushort gameZoneID;
    public ushort tempTitle;
    public uint tempKillNum;
    public byte official;
    public uint goodness;
    /// <summary>
    /// CommonInfo passes this by reference, which C# does not allow for the property dwGuildID.
    /// </summary>
    ulong _dwGuildID;
    public byte dwGuildRank;
    public byte guildType;
    public byte guildSpecialRank;
    public string guildname = "";
    public string legionName = "";
    public byte alliancePos;
    public byte dwTeamState;
    public uint ptVip;
    public uint plat;
    public byte priv;
    public byte tempCamp;
    public uint shiftKingCityScore;
    public uint leftPKTime;
    public uint ringLevel;
    public uint teamId;
    public byte campId;
    public byte shipRank;
    public ushort shipStar;
    public ushort shipLevel;
    public byte stamp;
    public uint allianceFeat;
    public EFollowType followType;
    /// <summary>
    /// Stays null until a record with at least one follower is read or somebody sets it.
    /// </summary>
    public List<ulong>? followList;
    public byte warcarStar;
    public byte warcarQuality;
    public byte warcarRank;

    public ulong dwGuildID { get => _dwGuildID; set => _dwGuildID = value; }

    public string getLevelTextPic(int size) => UIMiscUtils.getLevelTextPic(level, size);

    public void unserializeCommonInfo(BytesBuffer buffer) => CommonInfo(Wire.Read(buffer));

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void CommonInfo(Wire w)
    {
        w.Num(ref tempID); w.Text(ref name, 33); w.Text(ref mateName, 33); w.Num(ref relationType); w.Num(ref type);
        w.Num(ref mainJob); w.Num(ref vipLevel); w.Num(ref sex); w.Num(ref hair); w.Num(ref headFrame);
        w.Num(ref bubbleFrame); w.Num(ref titleID);
        sculpt.Fields(w);
        w.Num(ref attackspeed); w.Num(ref movespeed); w.Num(ref junjieTotalLevel); w.U16(ref flatID);
        w.Num(ref gameZoneID); w.Num(ref tempTitle); w.Num(ref tempKillNum); w.Num(ref country); w.Num(ref official);
        w.Num(ref level); w.Num(ref goodness); w.Num(ref _dwGuildID); w.Num(ref dwGuildRank); w.Num(ref guildType);
        w.Num(ref guildSpecialRank); w.Text(ref guildname, 33); w.Text(ref legionName, 33); w.Num(ref allianceID);
        w.Num(ref alliancePos); w.Num(ref dwTeamState); w.Num(ref hp); w.Num(ref maxHp); w.Num(ref ptVip);
        w.Num(ref plat); w.Num(ref priv); w.Num(ref tempCamp); w.Num(ref shiftKingCityScore); w.Num(ref tribeID);
        w.Num(ref leftPKTime); w.Num(ref ringLevel); w.Num(ref teamId); w.Num(ref campId); w.Num(ref shipRank);
        w.Num(ref shipStar); w.Num(ref shipLevel); w.Num(ref stamp); w.Num(ref allianceFeat); w.Num(ref warcarStar);
        w.Num(ref warcarQuality); w.Num(ref warcarRank);
        // Runs only when reading, after the last common field and before Fields goes on to the
        // place, so what it consumes must match what lies between them.
        if (!w.Writing) DataManager.getInstance().VariableVoUnserializeCommonInfo(this, w.Buffer);
    }

    public void Fields(Wire w)
    {
        CommonInfo(w);
        // The two Zero32 calls take up room that no field here uses; without them the state count
        // would be looked for too early.
        w.Num(ref x); w.Num(ref y); w.Num(ref rotation); w.Zero32(); w.Zero32();
        StatesAndFollowers(w);
        w.ScriptTail(this);
    }

    /// <summary>Both counts stand before both lists, with the follow type between them.</summary>
    public void StatesAndFollowers(Wire w)
    {
        // When reading, 0 is only a start value that the next line overwrites. The follower count
        // is a single byte, so the list may hold 255 at most.
        byte stateCount = w.Writing ? ActiveStates() : (byte)0;
        byte followCount = (byte)(followList?.Count ?? 0);
        w.Num(ref stateCount); w.U8(ref followType); w.Num(ref followCount);
        StateNumbers(w, stateCount);
        // Reading into a used record must not keep old followers: with two in the list and a count
        // of 0, the list ends empty. When writing, clearing would lose the very entries about to
        // be sent.
        if (!w.Writing) followList?.Clear();
        if (followCount > 0) w.List(followList ??= [], followCount);
    }
}
