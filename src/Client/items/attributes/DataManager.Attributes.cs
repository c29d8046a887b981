/*
 * Looks up the names of attributes and turns property records into texts and value lists for
 * display. ReadAttributeConfig has to take in the "Attribute" section first, because it fills the
 * list that the lookups search. A record's fields are matched by name with the configured keys,
 * and those without a name or a positive value are dropped. getVaildValue and getVaildObj then
 * hand their dictionary to the scripts before returning it.
 */
using System.Reflection;
using System.Xml;

namespace Client;

public sealed partial class DataManager
{
    /// <summary>
    /// Null until initAttributeCfg has run; the lookups don't check for that and throw if they come
    /// earlier.
    /// </summary>
    List<AttributeCfgVo>? attributeCfgDict;

    void initAttributeCfg(XmlElement section) => attributeCfgDict = [.. section.Elements().Select(child => new AttributeCfgVo(child))];
    [LuaHidden] public GameBasePropertyVo? GetGamePropertyVo(string attrKey) => GameTblManager.getInstance().getGameBasePropertyVo(attrKey);
    /// <summary>
    /// Searches from the front, so the first entry wins when a key occurs twice; null when none
    /// matches.
    /// </summary>
    public AttributeCfgVo? GetAttributeCfgVo(string attrKey) => attributeCfgDict!.Find(attribute => attribute.attrKey == attrKey);
    public AttributeCfgVo? GetAttributeCfgVo(int type) => attributeCfgDict!.Find(attribute => attribute.attrType == type);
    public string getPropName(string str, bool isfullName) => NameOf(GetAttributeCfgVo(str), isfullName);

    /// <summary>Display name → value; the scripts may add to it.</summary>
    public Dictionary<string, string> getVaildValue(GameBasePropertyVo record, bool isfullName)
    {
        var texts = new Dictionary<string, string>();
        foreach (var field in record.Fields)
        {
            string name = getPropName(field.Name, isfullName);
            if (name.Length == 0) continue;
            double value = Convert.ToDouble(field.Get(record));
            // Here the field's name decides on the percent sign, not isPercent: 1250 in a "_rank"
            // field becomes 12.5%. Add throws on a repeated key, so two fields with positive
            // values must not share a display name.
            if (value > 0) texts.Add(name, field.Name.Contains("_rank") ? $"{value / 100}%" : value.ToString());
        }
        // The scripts receive this same dictionary, so what they add is in the returned result.
        new ScriptManager("luaPowerCalculator").Call("getVaildValue", texts, record, isfullName);
        return texts;
    }

    /// <summary>Attribute key → value; the scripts may add to it.</summary>
    public Dictionary<string, object> getVaildObj(GameBasePropertyVo? record, bool isfullName)
    {
        var values = new Dictionary<string, object>();
        // Percent values change type only and are not divided: 1250 goes out as the float 1250.
        foreach (var (field, attribute, value) in Attributes(record, isfullName))
            values.Add(field.Name, attribute.isPercent == 1 ? Convert.ToSingle(value) : value);
        new ScriptManager("luaPowerCalculator").Call("getVaildObj", values, record, isfullName);
        return values;
    }

    /// <summary>"name+value " for each attribute that has one.</summary>
    public string getMutilePropetyNameStr(GameBasePropertyVo? record, bool isfullName) =>
        string.Concat(Attributes(record, isfullName).Select(entry =>
            $"{NameOf(entry.Attribute, isfullName)}+{(entry.Attribute.isPercent == 1 ? $"{Convert.ToSingle(entry.Value) / 100}%" : entry.Value)} "));

    public string getProetyValueNameStr(int type, bool isfullName, uint value) =>
        GetAttributeCfgVo(type) is { } attribute ? $"{NameOf(attribute, isfullName)} +{ValueText(attribute, value)}" : "";

    public string getProetyValueNameStrAndColor(int type, bool isfullName, uint value, string vColor) =>
        GetAttributeCfgVo(type) is { } attribute
            ? NameOf(attribute, isfullName) + UIMiscUtils.getHtmlColorTxt(vColor, $" +{ValueText(attribute, value)}") : "";

    /// <summary>The value with the range in which it may lie.</summary>
    public string getProetyValueNamePersenStr(int type, bool isfullName, uint value, uint max, uint minPerson, uint maxPerson)
    {
        if (GetAttributeCfgVo(type) is not { } attribute) return "";
        // The bounds are percentages of max, still multiplied by 100. With max 2000, minPerson 80
        // and maxPerson 120 they are 160000 and 240000, shown as 1600 - 2400, or as 16% - 24% for
        // a percent attribute. Products beyond 32 bits wrap round.
        uint low = unchecked(max * minPerson), high = unchecked(max * maxPerson);
        string inner = attribute.isPercent == 1
            ? $"{value / 100f}% ({low / 10000f}% - {high / 10000f}%)" : $"{value} ({low / 100} - {high / 100})";
        return $"{NameOf(attribute, isfullName)} +{inner}";
    }

    /// <summary>
    /// Exactly 100000 is still written out in full.
    /// </summary>
    public static string getNumSimpleStr(float num) =>
        num > 100000 ? string.Format(ItemTexts.TimesTenThousand, (num / 10000).ToString("f2")) : num.ToString();

    /// <summary>A new object of the same class with the same values in its public fields.</summary>
    [LuaHidden]
    public static object? CloneType(object? obj)
    {
        // Null and boxed values come back as they are. Other classes need a public parameterless
        // constructor, and objects held in their fields are shared with the copy.
        if (obj == null || obj.GetType().IsValueType) return obj;
        object copy = Activator.CreateInstance(obj.GetType())!;
        foreach (var field in obj.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance)) field.SetValue(copy, field.GetValue(obj));
        return copy;
    }

    IEnumerable<(PropertyField Field, AttributeCfgVo Attribute, object Value)> Attributes(GameBasePropertyVo? record, bool isfullName)
    {
        // A null record yields nothing. The checks run lazily, as the caller enumerates.
        foreach (var field in record?.Fields ?? [])
            if (GetAttributeCfgVo(field.Name) is { } attribute && NameOf(attribute, isfullName).Length > 0
                && field.Get(record!) is var value && Convert.ToInt64(value) > 0)
                yield return (field, attribute, value);
    }

    static string NameOf(AttributeCfgVo? attribute, bool isfullName) => (isfullName ? attribute?.fullName : attribute?.name) ?? "";
    static string ValueText(AttributeCfgVo attribute, uint value) => attribute.isPercent == 1 ? $"{value / 100f}%" : value.ToString();

    bool ReadAttributeConfig(XmlElement section)
    {
        switch (section.Name)
        {
            // True tells the caller that the section was handled here.
            case "Attribute": initAttributeCfg(section); return true;
            default: return false;
        }
    }
}
