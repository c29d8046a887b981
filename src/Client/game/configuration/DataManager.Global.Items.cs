using System.Xml;

namespace Client;

public sealed partial class DataManager
{
    public uint openGridNeedProp;
    public int openGridNeedNum;
    public uint openGridNeedMoney;
    public Dictionary<uint, int> gridMaxNumDict = [];
    public List<uint> checkBagGiftList = [];
    readonly Dictionary<uint, uint> _propDayUseMaxDic = [];
    readonly List<uint> batchImmediateUseList = [];
    public Dictionary<uint, byte> forbidFlyProp = [];
    /// <summary>Each piece is a "-" separated record that begins with an item id.</summary>
    public string[]? xunbaoItemInfoList;
    /// <summary>Colours by attribute type; the last one stands for all further types.</summary>
    public string[]? RandomPropColor;
    public string EquipGuardExDes = "";
    public string EquipXinWuDes = "";
    public int costJumpValue;
    public int maxJumpValue;
    public string? shenDianTeQuaneTK;
    public string? shenDianTeQuanePz;
    public string? shenDianTeQuaneJieYinName;
    public string? shenDianTeQuaneiHeadPath;
    public uint shenDianTeQuaneiItem;
    public uint shenDianTeQuaneiCostItem;
    public string shenDianTeQuaneItemList = "";

    bool ReadGlobalItems(XmlElement section)
    {
        switch (section.Name)
        {
            case "mapDropEffectItem": AddMapDrops(section); return true;
            case "openGridCfg":
                openGridNeedProp = section.UInt("needProp");
                openGridNeedNum = section.Int("needNum");
                openGridNeedMoney = section.UInt("gold");
                return true;
            case "gridMaxNumConfig":
                gridMaxNumDict.Clear();
                foreach (var child in section.Elements()) gridMaxNumDict[child.UIntOrZero("type")] = child.IntOrZero("maxNum");
                return true;
            case "checkBagGift":
                checkBagGiftList.Clear();
                checkBagGiftList.AddUInts(section.GetAttribute("id"), ';');
                return true;
            case "propDayUseLimit":
                _propDayUseMaxDic.Clear();
                foreach (var child in section.Elements()) _propDayUseMaxDic.Add(child.UInt("key"), child.UInt("maxNum"));
                return true;
            case "batchImmediateUseCfg":
                batchImmediateUseList.Clear();
                batchImmediateUseList.AddUInts(section.GetAttribute("propId"), ';');
                return true;
            case "forbidPropFly":
                forbidFlyProp.Clear();
                foreach (var item in section.GetAttribute("itemIds").Split(',')) forbidFlyProp.Add(ConfigXml.UInt(item), 1);
                return true;
            case "xunbaoItemInfoList": xunbaoItemInfoList = section.GetAttribute("items").Split(';'); return true;
            case "RandomPropColor": RandomPropColor = section.InnerText.Split(','); return true;
            case "RenameCfg": renameCfg.readFromXml(section); return true;
            case "GuildRenameCfg": guildRenameCfg.readFromXml(section); return true;
            case "EquipGuardEx":
                EquipGuardExNeedVip = section.IntOrZero("openNeedVip");
                EquipGuardExDes = section.InnerText;
                return true;
            case "EquipXinWu": EquipXinWuDes = section.InnerText; return true;
            case "badgeCondition":
                badgeOpenDay = section.IntOrZero("openDay");
                badgeFunId = section.IntOrZero("funId");
                badgeNeedLv = section.IntOrZero("needLv");
                return true;
            case "jumpValue":
                costJumpValue = section.Int("costXingliValue");
                maxJumpValue = section.Int("maxXingliValue");
                return true;
            case "shenDianTeQuan":
                shenDianTeQuaneTK = section.GetAttribute("talkwuHao");
                shenDianTeQuanePz = section.GetAttribute("pzHao");
                shenDianTeQuaneJieYinName = section.GetAttribute("JieYinName");
                shenDianTeQuaneiHeadPath = section.GetAttribute("headPath");
                shenDianTeQuaneiItem = section.UInt("item");
                shenDianTeQuaneiCostItem = section.UInt("itemCost");
                shenDianTeQuaneItemList = section.GetAttribute("itemShow");
                return true;
            default: return false;
        }
    }
}
