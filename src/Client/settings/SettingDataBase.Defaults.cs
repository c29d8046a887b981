using System.Xml;

namespace Client;

/// <summary>The settings of a device or role that has stored none yet.</summary>
public sealed class defultSetting
{
    public int guajiRect;
    public string autoCollectStr = "";
    public int autoRonglian;
    public int frameQuialy;
    public string shieldStr = "";
    public int playerNum;
    public int yinyueValue;
    public int yinxiaoValue;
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
}
