/*
 * Holds the rule tables for float texts and carries them in two forms: loadXml fills them from
 * XML, while serialize and unSerialize write and read a binary form. BloodDataConfigVo hands each
 * section to its own class, and the lists go through its helpers Fill, Write and Read. The binary
 * form holds no field names, so writer and reader must handle the same fields in the same order
 * and with the same types. A new field therefore has to be added to the XML reading, the writing
 * and the binary reading together. The methods here load and store the rules without evaluating
 * them.
 */
using System.Xml;

namespace Client;

/// <summary>Decides which float texts an attack result shows and which number each of them takes. It also gives the array lengths of every attack result.</summary>
public sealed partial class BloodDataConfigVo
{
    /// <summary>
    /// AttackVo sizes its arrays by these three counts when a record is built. A count of 0 or less
    /// gives no array at all, and a later change doesn't reach records that already exist.
    /// </summary>
    public int AttackVo_SiglePropertyCount;
    public int AttackVo_SingleStatesCount;
    public int AttackVo_AttackInfoCount;
    public readonly GetShowBloodTypeConfigVo getShowBloodTypeConfig = new();
    public readonly GetShowAttackHurtConfigVo getShowAttackHurtConfig = new();
    public readonly ShowMultipleBloodConfigVo showMultipleBloodConfig = new();
    public readonly GetMagicShowBloodConfigVo getMagicShowBloodConfig = new();

    public void loadXml(XmlElement xml)
    {
        AttackVo_SiglePropertyCount = xml.Int("SiglePropertyCount");
        AttackVo_SingleStatesCount = xml.Int("SingleStatesCount");
        AttackVo_AttackInfoCount = xml.Int("AttackInfoCount");
        getShowBloodTypeConfig.loadXml(xml.Need("getShowBloodType"));
        getShowAttackHurtConfig.loadXml(xml.Need("getShowAttackHurt"));
        showMultipleBloodConfig.loadXml(xml.Need("showMultipleBloodConfig"));
        getMagicShowBloodConfig.loadXml(xml.Need("getMagicShowBloodType"));
    }

    public void serialize(BinaryWriter bw)
    {
        // The three counts come first, then the four sections in a fixed order; unSerialize must
        // follow it exactly.
        bw.Write(AttackVo_SiglePropertyCount);
        bw.Write(AttackVo_SingleStatesCount);
        bw.Write(AttackVo_AttackInfoCount);
        getShowBloodTypeConfig.serialize(bw);
        getShowAttackHurtConfig.serialize(bw);
        showMultipleBloodConfig.serialize(bw);
        getMagicShowBloodConfig.serialize(bw);
    }

    /// <summary>
    /// Fills the section objects that are already there, so references to them stay valid after a
    /// reload.
    /// </summary>
    public void unSerialize(BinaryReader br)
    {
        AttackVo_SiglePropertyCount = br.ReadInt32();
        AttackVo_SingleStatesCount = br.ReadInt32();
        AttackVo_AttackInfoCount = br.ReadInt32();
        getShowBloodTypeConfig.unSerialize(br);
        getShowAttackHurtConfig.unSerialize(br);
        showMultipleBloodConfig.unSerialize(br);
        getMagicShowBloodConfig.unSerialize(br);
    }

    /// <summary>The one character of an operator attribute; 0 for none.</summary>
    internal static char Operator(XmlElement xml, string name) => xml.GetAttribute(name) is [var first, ..] ? first : '\0';

    /// <summary>
    /// Empties the list first, so loading again replaces the rules instead of adding to them.
    /// </summary>
    internal static void Fill<T>(List<T> list, XmlElement xml, string name, Func<XmlElement, T> read)
    {
        list.Clear();
        foreach (var child in xml.Children(name)) list.Add(read(child));
    }

    /// <summary>
    /// Writes the number of entries ahead of them, so three entries become the int 3 and then three
    /// records. The callback writes the fields of one entry and no count.
    /// </summary>
    internal static void Write<T>(List<T> list, BinaryWriter bw, Action<T> write)
    {
        bw.Write(list.Count);
        foreach (var entry in list) write(entry);
    }

    /// <summary>
    /// The counterpart of Write. The callback must take exactly the bytes that were written for one
    /// entry, or everything behind it is read from the wrong place. A count of 0 leaves the list
    /// empty.
    /// </summary>
    internal static void Read<T>(List<T> list, BinaryReader br, Func<T> read)
    {
        list.Clear();
        for (int count = br.ReadInt32(); count > 0; count--) list.Add(read());
    }
}

/// <summary>Groups of rules; each group may add display types.</summary>
public sealed partial class GetShowBloodTypeConfigVo
{
    public readonly List<ShowBloodDataGroup> groupList = [];

    /// <summary>
    /// Only the top rules of a group are read here; the constructor of AttackInfo reads the rules
    /// nested below them.
    /// </summary>
    public void loadXml(XmlElement xml) => BloodDataConfigVo.Fill(groupList, xml, "group", group =>
    {
        var data = new ShowBloodDataGroup();
        BloodDataConfigVo.Fill(data.attkInfoList, group, "AttackInfo", rule => new AttackInfo(rule));
        return data;
    });

    /// <summary>
    /// Two counted lists, one inside the other: two groups with 3 and 1 rules give 2, then 3 and
    /// three rules, then 1 and one rule.
    /// </summary>
    public void serialize(BinaryWriter bw) =>
        BloodDataConfigVo.Write(groupList, bw, group => BloodDataConfigVo.Write(group.attkInfoList, bw, rule => rule.serialize(bw)));

    public void unSerialize(BinaryReader br) => BloodDataConfigVo.Read(groupList, br, () =>
    {
        var data = new ShowBloodDataGroup();
        BloodDataConfigVo.Read(data.attkInfoList, br, () => new AttackInfo(br));
        return data;
    });
}

/// <summary>
/// One group with its top rules; deeper rules hang on the attkInfoList of their parent rule.
/// </summary>
public sealed class ShowBloodDataGroup
{
    public readonly List<AttackInfo> attkInfoList = [];
}

/// <summary>One rule of the tree: two tests, and the display type that follows from them. Type 0 only leads on to the children.</summary>
public sealed partial class AttackInfo
{
    public int type;
    public int typeIdx;
    public char condition;
    public int typeValue;
    public int valueType;
    public int valueIdx;
    public char valueCondition;
    public uint value;
    public int showBloodType;
    public bool needContinue;
    /// <summary>
    /// Null, not empty, for a rule without children; the same holds for elseConditionList. Test for
    /// null before walking either of them.
    /// </summary>
    public List<AttackInfo>? attkInfoList;
    public List<ElseConditionVo>? elseConditionList;

    /// <summary>
    /// Builds the whole subtree, as each nested AttackInfo element runs this constructor again.
    /// </summary>
    public AttackInfo(XmlElement xml)
    {
        type = xml.Int("type");
        typeIdx = xml.Int("typeIdx");
        // Only the first character of the attribute is kept, so an operator has to be a single
        // character; a missing or empty attribute gives '\0'.
        condition = BloodDataConfigVo.Operator(xml, "condition");
        typeValue = xml.Int("typeValue");
        valueType = xml.IntOr("valueType");
        valueIdx = xml.IntOr("valueIdx");
        valueCondition = BloodDataConfigVo.Operator(xml, "valueCondition");
        // GetAttribute returns an empty string for a missing attribute, so missing and empty both
        // become 0 and UInt sees only text that is there.
        value = xml.GetAttribute("value").Length == 0 ? 0 : xml.UInt("value");
        showBloodType = xml.IntOr("showBloodType");
        needContinue = xml.IsOne("continue");
        // The list is made on the first child, which is what keeps it null for a leaf.
        foreach (var child in xml.Children("AttackInfo")) (attkInfoList ??= []).Add(new AttackInfo(child));
        foreach (var child in xml.Children("else")) (elseConditionList ??= []).Add(new ElseConditionVo(child));
    }

    /// <summary>
    /// Reads in the order in which serialize writes, and builds nested rules by calling itself
    /// through Read.
    /// </summary>
    public AttackInfo(BinaryReader br)
    {
        type = br.ReadInt32();
        typeIdx = br.ReadInt32();
        // The bytes of a char depend on the encoding of the reader, which has to match that of the
        // writer.
        condition = br.ReadChar();
        typeValue = br.ReadInt32();
        valueType = br.ReadInt32();
        valueIdx = br.ReadInt32();
        valueCondition = br.ReadChar();
        value = br.ReadUInt32();
        showBloodType = br.ReadInt32();
        needContinue = br.ReadBoolean();
        // The flag tells whether a list follows at all. The new list is assigned to the field and
        // then filled, so both are the same object.
        if (br.ReadBoolean()) BloodDataConfigVo.Read(attkInfoList = [], br, () => new AttackInfo(br));
        if (br.ReadBoolean()) BloodDataConfigVo.Read(elseConditionList = [], br, () => new ElseConditionVo(br));
    }

    public void serialize(BinaryWriter bw)
    {
        bw.Write(type);
        bw.Write(typeIdx);
        bw.Write(condition);
        bw.Write(typeValue);
        bw.Write(valueType);
        bw.Write(valueIdx);
        bw.Write(valueCondition);
        bw.Write(value);
        bw.Write(showBloodType);
        bw.Write(needContinue);
        // The flag lets null survive the round trip: a rule with neither list ends in two false
        // values, with no counts behind them.
        bw.Write(attkInfoList != null);
        // Each child writes its own subtree before the next one starts, so the rules lie depth
        // first in the data.
        if (attkInfoList != null) BloodDataConfigVo.Write(attkInfoList, bw, child => child.serialize(bw));
        bw.Write(elseConditionList != null);
        if (elseConditionList != null) BloodDataConfigVo.Write(elseConditionList, bw, child => child.serialize(bw));
    }
}

/// <summary>What a rule shows when none of its children did.</summary>
public sealed class ElseConditionVo
{
    public char condition;
    /// <summary>
    /// Signed, unlike the value of AttackInfo, so the reader must use ReadInt32 here and ReadUInt32
    /// there.
    /// </summary>
    public int value;
    public int showBloodType;
    public bool needContinue;

    public ElseConditionVo(XmlElement xml)
    {
        condition = BloodDataConfigVo.Operator(xml, "condition");
        value = xml.IntOr("value");
        showBloodType = xml.IntOr("showBloodType");
        needContinue = xml.IsOne("continue");
    }

    public ElseConditionVo(BinaryReader br)
    {
        condition = br.ReadChar();
        value = br.ReadInt32();
        showBloodType = br.ReadInt32();
        needContinue = br.ReadBoolean();
    }

    /// <summary>
    /// With UTF-8 and a plain ASCII operator, one entry takes 1 + 4 + 4 + 1 = 10 bytes.
    /// </summary>
    public void serialize(BinaryWriter bw)
    {
        bw.Write(condition);
        bw.Write(value);
        bw.Write(showBloodType);
        bw.Write(needContinue);
    }
}

/// <summary>Which figure a display type shows, and the figure of all others.</summary>
public sealed partial class GetShowAttackHurtConfigVo
{
    public int type;
    public int typeIdx;
    public readonly List<ShowAttackHurtCondition> conditions = [];

    public void loadXml(XmlElement xml)
    {
        type = xml.Int("type");
        typeIdx = xml.Int("typeIdx");
        BloodDataConfigVo.Fill(conditions, xml, "condition",
            child => new ShowAttackHurtCondition { showType = child.Int("showType"), type = child.Int("type"), typeIdx = child.Int("typeIdx") });
    }

    public void serialize(BinaryWriter bw)
    {
        bw.Write(type);
        bw.Write(typeIdx);
        // Write puts the count in front; this callback adds three ints, or 12 bytes, for each
        // condition.
        BloodDataConfigVo.Write(conditions, bw, condition =>
        {
            bw.Write(condition.showType);
            bw.Write(condition.type);
            bw.Write(condition.typeIdx);
        });
    }

    public void unSerialize(BinaryReader br)
    {
        type = br.ReadInt32();
        typeIdx = br.ReadInt32();
        // Initialisers run in the order they are written, so the order of these assignments is the
        // binary layout. Swapping two of them would swap their values without an error.
        BloodDataConfigVo.Read(conditions, br,
            () => new ShowAttackHurtCondition { showType = br.ReadInt32(), type = br.ReadInt32(), typeIdx = br.ReadInt32() });
    }
}

/// <summary>
/// Ties one display type to the pair type and typeIdx that names its figure, beside the general
/// pair in GetShowAttackHurtConfigVo.
/// </summary>
public sealed class ShowAttackHurtCondition
{
    public int showType;
    public int type;
    public int typeIdx;
}

/// <summary>How split damage rewrites the figures of its later parts.</summary>
public sealed partial class ShowMultipleBloodConfigVo
{
    public readonly List<MultipleDamVo> multipleDamList = [];
    public readonly List<ShowMultipleBloodConditionVo> conditionList = [];
    public readonly List<ShowMultipleBloodIndexSetVo> indexSetList = [];

    public void loadXml(XmlElement xml)
    {
        // Each element named multipleDamList is one entry and not a list, so three such elements
        // give three entries. The two calls below work the same way.
        BloodDataConfigVo.Fill(multipleDamList, xml, "multipleDamList", child => new MultipleDamVo { type = child.Int("type"), typeIdx = child.Int("typeIdx") });
        BloodDataConfigVo.Fill(conditionList, xml, "conditionList", child => new ShowMultipleBloodConditionVo
        {
            type = child.Int("type"),
            typeIdx = child.Int("typeIdx"),
            condition = BloodDataConfigVo.Operator(child, "condition"),
            value = child.UInt("value"),
        });
        // conditionResult is true only for the exact text "true"; "True", "1" or a missing
        // attribute gives false.
        BloodDataConfigVo.Fill(indexSetList, xml, "indexSetList", child => new ShowMultipleBloodIndexSetVo
        {
            conditionIndex = child.Int("conditionIndex"),
            conditionResult = child.GetAttribute("conditionResult") == "true",
            type = child.Int("type"),
            typeIdx = child.Int("typeIdx"),
            value = child.Int("value"),
        });
    }

    /// <summary>
    /// These three lists are created with the object and can't be replaced, so they need no null
    /// flags, only their counts.
    /// </summary>
    public void serialize(BinaryWriter bw)
    {
        BloodDataConfigVo.Write(multipleDamList, bw, figure =>
        {
            bw.Write(figure.type);
            bw.Write(figure.typeIdx);
        });
        // checkResult is left out on purpose of the format: four fields go out, and unSerialize
        // reads four.
        BloodDataConfigVo.Write(conditionList, bw, test =>
        {
            bw.Write(test.type);
            bw.Write(test.typeIdx);
            bw.Write(test.condition);
            bw.Write(test.value);
        });
        BloodDataConfigVo.Write(indexSetList, bw, set =>
        {
            bw.Write(set.conditionIndex);
            bw.Write(set.conditionResult);
            bw.Write(set.type);
            bw.Write(set.typeIdx);
            bw.Write(set.value);
        });
    }

    public void unSerialize(BinaryReader br)
    {
        BloodDataConfigVo.Read(multipleDamList, br, () => new MultipleDamVo { type = br.ReadInt32(), typeIdx = br.ReadInt32() });
        // The entries are new objects, so checkResult starts as false after each reading.
        BloodDataConfigVo.Read(conditionList, br, () => new ShowMultipleBloodConditionVo
        {
            type = br.ReadInt32(),
            typeIdx = br.ReadInt32(),
            condition = br.ReadChar(),
            value = br.ReadUInt32(),
        });
        BloodDataConfigVo.Read(indexSetList, br, () => new ShowMultipleBloodIndexSetVo
        {
            conditionIndex = br.ReadInt32(),
            conditionResult = br.ReadBoolean(),
            type = br.ReadInt32(),
            typeIdx = br.ReadInt32(),
            value = br.ReadInt32(),
        });
    }
}

/// <summary>
/// Names a figure by its type and index and holds no number itself.
/// </summary>
public sealed class MultipleDamVo
{
    public int type;
    public int typeIdx;
}

/// <summary>
/// Keeps a rule and working state in one object: four fields come from the configuration, while
/// checkResult changes with the attack result. As the object belongs to the configuration, an
/// outcome must not be relied on for another result.
/// </summary>
public sealed class ShowMultipleBloodConditionVo
{
    public int type;
    public int typeIdx;
    public char condition;
    public uint value;
    /// <summary>The outcome for the attack result at hand; not stored.</summary>
    public bool checkResult;
}

public sealed class ShowMultipleBloodIndexSetVo
{
    public int conditionIndex;
    public bool conditionResult;
    public int type;
    public int typeIdx;
    /// <summary>
    /// Signed, while the value that a condition compares with is unsigned.
    /// </summary>
    public int value;
}

/// <summary>Which display type an effect notice gives.</summary>
public sealed partial class GetMagicShowBloodConfigVo
{
    public readonly List<GetMagicShowBloodType> groupList = [];

    public void loadXml(XmlElement xml) => BloodDataConfigVo.Fill(groupList, xml, "condition", child =>
    {
        // The attribute "type" fills typeIdx here. The element names also differ from the fields:
        // "condition" elements become the entries of groupList, and the "group" elements inside
        // them become their conditions.
        var entry = new GetMagicShowBloodType { showType = child.Int("showType"), typeIdx = child.Int("type"), showBloodType = child.Int("showBloodType") };
        BloodDataConfigVo.Fill(entry.conditions, child, "group", test => new ShowMagicTypeCondition
        {
            showBloodType = test.Int("showBloodType"),
            valueCondition = BloodDataConfigVo.Operator(test, "valueCondition"),
            value = test.UInt("value"),
        });
        return entry;
    });

    public void serialize(BinaryWriter bw) => BloodDataConfigVo.Write(groupList, bw, entry =>
    {
        bw.Write(entry.showType);
        bw.Write(entry.typeIdx);
        bw.Write(entry.showBloodType);
        BloodDataConfigVo.Write(entry.conditions, bw, test =>
        {
            bw.Write(test.showBloodType);
            // The value goes before its operator here, while AttackInfo and
            // ShowMultipleBloodConditionVo write the operator first.
            bw.Write(test.value);
            bw.Write(test.valueCondition);
        });
    });

    public void unSerialize(BinaryReader br) => BloodDataConfigVo.Read(groupList, br, () =>
    {
        var entry = new GetMagicShowBloodType { showType = br.ReadInt32(), typeIdx = br.ReadInt32(), showBloodType = br.ReadInt32() };
        // The entry must exist before this call, since its conditions are read into the list it
        // already owns.
        BloodDataConfigVo.Read(entry.conditions, br,
            () => new ShowMagicTypeCondition { showBloodType = br.ReadInt32(), value = br.ReadUInt32(), valueCondition = br.ReadChar() });
        return entry;
    });
}

public sealed partial class GetMagicShowBloodType
{
    public int showType;
    public int typeIdx;
    public int showBloodType;
    public readonly List<ShowMagicTypeCondition> conditions = [];
}

/// <summary>
/// One test of an entry, with a display type of its own beside the one that the entry holds.
/// </summary>
public sealed class ShowMagicTypeCondition
{
    public int showBloodType;
    public uint value;
    public char valueCondition;
}
