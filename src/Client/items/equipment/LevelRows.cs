/*
 * Describes level rows for runes and rank steps. Read copies the named columns into the fields,
 * and derived values are worked out later: a rune's number by quality on each call, a rank's
 * attributes once on first access.
 */
namespace Client;

/// <summary>Values of a rune at one level.</summary>
[LuaVisible]
public sealed class RuneProetyVo : TableRow
{
    const int LowestQuality = 2;

    public int type;
    public int lv;
    public int[] numList = new int[5];

    protected override void Read(RowFields row)
    {
        type = row.Int(nameof(type));
        lv = row.Int(nameof(lv));
        // Fills the existing array, which has five places, one for each quality from 2 to 6.
        row.Ints(nameof(numList), numList);
    }

    /// <summary>Wraps in 32 bits, as the keys of the catalogue do.</summary>
    public static long getKey(int type, int lv) => unchecked(type * 10_000_000 + lv);

    public int getCurNumByQuality(int quality)
    {
        // Quality 4 becomes index 2; quality 1 gives -1 and quality 7 gives 5, and both are
        // answered with 0.
        int index = quality - LowestQuality;
        return index >= 0 && index < numList.Length ? numList[index] : 0;
    }
}

/// <summary>One rank-level step.</summary>
[LuaVisible]
public sealed class RankLevelVo : TableRow
{
    public int type;
    public int lv;
    public int blessLimit;
    public int skillNum;
    public string attrKey = "";
    GameBasePropertyVo? _attr;

    /// <summary>
    /// Needs attrKey from Read; a null answer is looked up again on the next access.
    /// </summary>
    public GameBasePropertyVo? attributeVo => _attr ??= DataManager.getInstance().GetGamePropertyVo(attrKey);

    protected override void Read(RowFields row)
    {
        type = row.Int(nameof(type));
        lv = row.Int(nameof(lv));
        blessLimit = row.Int(nameof(blessLimit));
        skillNum = row.Int(nameof(skillNum));
        attrKey = row.Text(nameof(attrKey));
    }

    public void fromXML(System.Xml.XmlElement xml) { }
}
