using System.Xml;

namespace Client;

public sealed partial class DataManager
{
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
    public int hiddenEquipInhert;

    public EquipComposeTipsVo? getEquipComposeTipsVo(int pos, int quality, int rank, int star, int tipsType) =>
        equipComposeTipsDataDict.GetValueOrDefault(pos + tipsType * 100) is { } tips && tips.check(quality, rank, star, tipsType) ? tips : null;

    bool ReadEquipmentConfig(XmlElement section)
    {
        switch (section.Name)
        {
            case "equipComposeTips":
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
                badgeOpenDay = section.IntOrZero("openDay");
                badgeFunId = section.IntOrZero("funId");
                badgeNeedLv = section.IntOrZero("needLv");
                return true;
            default: return false;
        }
    }
}
