/*
 * Keeps the tables for models shown in windows: backgrounds, weapons, scene events, NPC ids and
 * lights. ReadViewerConfig and ReadViewerGlobals each take one XML section and answer whether its
 * name was theirs, while InitModelLightConfig fills the lights from a binary stream. The getters
 * look things up by key and answer null or false for what isn't there.
 */
using System.Xml;

namespace Client;

// Models in windows.
public sealed partial class DataManager
{
    public Dictionary<uint, ModelUISpeicVo> speicModelBgDic = [];
    /// <summary>
    /// Used as a set: the value is true throughout, and the getter asks for the key alone.
    /// </summary>
    readonly Dictionary<uint, bool> _npcLoadUseUipathDic = [];
    public Dictionary<uint, string> speicModelWeaponUIDic = [];
    readonly Dictionary<string, string> modShowSceneEventDict = [];
    Vector3 mechaUIModelScale;
    public Dictionary<uint, ModelLightVo> modelLightDataDict = [];

    /// <summary>
    /// One element can serve several models: id "3;7" makes two separate records from the same
    /// attributes. The table is emptied first, so the section can be read again, but an id that
    /// occurs twice within it throws.
    /// </summary>
    void ReadModelBackgrounds(XmlElement section)
    {
        speicModelBgDic.Clear();
        foreach (var child in section.Elements())
            foreach (var id in child.GetAttribute("id").Split(';'))
            {
                var background = new ModelUISpeicVo { modeId = ConfigXml.UInt(id) };
                background.fromXml(child);
                speicModelBgDic.Add(background.modeId, background);
            }
    }

    /// <summary>
    /// The key must match the configured text exactly: type 2 and id 15 look for "2_15".
    /// </summary>
    [LuaHidden] public string? getModShowSceneEvent(int type, int id) => modShowSceneEventDict.GetValueOrDefault($"{type}_{id}");
    public ModelLightVo? getModelLightVo(uint lightId) => modelLightDataDict.GetValueOrDefault(lightId);
    public bool getIsNpcUlLoadUseUI(uint npcId) => _npcLoadUseUipathDic.ContainsKey(npcId);

    /// <summary>Asks the scripts until they answer something else than zeros.</summary>
    public Vector3 getMechaUImodelScale()
    {
        // Zeros mean "not known yet". An empty answer leaves them, so the next call asks again;
        // anything else is kept and the scripts aren't asked any more.
        if (mechaUIModelScale == default && new ScriptManager("mechaManager").Text("getUiModelScale") is { Length: > 0 } scale)
            mechaUIModelScale = ConfigXml.Vector(scale, '-');
        return mechaUIModelScale;
    }

    /// <summary>An empty stream means that there are no lights.</summary>
    [LuaHidden]
    public void InitModelLightConfig()
    {
        var bytes = ConfigStreams.Read("stream/binary/modelLightConfig");
        if (bytes.Length == 0) return;
        using var br = new BinaryReader(new MemoryStream(bytes));
        // The stream holds a count and then that many records without separators, so each
        // unserialize must read exactly what serialize wrote. Add throws on an id that is already
        // in the table, which isn't emptied here.
        for (int count = br.ReadInt32(); count > 0; count--)
        {
            var light = new ModelLightVo();
            light.unserialize(br);
            modelLightDataDict.Add(light.lightId, light);
        }
    }

    bool ReadViewerConfig(XmlElement section)
    {
        switch (section.Name)
        {
            case "modelUISpecialBG": ReadModelBackgrounds(section); return true;
            default: return false;
        }
    }

    bool ReadViewerGlobals(XmlElement section)
    {
        switch (section.Name)
        {
            case "speicWeaponUIModel":
                // This table is replaced, not emptied as the others are: whoever holds the old one
                // doesn't see the new entries.
                speicModelWeaponUIDic = [];
                foreach (var child in section.Elements()) speicModelWeaponUIDic.Add(child.UInt("modeId"), child.GetAttribute("uiStr"));
                return true;
            case "modShowSceneEvent":
                modShowSceneEventDict.Clear();
                foreach (var child in section.Elements()) modShowSceneEventDict.Add(child.GetAttribute("key"), child.GetAttribute("event"));
                return true;
            case "npcUIModelUseUipath":
                _npcLoadUseUipathDic.Clear();
                // The ids stand in one attribute, separated by ";", and an id listed twice throws.
                foreach (var npc in section.GetAttribute("npcIds").Split(';')) _npcLoadUseUipathDic.Add(ConfigXml.UInt(npc), true);
                return true;
            default: return false;
        }
    }
}
