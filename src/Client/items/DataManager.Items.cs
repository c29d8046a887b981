/*
 * Keeps the configured rules for the bag and the use of items, and answers questions about them.
 * ReadItemConfig and ReadItemGlobals each choose a section by its name, fill the matching fields
 * and return true; false tells the caller that the section is not theirs. The short query methods
 * only look into those fields, so their answers depend on the sections having been read before.
 * Reading a section again replaces its values instead of adding to them.
 */
using System.Xml;

namespace Client;

// The bag, and what items may do.
public sealed partial class DataManager
{
    public static bool IsWarehouseOpen;
    public static bool AutoUseProping;
    Dictionary<int, string>? propTypeDict;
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
    public string? shenDianTeQuaneTK;
    public string? shenDianTeQuanePz;
    public string? shenDianTeQuaneJieYinName;
    public string? shenDianTeQuaneiHeadPath;
    public uint shenDianTeQuaneiItem;
    public uint shenDianTeQuaneiCostItem;
    public string shenDianTeQuaneItemList = "";
    /// <summary>
    /// FunctionExecute clears this for a step that may buy its material, and sets it again when the
    /// repetition stops or its component is destroyed.
    /// </summary>
    public bool needFlyProp = true;

    void initPropCfg(XmlElement section)
    {
        propTypeDict = [];
        // Add throws on a repeated type, so each type may have just one row.
        foreach (var child in section.Children("PropType")) propTypeDict.Add(child.Int("type"), child.GetAttribute("name"));
    }

    public bool findTreasureTest { get; set; }
    public uint getPropDayUseMax(uint dayUseType) => _propDayUseMaxDic.GetValueOrDefault(dayUseType);
    public int getMaxGridNum(uint gridType) => gridMaxNumDict.GetValueOrDefault(gridType);
    /// <summary>
    /// An unknown type gives an empty text, but the dictionary itself is null until the "Prop"
    /// section has been read, and the call then throws.
    /// </summary>
    public string getPropTypeName(int type) => propTypeDict!.GetValueOrDefault(type, "");
    /// <summary>
    /// The position counts from 0, and -1 means the id is not listed: in 5;7;5 the id 5 gives 2.
    /// </summary>
    public int getCheckBagGiftListLastIndex(uint propId) => checkBagGiftList.LastIndexOf(propId);
    public bool canBatchImmediateUse(uint propId) => batchImmediateUseList.Contains(propId);
    public bool isForbidFlyProp(uint propId) => forbidFlyProp.ContainsKey(propId);

    bool ReadItemConfig(XmlElement section)
    {
        switch (section.Name)
        {
            case "Prop": initPropCfg(section); return true;
            default: return false;
        }
    }

    bool ReadItemGlobals(XmlElement section)
    {
        switch (section.Name)
        {
            case "openGridCfg":
                openGridNeedProp = section.UInt("needProp");
                openGridNeedNum = section.Int("needNum");
                openGridNeedMoney = section.UInt("gold");
                return true;
            case "gridMaxNumConfig":
                gridMaxNumDict.Clear();
                // Assigning by index lets a later row of the same type win, unlike the Add calls
                // for the other dictionaries.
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
                // The dictionary serves as a set: isForbidFlyProp looks at the keys alone, and the
                // 1 is a filler. A repeated id throws.
                foreach (var item in section.GetAttribute("itemIds").Split(',')) forbidFlyProp.Add(ConfigXml.UInt(item), 1);
                return true;
            // GetAttribute gives an empty text for a missing attribute, and its split still holds
            // one empty piece.
            case "xunbaoItemInfoList": xunbaoItemInfoList = section.GetAttribute("items").Split(';'); return true;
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
