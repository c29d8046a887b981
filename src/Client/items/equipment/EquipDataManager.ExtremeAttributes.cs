/*
 * Works out what extreme attributes are worth and which ones a described piece shows. Both tasks
 * find their table under the key from getJPKey, and give 0 or an empty list where it is missing.
 */
namespace Client;

public sealed partial class EquipDataManager
{
    const int RankClass = 2, Recommended = 3;

    static string getJPKey(int type, int props) => $"{type}_{props}";

    JPProperty? ExtremeAttributes(int type, int props) => jpPropertyDict.GetValueOrDefault(getJPKey(type, props));

    /// <summary>What an extreme attribute of a piece is worth: it grows with quality or rank.</summary>
    public int getJPPropertyValue(int jpType, ObjRandomPropVo jpVo, PropVo propVo)
    {
        // A worth carried by the attribute itself goes before the table.
        if (jpVo.extrValue != 0) return (int)jpVo.extrValue;
        if (ExtremeAttributes(jpType, jpVo.pType) is not { } table || GameTblManager.getInstance().getPropBaseVo(propVo.propId) is not { } row) return 0;
        // For types 1, 8 and 11, class 2 counts quality above 4, so 9 gives step 5 and 3 gives 0;
        // higher classes use rank less one. Other types use quality less one.
        int step = jpType is not (1 or 8 or 11) ? row.qualityLv - 1 : jpVo.pType switch
        {
            RankClass => Math.Max(0, row.qualityLv - 4),
            > RankClass => row.rankLv - 1,
            _ => 0,
        };
        return table.getPropertyValue(row.pos, step, jpVo.pType, (int)jpVo.pValue);
    }

    /// <summary>The attributes to show for a piece that the client only describes.</summary>
    public List<ObjRandomPropVo> getRecommendJPProperty(int jpType, int pos, int quality, int star)
    {
        if (ExtremeAttributes(jpType, RankClass) is not { } table) return [];
        var attributes = table.getPosPropertyType(pos).Select(type => new ObjRandomPropVo { pType = RankClass, pValue = (uint)type }).ToList();
        var extra = new ObjRandomPropVo();
        // Added before the check, so the list ends with this entry even when it stays empty.
        attributes.Add(extra);
        if (!needAddExtraJpProperty(jpType, quality)) return attributes;
        int props = quality switch { 9 => 4, 10 => 5, _ => Recommended };
        if (ExtremeAttributes(jpType, props) is { } further) (extra.pType, extra.pValue) = (props, (uint)further.getPosPropertyType(pos)[0]);
        return attributes;
    }

    /// <summary>
    /// Type 1 with quality 7 or 9 passes here, while quality 8 is left to the rules.
    /// </summary>
    [LuaHidden]
    public bool needAddExtraJpProperty(int jpType, int quality) => jpType switch
    {
        2 or 3 or 4 or 5 when quality > 7 => true,
        1 or 6 when quality >= 7 && quality != 8 => true,
        _ => rules.Is("needAddExtraJpPropertyToHost", jpType, quality),
    };
}
