/*
 * Holds one suggestion of the quick level-up window. readFromXml wraps the element in a
 * StreamFields and passes it to Fields, the one place that ties each member to its XML name.
 */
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
    public void readFromXml(XmlElement xml) => Fields(new(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref itemName, "name");
        s.Field(ref desc, "desc");
        s.Field(ref iconPath, "iconPath");
        s.Field(ref typeIconPath, "typeIconPath");
        // Only the number 1 marks a recommendation; other numbers give false.
        s.Field(ref isRecommend, xml => xml.Int("isRecommend") == 1);
        s.Field(ref promptName, "promptName");
        s.Field(ref funId, "funId");
        s.Field(ref chapterId, "chapterId");
        // The action comes from the child element "opt", not from an attribute.
        s.Record(ref opt, xml => new CommonOptVo(xml.Need("opt")));
    }
}
