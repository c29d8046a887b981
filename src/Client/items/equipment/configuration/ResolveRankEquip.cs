/*
 * Tells what dismantling equipment of a rank, type and set of positions yields, with one
 * ResolveQualityEquip per quality. Both Fields methods serve the document and the stream, so their
 * order is the stream's layout.
 */
namespace Client;

/// <summary>What is left of a piece that is taken apart, by its quality.</summary>
[LuaVisible]
public sealed class ResolveRankEquip : IStreamRecord
{
    const int Equipment = 1;

    public int id;
    public int rank;
    public int equipType;
    /// <summary>Positions, separated by ";".</summary>
    public string posStr = "";
    public readonly Dictionary<int, ResolveQualityEquip> qualityList = [];

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref id, xml => xml.IntOr("id"));
        s.Field(ref rank, xml => xml.IntOr("rank"));
        // An element without equipType counts as Equipment.
        s.Field(ref equipType, xml => xml.IntOr("equipType", Equipment));
        s.Field(ref posStr, "pos");
        s.All(qualityList, (ref entry) =>
        {
            // The pair is immutable, so it is rebuilt from locals. In the document the key comes
            // from the record's lv.
            var (quality, record) = entry;
            s.Field(ref quality);
            s.Record(ref record!);
            entry = new(quality, record);
        }, xml => xml.Children("quality").Records<ResolveQualityEquip>((quality, child) => quality.Fields(new(child)))
            .Select(quality => KeyValuePair.Create(quality.lv, quality)));
    }
}

[LuaVisible]
public sealed class ResolveQualityEquip : IStreamRecord
{
    public int lv;
    public string items = "";
    public string desc = "";

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref lv, xml => xml.IntOr("lv"));
        s.Field(ref items, "items");
        s.Field(ref desc, "desc");
    }
}
