/*
 * Display tables that are indexed directly with an item's numbers, for instance by PropBaseVo with
 * pos and qualityLv. An entry's place is its meaning, so new ones belong at the end.
 */
namespace Client;

/// <summary>Names of equipment positions, and names and colours of qualities.</summary>
[LuaVisible]
public static class PropDict
{
    public static readonly string[] equipPosName = ["", "武器", "仙戒", "仙墜", "耳環", "仙珠", "仙符", "頭盔", "護肩", "鎧甲", "手套", "護腿", "鞋子"];
    public static readonly string[] specialPosName = ["", "婚戒", "時裝", "聖印", "勛章", "令牌", "聖骨", "守護", "守護"];
    /// <summary>
    /// Must keep its eleven entries, as getQualityColor caps the level at 10 and not at the array's
    /// length.
    /// </summary>
    public static readonly string[] qualityColor =
        ["e0e9e8", "e0e9e8", "47f266", "599ced", "dc43f5", "f5a506", "ff1614", "fe2687", "ff1614", "fe2687", "fe2687"];
    public static readonly string[] qualityName = ["", "粗糙的", "普通的", "精良的", "完美的", "卓越的", "傳說的"];
    public static readonly string[] suitLevelName = ["", "地煞", "天罡", "開天", "玄武"];
}
