/*
 * Turns the XML rules for float texts into records that the evaluating methods walk later. loadXml
 * wraps the element, and Fields hands each named section to its own record, which fills its lists
 * in turn. A pair of type and typeIdx addresses one figure of an attack result through
 * getAttackVoValue. getShowBloodTypeList and getShowAttackHurt only read the records, but Check
 * leaves its outcomes in conditionList for Divide, so it has to run first for each result.
 */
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

    public void loadXml(XmlElement xml) => Fields(new(xml));

    public void Fields(StreamFields s)
    {
        // These strings are the names looked up in the data, so their spelling has to follow the
        // data and not the C# fields.
        s.Field(ref AttackVo_SiglePropertyCount, "SiglePropertyCount");
        s.Field(ref AttackVo_SingleStatesCount, "SingleStatesCount");
        s.Field(ref AttackVo_AttackInfoCount, "AttackInfoCount");
        getShowBloodTypeConfig.Fields(s.In("getShowBloodType"));
        getShowAttackHurtConfig.Fields(s.In("getShowAttackHurt"));
        showMultipleBloodConfig.Fields(s.In("showMultipleBloodConfig"));
        getMagicShowBloodConfig.Fields(s.In("getMagicShowBloodType"));
    }

    /// <summary>The one character of an operator attribute; 0 for none.</summary>
    internal static char Operator(XmlElement xml, string name) => xml.GetAttribute(name) is [var first, ..] ? first : '\0';
}

/// <summary>Groups of rules; each group may add display types.</summary>
public sealed partial class GetShowBloodTypeConfigVo : IStreamRecord
{
    /// <summary>
    /// A rule that ends the search ends it for its own group only, so one result can collect texts
    /// from several groups.
    /// </summary>
    public readonly List<ShowBloodDataGroup> groupList = [];

    public void Fields(StreamFields s) => s.All(groupList, "group");
}

public sealed class ShowBloodDataGroup : IStreamRecord
{
    /// <summary>
    /// Order matters: the first rule whose Ends returns true keeps the later ones from being tried.
    /// </summary>
    public readonly List<AttackInfo> attkInfoList = [];

    public void Fields(StreamFields s) => s.All(attkInfoList, "AttackInfo");
}

/// <summary>One rule of the tree: two tests, and the display type that follows from them. Type 0 only leads on to the children.</summary>
public sealed partial class AttackInfo : IStreamRecord
{
    public int type;
    public int typeIdx;
    /// <summary>
    /// The first test reads typeValue, operator, figure: with typeValue 5 and '&lt;' it passes for
    /// figures from 6 up. With 's' the figure is ignored, and typeValue 1 means the own player, 0
    /// anyone else.
    /// </summary>
    public char condition;
    public int typeValue;
    public int valueType;
    public int valueIdx;
    /// <summary>
    /// The second test has the figure on the left: '&gt;' with value 100 passes from 101 up.
    /// Without an operator it passes for every figure, so a rule may leave it out.
    /// </summary>
    public char valueCondition;
    public uint value;
    /// <summary>
    /// Any type but 0 is added at once, and the children and the else list are then not looked at.
    /// </summary>
    public int showBloodType;
    /// <summary>
    /// Counts only beside a showBloodType other than 0. When false, the search stops here and in
    /// all enclosing rules, because Ends passes true upwards.
    /// </summary>
    public bool needContinue;
    public List<AttackInfo>? attkInfoList;
    /// <summary>
    /// Tried when no child returned true. That includes a child that added its type but has
    /// needContinue set, so both may show.
    /// </summary>
    public List<ElseConditionVo>? elseConditionList;

    public void Fields(StreamFields s)
    {
        s.Field(ref type, "type");
        s.Field(ref typeIdx, "typeIdx");
        s.Field(ref condition, xml => BloodDataConfigVo.Operator(xml, "condition"));
        s.Field(ref typeValue, "typeValue");
        s.Field(ref valueType, xml => xml.IntOr("valueType"));
        s.Field(ref valueIdx, xml => xml.IntOr("valueIdx"));
        s.Field(ref valueCondition, xml => BloodDataConfigVo.Operator(xml, "valueCondition"));
        // GetAttribute gives an empty string for a missing attribute, which is turned into 0 here
        // before it could be parsed as a number.
        s.Field(ref value, xml => xml.GetAttribute("value").Length == 0 ? 0 : xml.UInt("value"));
        s.Field(ref showBloodType, xml => xml.IntOr("showBloodType"));
        s.Field(ref needContinue, "continue");
        // Children use the same element name as the rules of a group, so rules nest to any depth.
        // Ends tests both lists for null.
        s.Optional(ref attkInfoList, "AttackInfo");
        s.Optional(ref elseConditionList, "else");
    }
}

/// <summary>What a rule shows when none of its children did.</summary>
public sealed class ElseConditionVo : IStreamRecord
{
    /// <summary>
    /// Compares value with 0 and not with a figure of the result. It is mainly of use with 's',
    /// where value 1 asks for the own player; without an operator the entry always applies.
    /// </summary>
    public char condition;
    public int value;
    public int showBloodType;
    public bool needContinue;

    public void Fields(StreamFields s)
    {
        s.Field(ref condition, xml => BloodDataConfigVo.Operator(xml, "condition"));
        s.Field(ref value, xml => xml.IntOr("value"));
        s.Field(ref showBloodType, xml => xml.IntOr("showBloodType"));
        s.Field(ref needContinue, "continue");
    }
}

/// <summary>Which figure a display type shows, and the figure of all others.</summary>
public sealed partial class GetShowAttackHurtConfigVo : IStreamRecord
{
    public int type;
    public int typeIdx;
    /// <summary>
    /// The first entry with the wanted showType wins; the pair above is used only when there is
    /// none.
    /// </summary>
    public readonly List<ShowAttackHurtCondition> conditions = [];

    public void Fields(StreamFields s)
    {
        s.Field(ref type, "type");
        s.Field(ref typeIdx, "typeIdx");
        s.All(conditions, "condition");
    }
}

public sealed class ShowAttackHurtCondition : IStreamRecord
{
    public int showType;
    public int type;
    public int typeIdx;

    public void Fields(StreamFields s)
    {
        s.Field(ref showType, "showType");
        s.Field(ref type, "type");
        s.Field(ref typeIdx, "typeIdx");
    }
}

/// <summary>How split damage rewrites the figures of its later parts.</summary>
public sealed partial class ShowMultipleBloodConfigVo : IStreamRecord
{
    /// <summary>
    /// Figures of which each part gets a percentage, rounded to the nearest whole number and halves
    /// to the even one: 250 at 30 percent gives 75, 5 at 50 percent gives 2.
    /// </summary>
    public readonly List<MultipleDamVo> multipleDamList = [];
    /// <summary>
    /// The entries of indexSetList point into this list by position, so moving or removing an entry
    /// changes which test they follow.
    /// </summary>
    public readonly List<ShowMultipleBloodConditionVo> conditionList = [];
    public readonly List<ShowMultipleBloodIndexSetVo> indexSetList = [];

    public void Fields(StreamFields s)
    {
        s.All(multipleDamList, "multipleDamList");
        s.All(conditionList, "conditionList");
        s.All(indexSetList, "indexSetList");
    }
}

public sealed class MultipleDamVo : IStreamRecord
{
    public int type;
    public int typeIdx;

    public void Fields(StreamFields s)
    {
        s.Field(ref type, "type");
        s.Field(ref typeIdx, "typeIdx");
    }
}

public sealed class ShowMultipleBloodConditionVo : IStreamRecord
{
    public int type;
    public int typeIdx;
    /// <summary>
    /// Here the figure stands on the left and value on the right.
    /// </summary>
    public char condition;
    public uint value;
    /// <summary>The outcome for the attack result at hand; not stored.</summary>
    public bool checkResult;

    public void Fields(StreamFields s)
    {
        s.Field(ref type, "type");
        s.Field(ref typeIdx, "typeIdx");
        s.Field(ref condition, xml => BloodDataConfigVo.Operator(xml, "condition"));
        s.Field(ref value, "value");
    }
}

public sealed class ShowMultipleBloodIndexSetVo : IStreamRecord
{
    /// <summary>
    /// An index outside conditionList counts as a failed test, so such an entry still applies when
    /// conditionResult is false.
    /// </summary>
    public int conditionIndex;
    public bool conditionResult;
    public int type;
    public int typeIdx;
    /// <summary>
    /// Replaces the figure in every part but the first, and only if the figure's array has that
    /// index.
    /// </summary>
    public int value;

    public void Fields(StreamFields s)
    {
        s.Field(ref conditionIndex, "conditionIndex");
        s.Field(ref conditionResult, xml => xml.GetAttribute("conditionResult") == "true");
        s.Field(ref type, "type");
        s.Field(ref typeIdx, "typeIdx");
        s.Field(ref value, "value");
    }
}

/// <summary>Which display type an effect notice gives.</summary>
public sealed partial class GetMagicShowBloodConfigVo : IStreamRecord
{
    /// <summary>
    /// Searched in order until an entry gives a type above 0; if none does, the answer is 0.
    /// </summary>
    public readonly List<GetMagicShowBloodType> groupList = [];

    public void Fields(StreamFields s) => s.All(groupList, "condition");
}

public sealed partial class GetMagicShowBloodType : IStreamRecord
{
    public int showType;
    /// <summary>
    /// With 1, showBloodType is the answer without further tests; with any other number only the
    /// conditions decide.
    /// </summary>
    public int typeIdx;
    public int showBloodType;
    public readonly List<ShowMagicTypeCondition> conditions = [];

    public void Fields(StreamFields s)
    {
        s.Field(ref showType, "showType");
        s.Field(ref typeIdx, "type");
        s.Field(ref showBloodType, "showBloodType");
        s.All(conditions, "group");
    }
}

public sealed class ShowMagicTypeCondition : IStreamRecord
{
    public int showBloodType;
    /// <summary>
    /// Compared with the effectId of the notice, which stands on the left of the operator.
    /// </summary>
    public uint value;
    public char valueCondition;

    public void Fields(StreamFields s)
    {
        s.Field(ref showBloodType, "showBloodType");
        s.Field(ref value, "value");
        s.Field(ref valueCondition, xml => BloodDataConfigVo.Operator(xml, "valueCondition"));
    }
}
