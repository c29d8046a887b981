using System.Xml;

namespace Client;

/// <summary>How the loading screen looks for a map.</summary>
[LuaVisible]
public sealed class LoadingInfo
{
    public int id;
    public List<string> tips = [];
    public List<string> bgImgs = [];

    public LoadingInfo() { }

    [LuaHidden]
    public LoadingInfo(XmlElement xml)
    {
        id = xml.Int("id");
        foreach (var tip in xml.Children("tip")) tips.Add(tip.InnerText);
        foreach (var image in xml.Children("bgImg")) bgImgs.Add(image.InnerText);
    }

    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        bw.Write(id);
        DataSerializeUtils.serialize(tips, bw);
        DataSerializeUtils.serialize(bgImgs, bw);
    }

    [LuaHidden]
    public void unSerialize(BinaryReader br)
    {
        id = br.ReadInt32();
        DataSerializeUtils.unSerialize(br, out tips);
        DataSerializeUtils.unSerialize(br, out bgImgs);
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
public sealed class LoadIng
{
    public LoadIngImagType type;
    public int startVal;
    public int endVal;
    public string?[]? imagePath;

    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        bw.Write((int)type);
        bw.Write(startVal);
        bw.Write(endVal);
        DataSerializeUtils.serialize(imagePath, bw);
    }

    [LuaHidden]
    public void unSerialize(BinaryReader br)
    {
        type = (LoadIngImagType)br.ReadInt32();
        startVal = br.ReadInt32();
        endVal = br.ReadInt32();
        DataSerializeUtils.unSerialize(br, out imagePath);
    }
}

/// <summary>The look of the loading screen for a map.</summary>
public enum LoadingType
{
    Normal = 1,
    Dungeon = 2,
}
