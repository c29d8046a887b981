using System.Xml;

namespace Client;

/// <summary>One suggestion of the quick level-up window.</summary>
[LuaVisible]
public sealed class QuickLevelUpCfgVo : IStreamRecord
{
    public string itemName = "";
    public string desc = "";
    public string iconPath = "";
    public string typeIconPath = "";
    public bool isRecommend;
    public string promptName = "";
    public int funId;
    public int chapterId;
    public CommonOptVo? opt;

    [LuaHidden]
    public void readFromXml(XmlElement xml)
    {
        itemName = xml.GetAttribute("name");
        desc = xml.GetAttribute("desc");
        iconPath = xml.GetAttribute("iconPath");
        typeIconPath = xml.GetAttribute("typeIconPath");
        isRecommend = xml.Int("isRecommend") == 1;
        promptName = xml.GetAttribute("promptName");
        funId = xml.Int("funId");
        chapterId = xml.Int("chapterId");
        opt = new CommonOptVo(xml.Need("opt"));
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref itemName);
        s.Field(ref desc);
        s.Field(ref iconPath);
        s.Field(ref typeIconPath);
        s.Field(ref isRecommend);
        s.Field(ref promptName);
        s.Field(ref funId);
        s.Field(ref chapterId);
        s.Record(ref opt);
    }
}
