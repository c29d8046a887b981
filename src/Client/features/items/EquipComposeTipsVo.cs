/*
 * Decides whether a composing tip applies to a piece of equipment and carries the tip's text and
 * parameters. The data comes from XML through readFromXml or from a binary stream, where serialize
 * and unSerialize must keep the same order. Afterwards check compares a candidate with the loaded
 * conditions.
 */
using System.Xml;

namespace Client;

/// <summary>A tip for composing equipment of one position.</summary>
[LuaVisible]
public sealed class EquipComposeTipsVo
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
    /// Position 7 with type 2 gives 207. Keys stay distinct while pos is between 0 and 99; position
    /// 107 with type 1 would give 207 too.
    /// </summary>
    public int getOnlyIndex() => pos + tipsType * 100;

    [LuaHidden]
    public bool check(int quality, int rank, int star, int type)
    {
        // The type must match first. Then one fitting condition is enough, but within it quality,
        // rank and star must all fit. A tip without conditions gives false.
        if (type != tipsType) return false;
        foreach (var condition in showConditionList)
            if (Within(condition.needQualityArr, quality) && Within(condition.needRankArr, rank) && Within(condition.needStarArr, star)) return true;
        return false;

        // Needs at least two numbers: a null or shorter array throws. With [3, 5] the values 3, 4
        // and 5 pass and 6 does not.
        static bool Within(int[]? range, int value) => range![0] <= value && value <= range[1];
    }

    [LuaHidden]
    public void readFromXml(XmlElement xml)
    {
        pos = xml.Int("pos");
        param1 = xml.Int("param1");
        param2 = xml.Int("param2");
        tipsType = xml.IntIfPresent("tipsType");
        // Turns a backslash followed by n, as typed in the XML, into a real line break.
        tipsStr = xml.InnerText.Replace("\\n", "\n");
        showConditionList.Clear();
        foreach (var condition in xml.Children("showCondition"))
            showConditionList.Add(new ShowConditionVo
            {
                needQualityArr = StrSplitUtils.strSplitToIntArr(condition.GetAttribute("needQuality"), '-'),
                needStarArr = StrSplitUtils.strSplitToIntArr(condition.GetAttribute("needStar"), '-'),
                needRankArr = StrSplitUtils.strSplitToIntArr(condition.GetAttribute("needRank"), '-'),
            });
    }

    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        bw.Write(pos);
        bw.Write(param1);
        bw.Write(param2);
        bw.Write(tipsType);
        bw.Write(showConditionList.Count);
        foreach (var condition in showConditionList)
        {
            // Star comes before rank here, while check takes rank before star.
            DataSerializeUtils.serialize(condition.needQualityArr, bw);
            DataSerializeUtils.serialize(condition.needStarArr, bw);
            DataSerializeUtils.serialize(condition.needRankArr, bw);
        }
        bw.Write(tipsStr);
    }

    [LuaHidden]
    public void unSerialize(BinaryReader br)
    {
        pos = br.ReadInt32();
        param1 = br.ReadInt32();
        param2 = br.ReadInt32();
        tipsType = br.ReadInt32();
        showConditionList.Clear();
        for (int count = br.ReadInt32(); count > 0; count--)
        {
            // ShowConditionVo is a struct and Add stores a copy, so all three arrays are read
            // before it is added.
            var condition = new ShowConditionVo();
            DataSerializeUtils.unSerialize(br, out condition.needQualityArr);
            DataSerializeUtils.unSerialize(br, out condition.needStarArr);
            DataSerializeUtils.unSerialize(br, out condition.needRankArr);
            showConditionList.Add(condition);
        }
        tipsStr = br.ReadString();
    }
}
