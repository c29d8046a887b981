/*
 * Holds one rank of a mount, filled from XML by either of two loaders or field by field through a
 * stream. Both loaders and Fields cover the same values, so a new value has to be added in all
 * three places.
 */
using System.Xml;
using System.Xml.Linq;

namespace Client;

/// <summary>What a rank of a mount brings. The scripts read and keep it.</summary>
[LuaVisible]
public sealed class HorseRankVo : IStreamRecord
{
    public int id;
    public int horseId;
    public string nick = "";
    public string name = "";
    public ModPathVo pathVo = new();
    public int skillNum;
    public int starNum;
    public int maxLevel;

    public void loadXML(XmlElement node)
    {
        id = node.IntOr("id");
        horseId = node.IntOr("horseId");
        nick = node.GetAttribute("nick");
        name = node.GetAttribute("name");
        skillNum = node.IntOr("skillNum");
        starNum = node.IntOr("starNum");
        maxLevel = node.IntOr("maxLevel");
        // Takes the first assBundle child; without one, pathVo keeps what it had.
        if (node["assBundle"] is { } model) (pathVo.assBundlePath, pathVo.assetName) = (model.GetAttribute("path"), model.GetAttribute("assetName"));
    }

    /// <summary>Here the last model counts.</summary>
    public void loadXMLFromXElement(XElement node)
    {
        id = Number("id");
        horseId = Number("horseId");
        nick = Text(node, "nick");
        name = Text(node, "name");
        skillNum = Number("skillNum");
        starNum = Number("starNum");
        maxLevel = Number("maxLevel");
        foreach (var model in node.Elements("assBundle")) (pathVo.assBundlePath, pathVo.assetName) = (Text(model, "path"), Text(model, "assetName"));

        // A missing attribute gives 0, but one whose text is no whole number, such as "12a",
        // throws a FormatException.
        int Number(string attribute) => (int?)node.Attribute(attribute) ?? 0;
        static string Text(XElement from, string attribute) => (string?)from.Attribute(attribute) ?? "";
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        // The order of these calls is the order in the stream; moving one makes data written in
        // the old order read into the wrong fields.
        s.Field(ref id);
        s.Field(ref horseId);
        s.Field(ref nick);
        s.Field(ref name);
        s.Field(ref skillNum);
        s.Field(ref starNum);
        s.Field(ref maxLevel);
        pathVo.Fields(s);
    }
}
