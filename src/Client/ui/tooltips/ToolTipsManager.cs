using System.Xml;

namespace Client;

/// <summary>Explains what the player points at. The scripts decide which panel opens for which kind; this side knows the fixed explanations and the place.</summary>
[LuaVisible]
public sealed partial class ToolTipsManager
{
    const int Explanation = 0;
    const int SuitSkill = 13;

    static readonly ScriptManager scripts = new("luaToolTipsManager");
    static readonly ToolTipsManager sInstance = new();

    readonly Dictionary<int, TooltipsCfg> tooltipsCfgDict = [];

    /// <summary>A free place for the scripts.</summary>
    public UIItemRender? tempRenderClick;

    ToolTipsManager() { }

    public static ToolTipsManager getInstance() => sInstance;

    [LuaHidden]
    public void onLoadConfig() => unSerializeConfig();

    void unSerializeConfig()
    {
        using var br = ConfigStreams.Open("stream/binary/tooltipsConfig");
        Fields(new(br));
    }

    void Fields(StreamFields s) => s.Map(tooltipsCfgDict, (ref id) => s.Field(ref id));

    void onLoadXMLConfig(string text)
    {
        tooltipsCfgDict.Clear();
        foreach (XmlElement entry in ConfigXml.Parse(text).Children("obj"))
        {
            var record = TooltipsCfg.From(entry);
            if (!tooltipsCfgDict.TryAdd(record.id, record)) EngineLog.Error($"重复的key值：{record.id}检查 tooltipsConfig.xml");
        }
    }

    [LuaHidden]
    public void serializeGameConfig(string xmlText)
    {
        onLoadXMLConfig(xmlText);
        ConfigStreams.Write("tooltipsConfig", bw => Fields(new(bw)));
    }

    public TooltipsCfg? getTooltipsCfg(int id) => tooltipsCfgDict.GetValueOrDefault(id);

    /// <summary>With <paramref name="needSetMousePos"/> the panel opens where the pointer is now, else at the last place that was set.</summary>
    public void showToolTips(int tipsType, object? data, bool needSetMousePos)
    {
        if (needSetMousePos) clickMousePos = new(Input.PointerPosition, 0);
        scripts.Call("showToolTips", tipsType, data, null);
    }

    public void hideToolTips() => scripts.Call("hideToolTips");

    public void showHeavenToolTips(uint skillId, uint isFire) => UIManager.getInstance().Show(UINameDict.HeavenSkillTips, new[] { skillId, isFire });

    public void showSuitActiveToolTips(uint skillId, string str, string desc, int isActive, int activeNum, int totalNum, int skillLv, string extralDes)
    {
        if (GameTblManager.getInstance().getSkillCfgVo(skillId, 1) is { } row)
            showToolTips(SuitSkill, new List<object?> { row, str, desc, isActive, activeNum, totalNum, skillLv, extralDes }, false);
    }
}
