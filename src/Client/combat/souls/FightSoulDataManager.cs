/*
 * Holds the fight souls by id and three sets of numbers that tell what to hide. The data comes
 * either from the binary stream or from XML; serializeGameConfig reads the XML and writes the
 * stream from the result. The lookups only read these fields, so no soul is found before one of
 * the two has been loaded.
 */
using System.Xml;

namespace Client;

/// <summary>The fight souls, and what an avatar hides while it shows one.</summary>
public sealed class FightSoulDataManager
{
    static FightSoulDataManager? _instance;

    readonly Dictionary<uint, FightSoulVo> fightSoulCfgDict = [];
    // A set holds the numbers 0 to 31; higher ones count round.
    BitStateUtil hideTitleElement, hidePlayerParts, hideFollowObjType;

    public static FightSoulDataManager getInstance() => _instance ??= new FightSoulDataManager();

    public void onLoadConfig()
    {
        using var br = ConfigStreams.Open("stream/binary/fightSoulCfg");
        Fields(new(br));
    }

    public void serializeGameConfig(string xmlText)
    {
        loadXml(xmlText);
        ConfigStreams.Write("fightSoulCfg", bw => Fields(new(bw)));
    }

    /// <summary>
    /// One walk serves both reading and writing, so the order here is the stream's layout; after a
    /// change of order the stream has to be written anew.
    /// </summary>
    void Fields(StreamFields s)
    {
        s.Field(ref hideTitleElement._state);
        s.Field(ref hidePlayerParts._state);
        s.Field(ref hideFollowObjType._state);
        s.Keyed(fightSoulCfgDict, soul => soul.id);
    }

    public void loadXml(string xmlText)
    {
        var root = ConfigXml.Parse(xmlText);
        hideTitleElement = Set(root["HideTitleElement"]);
        hidePlayerParts = Set(root["HidePlayerParts"]);
        hideFollowObjType = Set(root["HideFollowObj"]);
        // Emptied first, because Add throws on an id that is already there; two souls with the
        // same id in the XML throw as well.
        fightSoulCfgDict.Clear();
        foreach (XmlElement child in root.GetElementsByTagName("fightSoul"))
        {
            var soul = new FightSoulVo();
            soul.loadXml(child);
            fightSoulCfgDict.Add(soul.id, soul);
        }
    }

    /// <summary>
    /// "1, 3,,7" sets 1, 3 and 7, as spaces and empty entries are dropped; a missing element gives
    /// the empty set.
    /// </summary>
    static BitStateUtil Set(XmlElement? numbers)
    {
        BitStateUtil set = default;
        foreach (string number in numbers?.InnerText.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries) ?? [])
            set.addState(ConfigXml.Int(number));
        return set;
    }

    public FightSoulVo? getFightSoulVo(uint id) => fightSoulCfgDict.GetValueOrDefault(id);
    /// <summary>What the soul makes of an effect of its owner's skills.</summary>
    public FightSoulReplaceMagicVo? getReplaceMagicVo(uint fightSoulId, int magicId) => getFightSoulVo(fightSoulId)?.getReplaceMagicVo(magicId);
    public bool needHideTitleElement(int element) => hideTitleElement.isBitUse(element);
    public bool needHidePlayerParts(int part) => hidePlayerParts.isBitUse(part);
    public bool needHideFollowObj(int followType) => hideFollowObjType.isBitUse(followType);
}
