/*
 * Reads the settings of windows and main frames from XML, and writes them to or reads them from a
 * binary stream. InitUIConfig fills the fields from the text, and serializeUIConfig then writes
 * them out; unSerializeUIConfig fills the same fields from the stream. OSGameConfigManager holds
 * settings of its own, which travel in the same text and stream.
 */
using System.Xml;

namespace Client;

/// <summary>Windows and main frames.</summary>
public sealed partial class DataManager
{
    /// <summary>Main frames by id; null until the configuration was read.</summary>
    public Dictionary<int, UIFrameVo>? mainUIElementCfgDict;
    /// <summary>Window bindings in the order of the configuration; null until it was read.</summary>
    public List<UIManager.uiBindInfo>? popUIElementList;

    /// <summary>Converts the document into the stream; a failure leaves the old file.</summary>
    [LuaHidden]
    public void serializeUIConfig(string text)
    {
        // The stream is written from the fields, so they must be filled first.
        InitUIConfig(text);
        ConfigStreams.Write("UIConfig", bw => UIConfigSections(new(bw)));
    }

    [LuaHidden]
    public void InitUIConfig(string text)
    {
        // Sections with other names are passed over.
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

    /// <summary>
    /// Serves both writing and reading, so the order of these calls is the file format. After a
    /// change here, the stream has to be written anew.
    /// </summary>
    void UIConfigSections(StreamFields s)
    {
        s.Optional(ref mainUIElementCfgDict, frames => s.Map(frames, (ref id) => s.Field(ref id)));
        s.Optional(ref popUIElementList, bindings => s.All(bindings, (ref binding) => binding.Fields(s)));
        s.Other(OSGameConfigManager.getInstance().serializeUIConfig, OSGameConfigManager.getInstance().unSerializeUIConfig);
    }

    void initMainUIElementCfg(XmlElement section)
    {
        mainUIElementCfgDict = [];
        mainUIElementCfgDict.Refill(section.Elements().Select(xml => new UIFrameVo(xml)), frame => frame.id);
    }

    void initPopUIElementCfg(XmlElement section) => popUIElementList = [.. UIManager.uiBindInfo.Below(section)];

    /// <summary>
    /// An entry of OSGameConfigManager wins over the common one. The configuration must have been
    /// read before, since the dictionary is null until then.
    /// </summary>
    public UIFrameVo? GetUIFrameVo(int id) =>
        OSGameConfigManager.getInstance().getUIFrameVo(id) ?? mainUIElementCfgDict!.GetValueOrDefault(id);

    public int getUIFrameElementVoListCount(UIFrameVo? vo) => vo?.elementList.Count ?? 0;
    /// <summary>
    /// A null frame gives null, but the index must lie below getUIFrameElementVoListCount.
    /// </summary>
    public UIFrameElementVo? getUIFrameElementVo(UIFrameVo? vo, int idx) => vo?.elementList[idx];
}
