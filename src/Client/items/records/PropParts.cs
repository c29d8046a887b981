/*
 * Holds the parts that make up an item's state: position, gem and rune-pattern slots, random
 * attributes, refinement, epic attributes and compose materials. They are read from the server's
 * buffer field by field, so the order of reads is the wire format and must change together with
 * the other side. EquipGemVo and EquipShenWenVo share the slot helpers of the former, while
 * EpicPropVo is built from ObjRandomPropVo, which configuration records use as well.
 */
using System.Xml;

namespace Client;

/// <summary>Where an item lies: the grid, and the slot in <see cref="y"/>.</summary>
[LuaVisible]
public sealed class PropPosVo : IWireRecord
{
    public uint gridType;
    public uint tableId;
    public int x;
    public int y;

    /// <summary>
    /// Equal only if grid, table and both coordinates agree.
    /// </summary>
    public bool isSame(PropPosVo posVo) =>
        gridType == posVo.gridType && tableId == posVo.tableId && x == posVo.x && y == posVo.y;

    public PropPosVo clone() => new() { gridType = gridType, tableId = tableId, x = x, y = y };

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    /// <summary>
    /// The request must have its buffer before this is called.
    /// </summary>
    public void serialize(BaseRequest request) => Fields(Wire.Write(request.getBuffer!));

    /// <summary>
    /// Serves reading and writing alike. x and y are ints here but travel in 16 bits, so larger
    /// values do not fit the wire.
    /// </summary>
    public void Fields(Wire w) { w.Num(ref gridType); w.Num(ref tableId); w.U16(ref x); w.U16(ref y); }
}

/// <summary>
/// A struct, so a gem taken from a list is a copy: a change to it counts only once it is written
/// back to its slot.
/// </summary>
[LuaVisible]
public struct GemVo(uint sGemId, byte gState, short sLevel, short sClLv)
{
    public uint gemId = sGemId;
    public byte state = gState;
    public short level = sLevel;
    public short cuiLianLv = sClLv;

    public readonly bool IsSame(GemVo target) =>
        gemId == target.gemId && state == target.state && level == target.level && cuiLianLv == target.cuiLianLv;

    public readonly bool isSame(GemVo gemVo) => IsSame(gemVo);

    /// <summary>
    /// The wire order is state, level, gemId, cuiLianLv, which differs from the order of the
    /// fields; serialize has to keep to the same one.
    /// </summary>
    public void unserialize(BytesBuffer buffer)
    {
        state = buffer.readByte();
        level = buffer.readShort();
        gemId = buffer.readUInt32();
        cuiLianLv = buffer.readShort();
    }

    public readonly void serialize(BytesBuffer buffer)
    {
        buffer.writeByte(state);
        buffer.writeShort(level);
        buffer.writeUint32(gemId);
        buffer.writeShort(cuiLianLv);
    }
}

/// <summary>Six gem slots; which of them a rank opens is for the scripts to say.</summary>
[LuaVisible]
public class EquipGemVo
{
    public const int SlotCount = 6;

    /// <summary>
    /// Starts with six default gems, so that slots can be set by index at once; a gemId of 0 marks
    /// an empty slot.
    /// </summary>
    public List<GemVo> gemList = [.. new GemVo[SlotCount]];

    public bool isHavaGem() => gemList.Exists(gem => gem.gemId != 0);

    public bool IsSame(EquipGemVo? target) => SameSlots(gemList, target?.gemList);

    public void initClientGemVo(int rankLv) => OpenSlots(gemList, "getGemCanXqNumByRank", rankLv);

    /// <summary>
    /// The clone holds the same list, not a copy of it, so a slot set through one object is seen
    /// through the other.
    /// </summary>
    public EquipGemVo clone() => new() { gemList = gemList };

    public void unserialize(BytesBuffer buffer) => ReadSlots(gemList, buffer);
    public void serialize(BytesBuffer buffer) => WriteSlots(gemList, buffer);

    internal static bool SameSlots(List<GemVo> own, List<GemVo>? other)
    {
        // A missing list or another length counts as different. After that the slots are compared
        // in order, so the same gems in other slots are not the same.
        if (other == null || own.Count != other.Count) return false;
        for (int i = 0; i < own.Count; i++)
            if (!own[i].IsSame(other[i])) return false;
        return true;
    }

    /// <summary>
    /// Asks the script which slots this rank opens. The answer lists slot numbers from 1, so
    /// "1,2,4" sets the state of indexes 0, 1 and 3 to 1; the others keep theirs, and no answer
    /// changes nothing.
    /// </summary>
    internal static void OpenSlots(List<GemVo> slots, string question, int rankLv)
    {
        if (new ScriptManager("equipManager").Get<object>(question, rankLv)?.ToString() is not { } open) return;
        foreach (string part in open.Split(','))
        {
            int slot = ConfigXml.Int(part) - 1;
            // Copy, change, put back: the list's indexer returns the struct by value.
            var gem = slots[slot];
            gem.state = 1;
            slots[slot] = gem;
        }
    }

    internal static void ReadSlots(List<GemVo> slots, BytesBuffer buffer)
    {
        // Replaces exactly six slots in place, so the list must already hold that many.
        for (int i = 0; i < SlotCount; i++)
        {
            var gem = new GemVo();
            gem.unserialize(buffer);
            slots[i] = gem;
        }
    }

    internal static void WriteSlots(List<GemVo> slots, BytesBuffer buffer)
    {
        // Writes as many gems as the list has; it takes six to match what ReadSlots expects.
        foreach (var gem in slots) gem.serialize(buffer);
    }
}

/// <summary>Six rune-pattern slots.</summary>
[LuaVisible]
public sealed class EquipShenWenVo
{
    public List<GemVo> gemList = [.. new GemVo[EquipGemVo.SlotCount]];

    public bool isHavaGem() => gemList.Exists(gem => gem.gemId != 0);
    public bool IsSame(EquipShenWenVo? target) => EquipGemVo.SameSlots(gemList, target?.gemList);
    /// <summary>
    /// Differs from the gem version only in the script function that is asked.
    /// </summary>
    public void initClientShenWenVo(int rankLv) => EquipGemVo.OpenSlots(gemList, "getShenWenCanXqNumByRank", rankLv);
    public EquipShenWenVo clone() => new() { gemList = gemList };
    public void unserialize(BytesBuffer buffer) => EquipGemVo.ReadSlots(gemList, buffer);
    public void serialize(BytesBuffer buffer) => EquipGemVo.WriteSlots(gemList, buffer);
}

/// <summary>One attribute of an appraisal, an epic item or a configured item.</summary>
[LuaVisible]
public sealed class ObjRandomPropVo : IStreamRecord
{
    public int pType;
    public uint pValue;
    public uint extrValue;

    public void reset()
    {
        pType = 0;
        pValue = 0;
        extrValue = 0;
    }

    /// <summary>
    /// Needs both a type of at least 1 and a value other than zero; extrValue plays no part.
    /// </summary>
    public bool isHaveValue() => pType >= 1 && pValue != 0;

    public bool isSame(ObjRandomPropVo? pVo) =>
        pVo != null && pType == pVo.pType && pValue == pVo.pValue && extrValue == pVo.extrValue;

    /// <summary>
    /// Takes "type-value": "3-120" gives type 3 and value 120. Text with any other number of parts
    /// leaves the attribute as it was, and extrValue is not touched in either case.
    /// </summary>
    public void parseAttrStr(string attrStr)
    {
        string[] parts = attrStr.Split('-');
        if (parts.Length != 2) return;
        pType = ConfigXml.Int(parts[0]);
        pValue = ConfigXml.UInt(parts[1]);
    }

    /// <summary>
    /// Runs the same Fields as the stream, with the XML element as its source; there the names type
    /// and num find the values.
    /// </summary>
    [LuaHidden]
    public void fromXml(XmlElement xml) => Fields(new(xml));

    public void unserialize(BytesBuffer buffer)
    {
        // The type takes 16 bits on the wire, the two values 32 each.
        pType = buffer.readUShort();
        pValue = buffer.readUInt32();
        extrValue = buffer.readUInt32();
    }

    public void Fields(StreamFields s)
    {
        s.Field(ref pType, "type");
        s.Field(ref pValue, "num");
        s.Field(ref extrValue);
    }
}

[LuaVisible]
public sealed class JiLianVo
{
    public ushort level;
    public uint curExp;
    public uint totalExp;

    /// <summary>
    /// All three are plain numbers, so the copy shares nothing with this object.
    /// </summary>
    public JiLianVo clone() => new() { level = level, curExp = curExp, totalExp = totalExp };

    public bool isSame(JiLianVo? jiLianVo) =>
        jiLianVo != null && level == jiLianVo.level && curExp == jiLianVo.curExp && totalExp == jiLianVo.totalExp;

    public void unserialize(BytesBuffer buffer)
    {
        level = buffer.readUShort();
        curExp = buffer.readUInt32();
        totalExp = buffer.readUInt32();
    }
}

[LuaVisible]
public sealed class EpicPropVo
{
    const int WireAttributes = 9;

    public int jiPinStar;
    /// <summary>
    /// Grows by nine with each unserialize; clone hands on this same list, so sorting one object's
    /// attributes reorders the other's too.
    /// </summary>
    public List<ObjRandomPropVo> propertyList = [];
    public bool isClientRecommend;

    public EpicPropVo clone() => new() { jiPinStar = jiPinStar, isClientRecommend = isClientRecommend, propertyList = propertyList };

    public void sortJPProperty() => propertyList.Sort(onSortProperty);

    public static int onSortProperty(ObjRandomPropVo a, ObjRandomPropVo b)
    {
        // b is compared with a, which sorts downward: type 5 comes before type 3, and within one
        // type a value of 200 comes before 100.
        int byType = b.pType.CompareTo(a.pType);
        return byType != 0 ? byType : b.pValue.CompareTo(a.pValue);
    }

    public void unserialize(BytesBuffer buffer)
    {
        jiPinStar = buffer.readUShort();
        // The wire carries nine attributes with no count before them, and each is added even if
        // empty; isHaveValue tells the filled ones. isClientRecommend is not part of the wire.
        for (int i = 0; i < WireAttributes; i++)
        {
            var property = new ObjRandomPropVo();
            property.unserialize(buffer);
            propertyList.Add(property);
        }
    }
}

[LuaVisible]
public sealed class ComposeMaterialData
{
    /// <summary>
    /// Has to be set before unserialize, which reads this many materials, because the buffer is not
    /// asked for a count.
    /// </summary>
    public int MaxCount = 1;
    public List<MaterialData> MaterialDataList = [];

    public void unserialize(BytesBuffer buffer)
    {
        for (int i = 0; i < MaxCount; i++)
        {
            var material = new MaterialData();
            material.unserialize(buffer);
            MaterialDataList.Add(material);
        }
    }
}

[LuaVisible]
public sealed class MaterialData
{
    public uint m_nMaterialId;
    public short m_nUnBindNums;
    public short m_nBindNums;

    /// <summary>
    /// Takes eight bytes: four for the id, then two each for the unbound and the bound amount.
    /// </summary>
    public void unserialize(BytesBuffer buffer)
    {
        m_nMaterialId = buffer.readUInt32();
        m_nUnBindNums = buffer.readShort();
        m_nBindNums = buffer.readShort();
    }
}
