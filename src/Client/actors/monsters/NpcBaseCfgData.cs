/*
 * Holds one row per kind of NPC and answers questions about it. Read copies the columns, type
 * decides through Kind which of the is... tests hold, and the two bit sets carry extra traits.
 * GameTblManager keeps the rows by npcId, and scene code asks them for parent node, scale,
 * collision and animation.
 */
using static Client.NPCTYPE;

namespace Client;

/// <summary>The definition of one kind of NPC, monster, pet or resource point.</summary>
[LuaVisible]
public sealed class NpcBaseCfgData : TableRow
{
    /// <summary>Bits of <see cref="specialAni"/>.</summary>
    public enum ESpecialAni { Birth, Levitate, AttackState }

    /// <summary>Bits of <see cref="specialMark"/>.</summary>
    public enum ESpecialMark { TimingSummonBoss, LockAtcDir, EnableCollide, MovieNpc, HidTitle, ShareBoss, ALLPICKBOSS, ShowAliasName, TreasureMap }

    public uint npcId;
    public int level;
    public string name = "";
    public string modelName = "";
    public int type;
    public int npchaemal;
    public float scale;
    public int deathMagicID;
    public float deathCastRate;
    public BitStateUtil specialAni;
    public int beHitRate;
    public int headId;
    public int monsterRadius;
    public int visitScale;
    public int visitOffsetY;
    public BitStateUtil specialMark;

    /// <summary>
    /// The enum members above are bit positions counted from 0, not masks: EnableCollide is bit 2
    /// of specialMark. Inserting a member in the middle would shift the meaning of the bits in
    /// existing rows.
    /// </summary>
    protected override void Read(RowFields row)
    {
        npcId = row.UInt(nameof(npcId));
        level = row.Int(nameof(level));
        name = row.Text(nameof(name));
        modelName = row.Text(nameof(modelName));
        type = row.Int(nameof(type));
        npchaemal = row.Int(nameof(npchaemal));
        // SceneMonster multiplies the model's own scale by this value, so 1 leaves the size alone
        // and 0 makes the model vanish.
        scale = row.TenThousandths(nameof(scale));
        deathMagicID = row.Int(nameof(deathMagicID));
        deathCastRate = row.TenThousandths(nameof(deathCastRate));
        specialAni = row.Bits(nameof(specialAni));
        beHitRate = row.Int(nameof(beHitRate));
        headId = row.Int(nameof(headId));
        monsterRadius = row.Int(nameof(monsterRadius));
        visitScale = row.Int(nameof(visitScale));
        visitOffsetY = row.Int(nameof(visitOffsetY));
        specialMark = row.Bits(nameof(specialMark));
    }

    /// <summary>
    /// The first entry of the inherited extend_ints serves as the title id, so the row needs at
    /// least one entry.
    /// </summary>
    public int getTitleId() => extend_ints[0];
    /// <summary>
    /// An unchecked cast: a number outside the enum passes none of the tests below.
    /// </summary>
    NPCTYPE Kind => (NPCTYPE)type;

    public bool isBoss() => Kind is NpcType_BigBoss or NpcType_PurpleBoss;
    public bool isNormalMonster() => Kind is NpcType_Normal or NpcType_Elite or NpcType_Gold or NpcType_SmallBoss;
    /// <summary>
    /// Includes normal monsters and bosses, so isBoss implies isMonster. Kinds such as
    /// NpcType_RoadSign and NpcType_Trap belong to none of these groups.
    /// </summary>
    public bool isMonster() => isNormalMonster() || isBoss() || Kind is NpcType_Summons or NpcType_Live or NpcType_DefTower or NpcType_Incarnation;
    public bool isPet() => Kind == NpcType_Pet;
    public bool isResourceNpc() => Kind is NpcType_Resource or NpcType_PROTECT;
    /// <summary>
    /// NpcType_Show counts here and in isGraveNpc too, so the groups are not exclusive.
    /// </summary>
    public bool isFunctionNpc() =>
        Kind is NpcType_Trade or NpcType_Task or NpcType_Guard or NpcType_Storage or NpcType_Soldier or NpcType_Totem or NpcType_Show;
    public bool isGraveNpc() => Kind == NpcType_Show;

    public bool checkNpcSpecialMark(int mark) => specialMark.isBitUse(mark);

    [LuaHidden]
    public bool checkNpcSpecialMark(ESpecialMark mark) => specialMark.isBitUse((int)mark);

    /// <summary>Six hex digits without "#".</summary>
    public string getNpcNameColor() => Kind switch
    {
        NpcType_Task or NpcType_Resource or NpcType_RoadSign => npcId switch
        {
            360000 => "3f9b1a",
            360001 => "0d74d4",
            360002 => "c012d0",
            360003 or 360004 => "d46e00",
            360102 => "54b5ff",
            360103 => "d954ff",
            360104 or 360105 => "ffe154",
            >= 410150 and <= 410154 => "ffffff",
            _ => "64ff54",
        },
        NpcType_Pet => "ffffff",
        _ => "ec1c1c",
    };
}

public sealed partial class GameTblManager
{
    readonly TblDataInfo<uint, NpcBaseCfgData> NpcBase_c_Dict = Table<uint, NpcBaseCfgData>(ETabType.NpcBase_c, "NpcBase_c", row => row.npcId);

    public NpcBaseCfgData? getNpcBaseCfgData(uint key) => NpcBase_c_Dict.getValue(key);
}
