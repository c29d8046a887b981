using System.Xml;

namespace Client;

/// <summary>Windows, main frames and model lights.</summary>
public sealed partial class DataManager
{
    /// <summary>Main frames by id; null until the configuration was read.</summary>
    public Dictionary<int, UIFrameVo>? mainUIElementCfgDict;
    /// <summary>Window bindings in the order of the configuration; null until it was read.</summary>
    public List<UIManager.uiBindInfo>? popUIElementList;
    public Dictionary<uint, ModelLightVo> modelLightDataDict = [];
    public Dictionary<uint, ModeBaseVo> ModBaceDict = [];

    /// <summary>Converts the document into the stream; a failure leaves the old file.</summary>
    [LuaHidden]
    public void serializeUIConfig(string text)
    {
        InitUIConfig(text);
        ConfigStreams.Write("UIConfig", bw => UIConfigSections(new(bw)));
    }

    [LuaHidden]
    public void InitUIConfig(string text)
    {
        foreach (var section in ConfigXml.ParseRoot(text).Elements())
            switch (section.Name)
            {
                case "MainUIElement": initMainUIElementCfg(section); break;
                case "PopUIElement": initPopUIElementCfg(section); break;
                case "OSUIConfig": OSGameConfigManager.getInstance().loadUIByXmlElement(section); break;
            }
    }

    [LuaHidden]
    public void unSerializeUIConfig()
    {
        using var br = ConfigStreams.Open("stream/binary/UIConfig");
        UIConfigSections(new(br));
    }

    void UIConfigSections(StreamFields s)
    {
        s.Optional(ref mainUIElementCfgDict, frames => s.Map(frames, (ref id) => s.Field(ref id)));
        s.Optional(ref popUIElementList, bindings => s.All(bindings, (ref binding) => binding.Fields(s)));
        s.Other(OSGameConfigManager.getInstance().serializeUIConfig, OSGameConfigManager.getInstance().unSerializeUIConfig);
    }

    /// <summary>An empty stream means that there are no lights.</summary>
    [LuaHidden]
    public void InitModelLightConfig()
    {
        var bytes = ConfigStreams.Read("stream/binary/modelLightConfig");
        if (bytes.Length == 0) return;
        using var br = new BinaryReader(new MemoryStream(bytes));
        for (int count = br.ReadInt32(); count > 0; count--)
        {
            var light = new ModelLightVo();
            light.unserialize(br);
            modelLightDataDict.Add(light.lightId, light);
        }
    }

    void initMainUIElementCfg(XmlElement section)
    {
        mainUIElementCfgDict = [];
        mainUIElementCfgDict.Refill(section.Elements().Select(xml => new UIFrameVo(xml)), frame => frame.id);
    }

    void initPopUIElementCfg(XmlElement section) => popUIElementList = [.. UIManager.uiBindInfo.Below(section)];

    /// <summary>Of two models for one mount the later one stays.</summary>
    void initModLoadConfig(XmlElement section)
    {
        ModBaceDict = [];
        foreach (var model in section.Children("model").Records<ModeBaseVo>((model, xml) => model.fromXML(xml))) ModBaceDict[model.horseId] = model;
    }
}
