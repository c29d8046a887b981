/*
 * Keeps the choice packages by id, together with the list of special items, for the whole client
 * through one shared instance. The data comes from the binary stream or from XML text, and both
 * ways end in Adorn, which puts the special values onto the package items. serializeConfig turns
 * the XML into the stream, using the same Fields that reads it, so the order of the two
 * collections agrees.
 */
namespace Client;

/// <summary>Packages out of which the player picks one thing, and the special make of things that lie in them.</summary>
[LuaVisible]
public sealed class MultiPropManager
{
    const string Stream = "SelectItemPackage";
    public const int MAX_GRID_NUM = 9;

    static MultiPropManager? instance;

    [LuaHidden] public readonly Dictionary<uint, MultiPropBagCfgVo> bagDict = [];
    [LuaHidden] public readonly List<SpecItemVo> dropitems = [];

    MultiPropManager() { }

    public static MultiPropManager getInstance() => instance ??= new();

    public void onLoadConfig() => unSerializeConfig();

    public void unSerializeConfig()
    {
        using var br = ConfigStreams.Open("stream/binary/" + Stream);
        Fields(new(br));
        Adorn();
    }

    [LuaHidden]
    public void onLoadXMLConfig(string text)
    {
        // Emptied first, since Add throws on an id that is already there; an id given twice in one
        // text throws too.
        bagDict.Clear();
        dropitems.Clear();
        foreach (var section in ConfigXml.ParseRoot(text, "Config").Elements())
        {
            // Under selectItem each child is a package, whereas a dropitem element is itself the
            // record and so is wrapped in an array.
            if (section.Name == "selectItem")
                foreach (var package in section.Elements().Select(xml => new MultiPropBagCfgVo(xml))) bagDict.Add(package.propId, package);
            else if (section.Name == "dropitem") dropitems.AddRange(new[] { section }.Records<SpecItemVo>((item, xml) => item.fromXml(xml)));
        }
        Adorn();
    }

    [LuaHidden]
    public void serializeConfig(string text)
    {
        onLoadXMLConfig(text);
        ConfigStreams.Write(Stream, bw => Fields(new(bw)));
    }

    void Fields(StreamFields s)
    {
        s.Map(bagDict, (ref id) => s.Field(ref id));
        s.All(dropitems);
    }

    // The stream holds the bare items; what makes them special stands behind them.
    void Adorn()
    {
        // Needs both collections filled, so it runs last in either way of loading.
        foreach (var item in bagDict.Values.SelectMany(package => package.propVec))
        {
            if (getTeshuItem(item.propId) is not { } special) continue;
            item.addLevel = special.addlevel;
            item.equipAppraisalList = special.vecObjRankPropVo;
            item.propPos = new() { gridType = (uint)GridType.GRIDTYPE_COMMON };
        }
    }

    public MultiPropBagCfgVo? getMultiPropBagCfgVo(uint propId) => bagDict.GetValueOrDefault(propId);
    /// <summary>
    /// The first entry with this id and used equal to 1 counts; entries with another used value are
    /// passed over.
    /// </summary>
    public SpecItemVo? getTeshuItem(uint propid) => dropitems.Find(item => item.matid == propid && item.used == 1);
}
