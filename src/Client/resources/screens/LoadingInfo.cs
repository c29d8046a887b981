using System.Xml;

namespace Client;

/// <summary>How the loading screen looks for a map.</summary>
[LuaVisible]
public sealed class LoadingInfo : IStreamRecord
{
    public int id;
    public List<string> tips = [];
    public List<string> bgImgs = [];

    public LoadingInfo() { }

    [LuaHidden]
    public LoadingInfo(XmlElement xml) => Fields(new(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref id, "id");
        s.Field(ref tips, xml => [.. xml.Children("tip").Select(tip => tip.InnerText)]);
        s.Field(ref bgImgs, xml => [.. xml.Children("bgImg").Select(image => image.InnerText)]);
    }
}

/// <summary>What a group of loading pictures is chosen by.</summary>
[LuaVisible]
public enum LoadIngImagType
{
    ZONETIME = 1,
    LEVEL = 2,
}

/// <summary>Loading pictures for a range of days or levels, both ends included.</summary>
[LuaVisible]
public sealed class LoadIng : IStreamRecord
{
    public LoadIngImagType type;
    public int startVal;
    public int endVal;
    public string?[]? imagePath;

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref type);
        s.Field(ref startVal);
        s.Field(ref endVal);
        s.Nullable(ref imagePath);
    }
}

/// <summary>The look of the loading screen for a map.</summary>
public enum LoadingType
{
    Normal = 1,
    Dungeon = 2,
}
