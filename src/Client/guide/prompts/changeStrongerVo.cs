/*
 * Describes one way to become stronger and keeps the state of its conditions. Fields fills the
 * settings from XML, while bitState is left to be set at run time.
 */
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
    public changeStrongerVo(XmlElement xml) => Fields(new(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref id, "id");
        s.Field(ref name, "name");
        // "a;b" gives two conditions. A missing attribute gives one empty name and not an empty
        // array.
        s.All(ref promptName, (ref prompt) => s.Field(ref prompt), xml => xml.GetAttribute("promptName").Split(';'));
        s.Field(ref priotity, "priotity");
        s.Field(ref funcative, xml => xml.IntIfPresent("funcative"));
        // Of several child elements the last one supplies the action; without any the result is
        // null.
        s.Record(ref commonOpt, xml => xml.Elements().Select(operation => new CommonOptVo(operation)).LastOrDefault()!);
        s.Field(ref icon, "icon");
        // The presence of the attribute decides, whatever its value.
        s.Field(ref needReliveShow, xml => xml.HasAttribute("needReliveShow"));
        s.Field(ref reincarnateLevel, xml => xml.IntIfPresent("reincarnateLevel"));
    }
}
