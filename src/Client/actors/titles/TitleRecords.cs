using System.Xml;

namespace Client;

/// <summary>How a row of stars above a head is drawn.</summary>
[LuaVisible]
public sealed class RoleTitleStarVo
{
    public int type;
    public int maxStar;
    public int maxColor;
    public float offsetY;
    /// <summary>{0} stands for the colour level.</summary>
    public string starImgPath = "";

    [LuaHidden]
    public void readFromXml(XmlElement xml)
    {
        type = xml.Int("type");
        maxStar = xml.Int("maxStar");
        maxColor = xml.Int("maxColorLv");
        offsetY = xml.Float("offsetY");
        starImgPath = xml.GetAttribute("imgPath");
    }
}

public sealed partial class TitleInfo
{
    /// <summary>The pictures of an HP bar.</summary>
    [LuaVisible]
    public sealed class ProgressBarImageVo
    {
        public string barResName = "";
        public string bgResName = "";
        public Vector2 pos;
        public int type;
        public float forceProWidth;
    }
}
