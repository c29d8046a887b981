/*
 * Answers what an extreme attribute is worth, through three nested levels: JPProperty picks the
 * position, JPPropertyPosInfo the attribute type, and Attrvalues the step. LoadConfig builds this
 * tree from the document, and the Fields methods carry it through the binary stream by order
 * alone, without names. A position or type that is not there is worth 0.
 */
using System.Xml;

namespace Client;

/// <summary>Extreme attributes of one kind of equipment and one class: which ones a position can carry, and what they are worth step by step.</summary>
public sealed class JPProperty : IStreamRecord
{
    public int jpType;
    public int propsID;
    public int pos;
    public readonly Dictionary<int, JPPropertyPosInfo> propertyPosInfoDict = [];

    /// <summary>One table serves every position then.</summary>
    bool IsForAllPositions(int props) => props == 1 && (jpType is 1 or 8 or 11);

    /// <summary>
    /// jpType must be set before this call, since it decides together with the id which of the two
    /// layouts is read.
    /// </summary>
    public void LoadConfig(XmlElement xml)
    {
        propsID = xml.Int("id");
        if (IsForAllPositions(propsID))
        {
            // The shared table is stored under position 0, so its attributes get keys such as
            // "0_5" for type 5.
            propertyPosInfoDict[0] = JPPropertyPosInfo.From(0, xml.Children("prop"), "attrvalues");
            return;
        }
        foreach (var place in xml.Children("pos"))
            propertyPosInfoDict[place.Int("id")] = JPPropertyPosInfo.From(place.Int("id"), place.Children("attrvalue"), "values");
    }

    /// <summary>
    /// The key is built from place.pos and not from the argument: with jpType 1 and props 1,
    /// position 7 and type 5 lead to table 0 and key "0_5".
    /// </summary>
    public int getPropertyValue(int pos, int valueKey, int props, int prpType) =>
        propertyPosInfoDict.GetValueOrDefault(IsForAllPositions(props) ? 0 : pos) is { } place
            ? place.attrvaluesDict.GetValueOrDefault(JPPropertyPosInfo.Key(place.pos, prpType))?.getValue(valueKey) ?? 0 : 0;

    /// <summary>Three places, 0 where there is no further attribute.</summary>
    public int[] getPosPropertyType(int pos)
    {
        var types = new int[3];
        int found = 0;
        // Take keeps found within the array when a position has more than three attributes.
        foreach (var attribute in propertyPosInfoDict.GetValueOrDefault(pos)?.attrvaluesDict.Values.Take(types.Length) ?? []) types[found++] = attribute.type;
        return types;
    }

    public void Fields(StreamFields s)
    {
        s.Field(ref jpType);
        s.Field(ref propsID);
        s.Field(ref pos);
        s.Map(propertyPosInfoDict, (ref place) => s.Field(ref place));
    }
}

/// <summary>The attributes of one position.</summary>
public sealed class JPPropertyPosInfo : IStreamRecord
{
    public int pos;
    public readonly Dictionary<string, Attrvalues> attrvaluesDict = [];

    internal static string Key(int pos, int type) => $"{pos}_{type}";

    internal static JPPropertyPosInfo From(int pos, IEnumerable<XmlElement> attributes, string name)
    {
        var place = new JPPropertyPosInfo { pos = pos };
        foreach (var element in attributes)
        {
            var attribute = new Attrvalues();
            attribute.LoadConfig(element.GetAttribute(name));
            // A type listed twice for one position keeps its last values.
            place.attrvaluesDict[Key(pos, attribute.type)] = attribute;
        }
        return place;
    }

    public void Fields(StreamFields s)
    {
        s.Field(ref pos);
        s.Map(attrvaluesDict, (ref key) => s.Field(ref key));
    }
}

/// <summary>One attribute and what it is worth at each step; the last value holds from there on.</summary>
public sealed class Attrvalues : IStreamRecord
{
    public int type;
    public int[] values = [];

    /// <summary>"type:value-value-value".</summary>
    public void LoadConfig(string text)
    {
        // "5:10-20-30" gives type 5 with values 10, 20 and 30. Parts after a second colon are
        // ignored.
        if (text.Split(':') is not [var kind, var steps, ..]) throw new FormatException($"\"{text}\" is no attribute with values");
        type = ConfigXml.Int(kind);
        values = Array.ConvertAll(steps.Split('-'), ConfigXml.Int);
    }

    /// <summary>
    /// For 10, 20, 30 a key of -1 gives 10 and 7 gives 30. The empty case is caught first because
    /// Math.Clamp throws when its upper bound, here -1, lies below the lower.
    /// </summary>
    public int getValue(int valueKey) => values.Length == 0 ? 0 : values[Math.Clamp(valueKey, 0, values.Length - 1)];

    public void Fields(StreamFields s)
    {
        s.Field(ref type);
        s.All(ref values, (ref value) => s.Field(ref value));
    }
}
