/*
 * Keeps the configured values that loading falls back on where nothing is stored. They come from
 * XML through setDefaultValue or from binary data through unSerializeConfig. One of these has to
 * run before the settings are loaded, since a fallback that was used is also written to storage
 * and stays there.
 */
using System.Xml;

namespace Client;

/// <summary>The settings of a device or role that has stored none yet.</summary>
public sealed class defultSetting : IStreamRecord
{
    public int guajiRect;
    public string autoCollectStr = "";
    public int autoRonglian;
    public int frameQuialy;
    public string shieldStr = "";
    public int playerNum;
    public int yinyueValue;
    public int yinxiaoValue;

    public void Fields(StreamFields s)
    {
        // No names are given here: a value finds its field by its place, so a changed order
        // misreads data already written.
        s.Field(ref guajiRect);
        s.Field(ref autoCollectStr);
        s.Field(ref autoRonglian);
        s.Field(ref frameQuialy);
        s.Field(ref shieldStr);
        s.Field(ref playerNum);
        s.Field(ref yinyueValue);
        s.Field(ref yinxiaoValue);
    }
}

public sealed partial class SettingDataBase
{
    public readonly defultSetting defultValue = new();

    public void setDefaultValue(XmlElement xmlElement)
    {
        defultValue.guajiRect = xmlElement.Int("guajiRect");
        defultValue.autoCollectStr = xmlElement.GetAttribute("autoCollectStr");
        defultValue.autoRonglian = xmlElement.Int("autoRonglian");
        defultValue.frameQuialy = xmlElement.Int("frameQuialy");
        defultValue.shieldStr = xmlElement.GetAttribute("shieldStr");
        defultValue.playerNum = xmlElement.Int("playerNum");
        defultValue.yinyueValue = xmlElement.Int("yinyueValue");
        defultValue.yinxiaoValue = xmlElement.Int("yinxiaoValue");
    }

    public void serializeConfig(BinaryWriter bw) => defultValue.serialize(bw);
    public void unSerializeConfig(BinaryReader br) => defultValue.unSerialize(br);
}
