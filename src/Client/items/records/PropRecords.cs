/*
 * Carries item data between the network, the item windows and Lua as public fields, with almost no
 * behaviour of its own. BagVo and RefineInfo take their values from a BytesBuffer, and GuangahunVo
 * hands its two bytes to a Wire; in these three the order of the calls is the byte layout, so a
 * changed order shifts what follows. The other classes hold values and references that their users
 * fill in. The enums name numbers that records and configuration carry, so the values must stay as
 * they are.
 */
namespace Client;

/// <summary>A bag entry in compact form.</summary>
[LuaVisible]
public sealed class BagVo
{
    public uint propId;
    public ulong propNum;
    public byte bind;
    public short posX;
    public short posY;

    public void unserialize(BytesBuffer buffer)
    {
        // Five reads in the order of the record, 4 + 8 + 1 + 2 + 2 = 17 bytes; the buffer then
        // stands at whatever follows the entry.
        propId = buffer.readUInt32();
        propNum = buffer.readQWORD();
        bind = buffer.readByte();
        posX = buffer.readShort();
        posY = buffer.readShort();
    }
}

/// <summary>The two stacks after a split.</summary>
[LuaVisible]
public sealed class SplitPropInfo(PropVo? a, PropVo? b)
{
    public PropVo? propA = a;
    public PropVo? propB = b;
}

/// <summary>The two items and places of a move.</summary>
[LuaVisible]
public sealed class SwapPropInfo(PropVo? a, PropVo? b, PropPosVo? spos, PropPosVo? dpos)
{
    public PropVo? propA = a;
    public PropVo? propB = b;
    public PropPosVo? srcPos = spos;
    public PropPosVo? desPos = dpos;
}

[LuaVisible]
public sealed class PropOperationVo
{
    /// <summary>
    /// PropOperationUI takes 1 as using and 2 as splitting.
    /// </summary>
    public int operationType;
    public PropVo? propvo;
}

/// <summary>A market listing as the tooltips get it.</summary>
[LuaVisible]
public sealed class MarketPropVo
{
    public PropVo? propVo;
    public string idx = "";
    public byte keyFlag;
    public bool canOperate;
}

[LuaVisible]
public sealed class MallPropBaseVo : ShowPropBase
{
    public int mallTabId;
    public int costType;
    public uint sellPrice;
    public uint canBuyMaxNum;
    public uint maxBuyTimes;
    public int needVipLevel;
    public int needLevel;
}

/// <summary>One halo; level 0 takes it away.</summary>
[LuaVisible]
public sealed class GuangahunVo : IWireRecord
{
    public byte haloID;
    public byte haloLevel;

    public void Fields(Wire w) { w.Num(ref haloID); w.Num(ref haloLevel); }
}

[LuaVisible]
public sealed class RefineInfo(BytesBuffer buffer)
{
    /// <summary>
    /// Field initialisers run from top to bottom, so the order of these declarations is the order
    /// of the reads, 1 + 1 + 2 + 4 + 4 = 12 bytes. Moving a field changes which bytes it gets.
    /// </summary>
    public byte active = buffer.readByte();
    public byte qua = buffer.readByte();
    public short type = buffer.readShort();
    public uint value = buffer.readUInt32();
    public uint exterValue = buffer.readUInt32();
}

/// <summary>The grids that items lie in.</summary>
[LuaVisible]
public enum GridType
{
    GRIDTYPE_NONE = 0,
    GRIDTYPE_COMMON = 1,
    GRIDTYPE_EQUIP = 2,
    GRIDTYPE_WAREHOUSE = 3,
    GRIDTYPE_GLORY_EQUIP = 4,
    GRIDTYPE_WARSHIP_EQUIP_BAG = 5,
    GRIDTYPE_ELEMENT_SOUL_EQUIP = 6,
    GRIDTYPE_ELEMENT_SOUL_BAG = 7,
    GRIDTYPE_SPECIALITEM = 10,
    GRIDTYPE_XUNBAO = 11,
    GRIDTYPE_HORSE_EQUIP_BAG = 12,
    GRIDTYPE_HORSE_EQUIP = 13,
    GRIDTYPE_PET_EQUIP_BAG = 14,
    GRIDTYPE_PET_EQUIP = 15,
    GRIDTYPE_ASSIST = 17,
    GRIDTYPE_MECHA_EQUIP = 19,
    GRIDTYPE_RUNEBAG = 21,
    GRIDTYPE_RUNEEQUIP = 22,
    GRIDTYPE_WARSHIP_EQUIP = 23,
    GRIDTYPE_SHENSHOUBAG = 24,
    GRIDTYPE_HIDDEN_EQUIP_BAG = 25,
    GRIDTYPE_FIGHTPETS_EQUIP_BAG = 26,
    GRIDTYPE_REBIRTH_EQUIP = 27,
    GRIDTYPE_GUARD_BAG = 28,
    GRIDTYPE_THUNDER_EQUIP = 30,
    GRIDTYPE_GUILD_WAREHOUSE = 96,
    GRIDTYPE_MARKET_BUY = 97,
    GRIDTYPE_MARKET_SHANGJIA = 98,
    GRIDTYPE_MARKET_XIAJIA = 99,
    /// <summary>
    /// This name and the next mark the two ends of a run, 101 to 130, which makes 30 grids. The
    /// numbers between them have no name, so code must compare against both ends.
    /// </summary>
    GRIDTYPE_SHENSHOUEQUIP_1 = 101,
    GRIDTYPE_SHENSHOUEQUIP_30 = 130,
    /// <summary>
    /// The same kind of run: 136 to 155, both included, makes 20 grids.
    /// </summary>
    GRIDTYPE_FIGHTPETS_EQUIP_BEGIN = 136,
    GRIDTYPE_FIGHTPETS_EQUIP_END = 155,
    GRIDTYPE_FIGHTPETS_EQUIP_MSELT_BAG = 999,
    GRIDTYPE_MAX = 1000,
}

/// <summary>The kinds of items that the client itself tells apart.</summary>
[LuaVisible]
public enum ItemType
{
    Equip_Item = 1,
    Box_Item = 15,
    ItemType_EquipGuard = 29,
    ItemType_RuneItem = 89,
    ItemType_RuneJingHua = 90,
    ItemType_MeltItem = 93,
    /// <summary>
    /// PropOperationUI compares the propType of a definition with this value to decide whether free
    /// time limits the proposed count.
    /// </summary>
    ItemType_GuaJiKa = 94,
    ItemType_WarshipEquip = 104,
    ItemType_HuaHuan = 105,
    ItemType_HorseEquip = 106,
    ItemType_PetEquip = 107,
    ItemType_FightPetEquip = 119,
    ItemType_ElementSoul = 124,
    ItemType_GloryEquip = 135,
    ItemType_MechaItem = 139,
    ItemType_MechaHuanHuaItem = 140,
    ItemType_ThorEquip = 147,
}

/// <summary>What an item-change command says has happened.</summary>
[LuaVisible]
public enum ItemChangePropType
{
    EQUIPACTION_INIT = 0,
    EQUIPACTION_OBTAIN = 1,
    EQUIPACTION_REFRESH = 2,
    EQUIPACTION_AUTOGET = 3,
    OBJECTREFRESH_OVERDUR = 4,
    OBJECTREFRESH_UPGRADE = 5,
    OBJECTREFRESH_DUR = 6,
    OBJECTREFRESH_BIND = 7,
    OBJECTREFRESH_LOCK = 8,
    OBJECTREFRESH_NUM = 255,
}
