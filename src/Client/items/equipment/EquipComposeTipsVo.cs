/*
 * Holds one tip with the ranges of quality, rank and star for which it is shown. Fields lists the
 * stored values once, for XML through readFromXml and for streamed records alike, so the order of
 * its calls matters. DataManager files each tip under getOnlyIndex and asks check before it hands
 * one out.
 */
using System.Xml;

namespace Client;

/// <summary>A tip for composing equipment of one position.</summary>
[LuaVisible]
public sealed class EquipComposeTipsVo : IStreamRecord
{
    /// <summary>Ranges with both ends included.</summary>
    public struct ShowConditionVo
    {
        public int[]? needQualityArr;
        public int[]? needStarArr;
        public int[]? needRankArr;
    }

    public int pos;
    [LuaHidden] public readonly List<ShowConditionVo> showConditionList = [];
    public string tipsStr = "";
    public int param1;
    public int param2;
    public int tipsType;

    /// <summary>
    /// Distinct only for positions below 100: position 5 of type 2 gives 205, and so would position
    /// 105 of type 1.
    /// </summary>
    public int getOnlyIndex() => pos + tipsType * 100;

    [LuaHidden]
    public bool check(int quality, int rank, int star, int type)
    {
        if (type != tipsType) return false;
        // One fitting condition is enough, but all three of its ranges must fit. A tip without
        // conditions is never shown.
        foreach (var condition in showConditionList)
            if (Within(condition.needQualityArr, quality) && Within(condition.needRankArr, rank) && Within(condition.needStarArr, star)) return true;
        return false;

        // A range of 7 to 9 takes 7 and 9 but not 10; the array must exist and hold two numbers.
        static bool Within(int[]? range, int value) => range![0] <= value && value <= range[1];
    }

    [LuaHidden]
    public void readFromXml(XmlElement xml) => Fields(new(xml));

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref pos, "pos");
        s.Field(ref param1, "param1");
        s.Field(ref param2, "param2");
        s.Field(ref tipsType, xml => xml.IntIfPresent("tipsType"));
        s.All(showConditionList, (ref condition) =>
        {
            s.Nullable(ref condition.needQualityArr);
            s.Nullable(ref condition.needStarArr);
            s.Nullable(ref condition.needRankArr);
        }, xml => xml.Children("showCondition").Select(condition => new ShowConditionVo
        {
            needQualityArr = StrSplitUtils.strSplitToIntArr(condition.GetAttribute("needQuality"), '-'),
            needStarArr = StrSplitUtils.strSplitToIntArr(condition.GetAttribute("needStar"), '-'),
            needRankArr = StrSplitUtils.strSplitToIntArr(condition.GetAttribute("needRank"), '-'),
        }));
        // A backslash followed by n in the text becomes a real line break.
        s.Field(ref tipsStr, xml => xml.InnerText.Replace("\\n", "\n"));
    }
}
