/*
 * Supplies the thresholds of conditions and the dots of each window, reading them from a binary
 * stream when they are first asked for. unSerializeConfig loads only the catalogue, which holds
 * byte offsets into the main stream and the complete dots of top buttons. getLimitValueToShow and
 * getPromptMarkCfg look in memory first, then jump to the offset through At and keep what they
 * read. serializeConfig goes the other way, from XML to both streams, and must write the main one
 * first, because that fills the offsets the catalogue stores.
 */
using System.Xml;

namespace Client;

// The dots lie in one stream; a catalogue tells where, so that only what is used is read.
public sealed partial class GamePromptMarkManager
{
    const string Config = "functionPromptConfig", Catalogue = "functionPrompt_Catalogue";

    readonly Dictionary<string, GamePromptMarkConditionVo> conditionList = [];
    readonly Dictionary<string, List<GamePromptMarkCfgVo>> promptMarkCfgDict = [];
    readonly Dictionary<int, GamePromptMarkCfgVo> topBtnGamePromptDict = [];
    readonly Dictionary<string, long> conditionListCatalogueDict = [];
    readonly Dictionary<string, long> promptMarkCatalogueDict = [];
    BinaryReader? configReader;

    public void onLoadConfig() => unSerializeConfig();

    public void unSerializeConfig()
    {
        using var br = ConfigStreams.Open("stream/binary/" + Catalogue);
        CatalogueFields(new(br));
        // Makes the next At open the main stream anew, so that the offsets just loaded are not
        // applied to a reader opened earlier.
        configReader = null;
    }

    public void serializeConfig(string text)
    {
        onLoadXMLConfig(text);
        ConfigStreams.Write(Config, bw =>
        {
            WriteAll(bw, conditionList, conditionListCatalogueDict, condition => condition.serialize(bw));
            WriteAll(bw, promptMarkCfgDict, promptMarkCatalogueDict, dots => new StreamFields(bw).All(dots));
        });
        ConfigStreams.Write(Catalogue, bw => CatalogueFields(new(bw)));
    }

    /// <summary>
    /// Writes the count, then each name with its record, and notes where each name begins. In a
    /// stream that starts at 0 the count takes 4 bytes, so the first entry has offset 4; if it is
    /// called "RankUp", the name takes 7 bytes with its length and its record begins at 11.
    /// </summary>
    static void WriteAll<T>(BinaryWriter bw, Dictionary<string, T> entries, Dictionary<string, long> offsets, Action<T> write)
    {
        offsets.Clear();
        bw.Write(entries.Count);
        foreach (var (name, entry) in entries)
        {
            offsets[name] = bw.BaseStream.Position;
            bw.Write(name);
            write(entry);
        }
    }

    void CatalogueFields(StreamFields s)
    {
        Offsets(conditionListCatalogueDict);
        Offsets(promptMarkCatalogueDict);
        s.Map(topBtnGamePromptDict, (ref id) => s.Field(ref id));

        // One function serves both directions: for writing, bits carries the offset out; for
        // reading, it is overwritten and copied back. The casts keep the bit pattern.
        void Offsets(Dictionary<string, long> offsets) => s.Map(offsets, (ref name) => s.Field(ref name), (ref offset) =>
        {
            var bits = (ulong)offset;
            s.Field(ref bits);
            offset = (long)bits;
        });
    }

    void onLoadXMLConfig(string text)
    {
        conditionList.Clear();
        promptMarkCfgDict.Clear();
        topBtnGamePromptDict.Clear();
        var root = ConfigXml.Parse(text);
        foreach (var condition in root.Children("condition"))
        {
            var name = condition.GetAttribute("conditionName");
            AddCondition(name, condition);
            // Each child element spreads the condition over numbered names, with its own
            // conditionNum. For "RankUp" with startIndex 1 and endIndex 3 that adds RankUp1,
            // RankUp2 and RankUp3; a start beyond the end adds none. Where a name occurs twice,
            // the first entry stays.
            foreach (var range in condition.Elements())
                for (int i = range.Int("startIndex"), end = range.Int("endIndex"); i <= end; i++) AddCondition(name + i, range);
        }
        foreach (var dot in root.Children("superscript").Records<GamePromptMarkCfgVo>((dot, xml) => dot.ReadXml(xml)))
        {
            if (!promptMarkCfgDict.TryGetValue(dot.uiName, out var dots)) promptMarkCfgDict[dot.uiName] = dots = [];
            dots.Add(dot);
            // Only positive button ids are indexed, and the first dot of a button wins.
            if (dot.getTopBtnID() is > 0 and var button) topBtnGamePromptDict.TryAdd(button, dot);
        }

        void AddCondition(string name, XmlElement xml) =>
            conditionList.TryAdd(name, new() { conditionName = name, conditionNum = xml.Int("conditionNum") });
    }

    /// <summary>
    /// Leaves the shared reader just behind the entry's name, at the start of its record. The
    /// offset must come from a catalogue, and the caller has to read the record before the next
    /// call moves the position.
    /// </summary>
    BinaryReader At(long offset)
    {
        configReader ??= DataManager.getConfigBinaryReader("stream/binary/" + Config);
        configReader.BaseStream.Position = offset;
        configReader.ReadString();
        return configReader;
    }

    /// <summary>The value from which on the condition lights its dots; 0 for a name without configuration.</summary>
    public int getLimitValueToShow(string conditionName)
    {
        if (conditionList.TryGetValue(conditionName, out var known)) return known.conditionNum;
        if (!conditionListCatalogueDict.TryGetValue(conditionName, out var offset)) return 0;
        var condition = new GamePromptMarkConditionVo();
        condition.unSerialize(At(offset));
        conditionList[conditionName] = condition;
        return condition.conditionNum;
    }

    /// <summary>
    /// Gives null for a window without dots. Otherwise it returns the cached list itself, so a
    /// caller who changed it would change what later calls get.
    /// </summary>
    List<GamePromptMarkCfgVo>? getPromptMarkCfg(string markName)
    {
        if (promptMarkCfgDict.TryGetValue(markName, out var known)) return known;
        if (!promptMarkCatalogueDict.TryGetValue(markName, out var offset)) return null;
        var dots = new List<GamePromptMarkCfgVo>();
        new StreamFields(At(offset)).All(dots);
        return promptMarkCfgDict[markName] = dots;
    }

    public GamePromptMarkCfgVo? getGamePromptMarkCfgByBtnID(int btnID) => topBtnGamePromptDict.GetValueOrDefault(btnID);
}
