using System.Xml;

namespace Client;

/// <summary>One way to become stronger, offered while one of its red-dot conditions is active.</summary>
[LuaVisible]
public sealed class changeStrongerVo : IStreamRecord
{
    public int id;
    public string name = "";
    public string[] promptName = [];
    public int priotity;
    public int funcative;
    public CommonOptVo? commonOpt;
    public string icon = "";
    public bool needReliveShow;
    public int reincarnateLevel;
    /// <summary>Which of the conditions are active.</summary>
    public BitStateUtil bitState;

    public changeStrongerVo() { }

    [LuaHidden]
    public changeStrongerVo(XmlElement xml)
    {
        id = xml.Int("id");
        name = xml.GetAttribute("name");
        priotity = xml.Int("priotity");
        promptName = xml.GetAttribute("promptName").Split(';');
        icon = xml.GetAttribute("icon");
        funcative = xml.IntIfPresent("funcative");
        needReliveShow = xml.HasAttribute("needReliveShow");
        reincarnateLevel = xml.IntIfPresent("reincarnateLevel");
        foreach (var operation in xml.Elements()) commonOpt = new CommonOptVo(operation);
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref id);
        s.Field(ref name);
        s.All(ref promptName, (ref prompt) => s.Field(ref prompt));
        s.Field(ref priotity);
        s.Field(ref funcative);
        s.Record(ref commonOpt);
        s.Field(ref icon);
        s.Field(ref needReliveShow);
        s.Field(ref reincarnateLevel);
    }
}
