/*
 * Keeps equipment settings from the configuration and converts between equipment values, item ids
 * and text descriptions. ReadEquipmentConfig and ReadEquipmentGlobals each take one section by its
 * name and return false for a name they do not know, so the caller can tell whether it was used.
 * Until the tips are read, getEquipComposeTipsVo finds nothing. buildEquipObject works without a
 * real item: it builds a PropVo from text and leaves recommended attributes to EquipDataManager.
 */
using System.Xml;

namespace Client;

public sealed partial class DataManager
{
    [LuaHidden] public const int DefEquipGuardWeaponType = 0;
    [LuaHidden] public const int ExpEquipGuardWeaponType = 1;
    const int EpicAttributes = 9;

    public Dictionary<int, EquipComposeTipsVo> equipComposeTipsDataDict = [];
    public ronglianEffStruct ronglianInfo;
    /// <summary>Colours by attribute type; the last one stands for all further types.</summary>
    public string[]? RandomPropColor;
    public string EquipGuardExDes = "";
    public string EquipXinWuDes = "";
    public int EquipGuardExNeedVip;
    public int badgeOpenDay;
    public int badgeFunId;
    public int badgeNeedLv;
    /// <summary>A hidden weapon that is put on takes over what the worn one has become. For the scripts that wear it.</summary>
    public bool hiddenEquipInhert;

    /// <summary>
    /// The key follows EquipComposeTipsVo.getOnlyIndex: position 5 with tips type 2 looks under
    /// 205. A tip that is found but whose conditions do not fit gives null as well.
    /// </summary>
    public EquipComposeTipsVo? getEquipComposeTipsVo(int pos, int quality, int rank, int star, int tipsType) =>
        equipComposeTipsDataDict.GetValueOrDefault(pos + tipsType * 100) is { } tips && tips.check(quality, rank, star, tipsType) ? tips : null;

    /// <summary>The item id of a piece of equipment. Weapons carry their job, armour one of two groups of jobs.</summary>
    public static uint GetBuildEquipID(int equipType, int job, int pos, int rank, int quality)
    {
        int jobPart = 0;
        if (equipType == 1)
        {
            // Job 0 stands for the job of the player's own character.
            if (job == 0) job = GameMain.getInstance().m_SelfPlayer.getJob();
            // Jobs 1 and 3 share one armour group, 2 and 4 the other; a further job adds nothing,
            // nor do positions outside 1 and 7 to 12.
            if (pos is >= 7 and <= 12) jobPart = job switch { 1 or 3 => 100000, 2 or 4 => 200000, _ => 0 };
            else if (pos == 1) jobPart = job * 100000;
        }
        // Type 1, job 2, position 7, rank 3 and quality 9 give 1000000 + 7000 + 30 + 9 + 200000 =
        // 1207039. Quality 10 is written as 0, giving 1207030, because a 10 would run into the
        // digit of the rank.
        return (uint)unchecked(equipType * 1000000 + pos * 1000 + rank * 10 + (quality == 10 ? 0 : quality) + jobPart);
    }

    /// <summary>From "type:position:job:quality:rank:recommended star:star:attributes:suit level:tg level"; the end may be missing.</summary>
    public static PropVo? buildEquipObject(string buildStr)
    {
        var parts = StrSplitUtils.strSplByStr(buildStr, ':');
        if (parts == null || parts.Length < 5) return null;
        // A field beyond the end counts as 0, so "1:7:2:9:3" is a piece of position 7, job 2,
        // quality 9 and rank 3 without stars.
        int Number(int index) => index < parts.Length ? ConfigXml.Int(parts[index]) : 0;
        int type = Number(0), pos = Number(1), quality = Number(3), recommended = Number(5);
        var epic = new EpicPropVo { isClientRecommend = recommended > 0 };
        var item = new DynamicPropVo { epicProp = epic };
        // The order differs from the text: here rank comes before quality.
        item.setDynamicPropVo(type, Number(2), pos, Number(4), quality);
        // A recommended star takes precedence; the star and attributes written in the text are
        // then not read.
        if (recommended > 0)
        {
            epic.jiPinStar = recommended;
            epic.propertyList = EquipDataManager.getInstance().getRecommendJPProperty(type, pos, quality, recommended);
        }
        else if (parts.Length > 7 && Number(6) > 0)
        {
            epic.jiPinStar = Number(6);
            var attributes = parts[7].Split(';');
            // Adds nine entries whatever the text holds: two attributes are followed by seven
            // empty ones, and a tenth is left out.
            for (int i = 0; i < EpicAttributes; i++) epic.propertyList.Add(i < attributes.Length ? EpicAttribute(attributes[i]) : new ObjRandomPropVo());
        }
        // Both levels are set only when the text reaches that far; a shorter one leaves the item's
        // own defaults.
        if (parts.Length > 8) item.suitLevel = Number(8);
        if (parts.Length > 9) item.tgLevel = (short)Number(9);
        return item;
    }

    /// <summary>The sum of the levels of all gems in the worn equipment.</summary>
    public int getEquipGemLevel()
    {
        int sum = 0;
        // A missing item list or gem list counts as empty, so without gems the sum is 0.
        foreach (var item in PropManager.getInstance().getPropListValueByGridType((uint)GridType.GRIDTYPE_EQUIP) ?? [])
            foreach (var gem in item.equipGemVo?.gemList ?? []) sum += gem.level;
        return sum;
    }

    /// <summary>
    /// Reads "type-value" or "type-value-extra": "2-15-300" gives pType 2, pValue 15 and extrValue
    /// 300. Type and value must both be there. A missing extra becomes 0, which makes
    /// getJPPropertyValue look the worth up in its table.
    /// </summary>
    static ObjRandomPropVo EpicAttribute(string text)
    {
        var parts = text.Split('-');
        return new ObjRandomPropVo
        {
            pType = ConfigXml.Int(parts[0]),
            pValue = ConfigXml.UInt(parts[1]),
            extrValue = parts.Length > 2 ? ConfigXml.UInt(parts[2]) : 0,
        };
    }

    public void equipResolveCmd(uint param) => new equipResolveUserCmd { thisId = param }.SendCmd();

    bool ReadEquipmentConfig(XmlElement section)
    {
        switch (section.Name)
        {
            case "equipComposeTips":
                // These keys must match those that getEquipComposeTipsVo computes, or no tip is
                // found.
                equipComposeTipsDataDict.Refill(section, (tips, xml) => tips.readFromXml(xml), tips => tips.getOnlyIndex());
                return true;
            default: return false;
        }
    }

    bool ReadEquipmentGlobals(XmlElement section)
    {
        switch (section.Name)
        {
            case "RandomPropColor": RandomPropColor = section.InnerText.Split(','); return true;
            case "EquipGuardEx":
                EquipGuardExNeedVip = section.IntOrZero("openNeedVip");
                EquipGuardExDes = section.InnerText;
                return true;
            case "EquipXinWu": EquipXinWuDes = section.InnerText; return true;
            case "ronglianEff":
                ronglianInfo.rotZ = section.Float("rotZ");
                ronglianInfo.offsetX = section.Float("offsetX");
                ronglianInfo.offsetY = section.Float("offsetY");
                ronglianInfo.moveTime = section.Float("moveTime");
                ronglianInfo.rotTime = section.Float("rotTime");
                ronglianInfo.moveWaitTime = section.Float("moveWaitTime");
                ronglianInfo.rotWaitTime = section.Float("rotWaitTime");
                ronglianInfo.moveBackTime = section.Float("moveBackTime");
                ronglianInfo.rotBackTime = section.Float("rotBackTime");
                return true;
            case "badgeCondition":
                // An absent attribute sets its condition to 0 instead of keeping the earlier
                // value.
                badgeOpenDay = section.IntOrZero("openDay");
                badgeFunId = section.IntOrZero("funId");
                badgeNeedLv = section.IntOrZero("needLv");
                return true;
            default: return false;
        }
    }
}
