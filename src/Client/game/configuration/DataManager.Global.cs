using System.Xml;

namespace Client;

/// <summary>The document "global": small client settings that are read as they stand, after the stream "GameConfig", whose values they replace.</summary>
public sealed partial class DataManager
{
    readonly Dictionary<string, XmlElement> scriptSections = [];

    /// <summary>A section that only the scripts read.</summary>
    public XmlElement? getScriptSection(string name) => scriptSections.GetValueOrDefault(name);

    /// <summary>Each section takes effect at once; an error ends the reading there and keeps what stands before it.</summary>
    [LuaHidden]
    public void InitGlobalXML()
    {
        mapDropDic.Clear();
        progressBarDic.Clear();
        ChargeGoodsInfoDict.Clear();
        horseDecorateEffCfgDict.Clear();
        foreach (var section in ConfigXml.ParseRoot(ConfigStreams.ReadText("stream/xml/global")).Elements())
            if (!ReadGlobals(section)) scriptSections[section.Name] = section;
        luaDataManager?.Call("InitGlobalXML");
    }

    bool ReadGlobals(XmlElement section) =>
        ReadActorGlobals(section) || ReadViewerGlobals(section) || ReadMountGlobals(section) || ReadShipGlobals(section) || ReadCombatGlobals(section)
        || ReadSceneGlobals(section) || ReadMapGlobals(section) || ReadArenaGlobals(section) || ReadTaskGlobals(section) || ReadItemGlobals(section)
        || ReadEquipmentGlobals(section) || ReadPlayerGlobals(section) || ReadGuildGlobals(section) || ReadGuideGlobals(section) || ReadLoginGlobals(section)
        || ReadNetGlobals(section) || ReadUIGlobals(section) || ReadChatGlobals(section) || ReadSettingGlobals(section);
}
