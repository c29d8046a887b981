using System.Xml;

namespace Client;

/// <summary>Decides which float texts an attack result shows and which number each of them takes. It also gives the array lengths of every attack result.</summary>
public sealed partial class BloodDataConfigVo : IStreamRecord
{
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

    public void Fields(StreamFields s)
    {
        s.Field(ref AttackVo_SiglePropertyCount);
        s.Field(ref AttackVo_SingleStatesCount);
        s.Field(ref AttackVo_AttackInfoCount);
        getShowBloodTypeConfig.Fields(s);
        getShowAttackHurtConfig.Fields(s);
        showMultipleBloodConfig.Fields(s);
        getMagicShowBloodConfig.Fields(s);
    }

    /// <summary>The one character of an operator attribute; 0 for none.</summary>
    internal static char Operator(XmlElement xml, string name) => xml.GetAttribute(name) is [var first, ..] ? first : '\0';

    internal static void Fill<T>(List<T> list, XmlElement xml, string name, Func<XmlElement, T> read)
    {
        list.Clear();
        foreach (var child in xml.Children(name)) list.Add(read(child));
    }
}

/// <summary>Groups of rules; each group may add display types.</summary>
public sealed partial class GetShowBloodTypeConfigVo : IStreamRecord
{
    public readonly List<ShowBloodDataGroup> groupList = [];

    public void loadXml(XmlElement xml) => BloodDataConfigVo.Fill(groupList, xml, "group", group =>
    {
        var data = new ShowBloodDataGroup();
        BloodDataConfigVo.Fill(data.attkInfoList, group, "AttackInfo", rule => new AttackInfo(rule));
        return data;
    });

    public void Fields(StreamFields s) => s.All(groupList);
}

public sealed class ShowBloodDataGroup : IStreamRecord
{
    public readonly List<AttackInfo> attkInfoList = [];

    public void Fields(StreamFields s) => s.All(attkInfoList);
}

/// <summary>One rule of the tree: two tests, and the display type that follows from them. Type 0 only leads on to the children.</summary>
public sealed partial class AttackInfo : IStreamRecord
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
    public List<AttackInfo>? attkInfoList;
    public List<ElseConditionVo>? elseConditionList;

    public AttackInfo() { }

    public AttackInfo(XmlElement xml)
    {
        type = xml.Int("type");
        typeIdx = xml.Int("typeIdx");
        condition = BloodDataConfigVo.Operator(xml, "condition");
        typeValue = xml.Int("typeValue");
        valueType = xml.IntOr("valueType");
        valueIdx = xml.IntOr("valueIdx");
        valueCondition = BloodDataConfigVo.Operator(xml, "valueCondition");
        value = xml.GetAttribute("value").Length == 0 ? 0 : xml.UInt("value");
        showBloodType = xml.IntOr("showBloodType");
        needContinue = xml.IsOne("continue");
        foreach (var child in xml.Children("AttackInfo")) (attkInfoList ??= []).Add(new AttackInfo(child));
        foreach (var child in xml.Children("else")) (elseConditionList ??= []).Add(new ElseConditionVo(child));
    }

    public void Fields(StreamFields s)
    {
        s.Field(ref type);
        s.Field(ref typeIdx);
        s.Field(ref condition);
        s.Field(ref typeValue);
        s.Field(ref valueType);
        s.Field(ref valueIdx);
        s.Field(ref valueCondition);
        s.Field(ref value);
        s.Field(ref showBloodType);
        s.Field(ref needContinue);
        s.Optional(ref attkInfoList, rules => s.All(rules));
        s.Optional(ref elseConditionList, rules => s.All(rules));
    }
}

/// <summary>What a rule shows when none of its children did.</summary>
public sealed class ElseConditionVo : IStreamRecord
{
    public char condition;
    public int value;
    public int showBloodType;
    public bool needContinue;

    public ElseConditionVo() { }

    public ElseConditionVo(XmlElement xml)
    {
        condition = BloodDataConfigVo.Operator(xml, "condition");
        value = xml.IntOr("value");
        showBloodType = xml.IntOr("showBloodType");
        needContinue = xml.IsOne("continue");
    }

    public void Fields(StreamFields s)
    {
        s.Field(ref condition);
        s.Field(ref value);
        s.Field(ref showBloodType);
        s.Field(ref needContinue);
    }
}

/// <summary>Which figure a display type shows, and the figure of all others.</summary>
public sealed partial class GetShowAttackHurtConfigVo : IStreamRecord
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

    public void Fields(StreamFields s)
    {
        s.Field(ref type);
        s.Field(ref typeIdx);
        s.All(conditions);
    }
}

public sealed class ShowAttackHurtCondition : IStreamRecord
{
    public int showType;
    public int type;
    public int typeIdx;

    public void Fields(StreamFields s)
    {
        s.Field(ref showType);
        s.Field(ref type);
        s.Field(ref typeIdx);
    }
}

/// <summary>How split damage rewrites the figures of its later parts.</summary>
public sealed partial class ShowMultipleBloodConfigVo : IStreamRecord
{
    public readonly List<MultipleDamVo> multipleDamList = [];
    public readonly List<ShowMultipleBloodConditionVo> conditionList = [];
    public readonly List<ShowMultipleBloodIndexSetVo> indexSetList = [];

    public void loadXml(XmlElement xml)
    {
        BloodDataConfigVo.Fill(multipleDamList, xml, "multipleDamList", child => new MultipleDamVo { type = child.Int("type"), typeIdx = child.Int("typeIdx") });
        BloodDataConfigVo.Fill(conditionList, xml, "conditionList", child => new ShowMultipleBloodConditionVo
        {
            type = child.Int("type"),
            typeIdx = child.Int("typeIdx"),
            condition = BloodDataConfigVo.Operator(child, "condition"),
            value = child.UInt("value"),
        });
        BloodDataConfigVo.Fill(indexSetList, xml, "indexSetList", child => new ShowMultipleBloodIndexSetVo
        {
            conditionIndex = child.Int("conditionIndex"),
            conditionResult = child.GetAttribute("conditionResult") == "true",
            type = child.Int("type"),
            typeIdx = child.Int("typeIdx"),
            value = child.Int("value"),
        });
    }

    public void Fields(StreamFields s)
    {
        s.All(multipleDamList);
        s.All(conditionList);
        s.All(indexSetList);
    }
}

public sealed class MultipleDamVo : IStreamRecord
{
    public int type;
    public int typeIdx;

    public void Fields(StreamFields s)
    {
        s.Field(ref type);
        s.Field(ref typeIdx);
    }
}

public sealed class ShowMultipleBloodConditionVo : IStreamRecord
{
    public int type;
    public int typeIdx;
    public char condition;
    public uint value;
    /// <summary>The outcome for the attack result at hand; not stored.</summary>
    public bool checkResult;

    public void Fields(StreamFields s)
    {
        s.Field(ref type);
        s.Field(ref typeIdx);
        s.Field(ref condition);
        s.Field(ref value);
    }
}

public sealed class ShowMultipleBloodIndexSetVo : IStreamRecord
{
    public int conditionIndex;
    public bool conditionResult;
    public int type;
    public int typeIdx;
    public int value;

    public void Fields(StreamFields s)
    {
        s.Field(ref conditionIndex);
        s.Field(ref conditionResult);
        s.Field(ref type);
        s.Field(ref typeIdx);
        s.Field(ref value);
    }
}

/// <summary>Which display type an effect notice gives.</summary>
public sealed partial class GetMagicShowBloodConfigVo : IStreamRecord
{
    public readonly List<GetMagicShowBloodType> groupList = [];

    public void loadXml(XmlElement xml) => BloodDataConfigVo.Fill(groupList, xml, "condition", child =>
    {
        var entry = new GetMagicShowBloodType { showType = child.Int("showType"), typeIdx = child.Int("type"), showBloodType = child.Int("showBloodType") };
        BloodDataConfigVo.Fill(entry.conditions, child, "group", test => new ShowMagicTypeCondition
        {
            showBloodType = test.Int("showBloodType"),
            valueCondition = BloodDataConfigVo.Operator(test, "valueCondition"),
            value = test.UInt("value"),
        });
        return entry;
    });

    public void Fields(StreamFields s) => s.All(groupList);
}

public sealed partial class GetMagicShowBloodType : IStreamRecord
{
    public int showType;
    public int typeIdx;
    public int showBloodType;
    public readonly List<ShowMagicTypeCondition> conditions = [];

    public void Fields(StreamFields s)
    {
        s.Field(ref showType);
        s.Field(ref typeIdx);
        s.Field(ref showBloodType);
        s.All(conditions);
    }
}

public sealed class ShowMagicTypeCondition : IStreamRecord
{
    public int showBloodType;
    public uint value;
    public char valueCondition;

    public void Fields(StreamFields s)
    {
        s.Field(ref showBloodType);
        s.Field(ref value);
        s.Field(ref valueCondition);
    }
}
