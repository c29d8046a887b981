using System.Xml;

namespace Client;

/// <summary>One skill that a guild teaches, as scripts read it from their documents.</summary>
[LuaVisible]
public sealed class GuildSkillCfgVo
{
    public uint skillId, skillIcon;
    /// <summary>What the player has reached.</summary>
    public ushort level;
    public int openLevel, maxLevel, expRate;
    public string skillName = "", skillDesc = "", attrName = "";
    /// <summary>What the first and what each further level gives; parts of one where it is a percentage.</summary>
    public float baseValue, addValue;
    public bool isPercent;
    public long attrValue;

    public bool IsMaxLevel => level >= maxLevel;

    public void readFromXml(XmlElement xml)
    {
        skillId = xml.UInt("id");
        skillIcon = xml.UIntOrZero("skillIcon");
        openLevel = xml.Int("openlev");
        expRate = xml.Int("rate");
        (skillName, skillDesc, attrName) = (xml.GetAttribute("name"), xml.GetAttribute("desc"), xml.GetAttribute("attrName"));
        (baseValue, addValue) = (xml.FloatOr("baseValue"), xml.FloatOr("addValue"));
        isPercent = xml.Int("isPercent") == 1;
        if (isPercent) (baseValue, addValue) = (baseValue / 100, addValue / 100);
        maxLevel = xml.IntOr("maxLevel");
    }

    public float getSkillAdd(ushort skillLevel) => addValue * skillLevel;

    public int getSkillUpLevelContribute(int skillLevel) => expRate * ((2 * skillLevel + 150) * skillLevel + 450);

    public void Clear() => (level, attrValue) = (0, 0);
}

/// <summary>A guild's gift bag for some of its weeks.</summary>
[LuaVisible]
public sealed class GuildWeekbagCfg
{
    public int minWeek, maxWeek, bagPrice, originalPrice;
    public List<PropVo> propList = [];

    public void readXml(XmlElement xml)
    {
        var weeks = xml.GetAttribute("limitweek").Split('-');
        minWeek = int.Parse(weeks[0]);
        maxWeek = weeks.Length > 1 ? int.Parse(weeks[1]) : minWeek;
        bagPrice = xml.GetAttribute("cost").Split('-') is [_, var price, ..] ? int.Parse(price) : 0;
        originalPrice = xml.Int("originalPrice");
        foreach (var item in xml.Need("bag").Elements())
        {
            var gift = new PropVo { propId = item.UInt("id") };
            gift.setNum(item.UInt("num"));
            propList.Add(gift);
        }
    }
}
