/*
 * Keeps the guide settings from the configuration and the set of functions open to the player.
 * ReadGuideConfig and ReadGuideGlobals pick a section by its name, fill the fields and return
 * false for a name that is not theirs. Open functions do not come from these sections: they are
 * added and removed while the game runs, and buttons and FunctionOpenCom ask isFunctionOpen for
 * them.
 */
using System.Xml;

namespace Client;

// Open functions, operations and suggestions.
public sealed partial class DataManager
{
    readonly Dictionary<uint, CommonOptVo> gameOptDict = [];
    public List<QuickLevelUpCfgVo> quickLevelUpCfgList = [];
    public int showQuickLevelUpUIMinLevel;
    public int showQuickLevelUpUIMaxLevel;
    public int changeStrongerOpenLv;
    public int maxChangeShow;
    public Dictionary<string, int> changeConditionStrDic = [];
    public Dictionary<int, changeStrongerVo> changeStrongDic = [];
    public string[]? needShowUpgradeLvs;
    public string[]? SealGuideLevelList;
    public List<uint> showStudyGuideSkillList = [];
    public int AutoFightGuideWaiteTime;
    public int AutoFightGuideLevel;
    readonly HashSet<int> openFunDict = [];

    /// <summary>The first entry of an id stays, but a condition belongs to the last entry that names it.</summary>
    void ReadChangeStronger(XmlElement section)
    {
        changeStrongerOpenLv = section.IntIfPresent("openLv");
        maxChangeShow = section.Int("maxShow");
        changeConditionStrDic.Clear();
        changeStrongDic.Clear();
        foreach (var child in section.Elements())
        {
            var way = new changeStrongerVo(child);
            // If way 3 and later way 5 both name a condition, it leads to 5. If two ways share id
            // 3, the conditions of both lead to 3, and so to the first of them, because TryAdd
            // keeps that one.
            foreach (var condition in way.promptName) changeConditionStrDic[condition] = way.id;
            changeStrongDic.TryAdd(way.id, way);
        }
    }

    /// <summary>
    /// A set keeps an id once, so a single delOpenFunction closes a function however often it was
    /// added.
    /// </summary>
    public void addOpenFunction(int funID) => openFunDict.Add(funID);
    public void delOpenFunction(int funID) => openFunDict.Remove(funID);

    public void addOpenFunctionList(object[] funIDs)
    {
        // The ids come as plain objects and go through their text, so a boxed int, a long and a
        // numeric string all work; a null entry would throw. Functions that are already open stay
        // open.
        foreach (var id in funIDs) openFunDict.Add(ConfigXml.Int(id.ToString()!));
    }

    /// <summary>Function 0 is always open.</summary>
    public bool isFunctionOpen(int funID) => funID == 0 || openFunDict.Contains(funID);
    public CommonOptVo? getGameOpt(uint index) => gameOptDict.GetValueOrDefault(index);
    /// <summary>
    /// The lists keep the split attribute as text, so the level is turned into text before it is
    /// looked up.
    /// </summary>
    public bool isSealGuideLevel(int level) => Holds(SealGuideLevelList, level.ToString());
    public bool isNeedShowUpgrade(int level) => Holds(needShowUpgradeLvs, level.ToString());

    [LuaHidden]
    public bool canShowQuickLevelUpGuide()
    {
        int level = GameMain.getInstance().m_SelfPlayer.level;
        // Both ends belong to the range: with 10 and 20, levels 10 and 20 pass and 21 does not.
        return showQuickLevelUpUIMinLevel <= level && level <= showQuickLevelUpUIMaxLevel;
    }

    bool ReadGuideConfig(XmlElement section)
    {
        switch (section.Name)
        {
            case "GameOpt":
                gameOptDict.Clear();
                // Add throws on a repeated gameOptId, so an id may occur once in the section. The
                // Clear before it lets the section be read a second time.
                foreach (var child in section.Elements()) gameOptDict.Add(child.UInt("gameOptId"), new CommonOptVo(child));
                return true;
            // Nothing of this section is kept here; TopFunctionManager takes the whole element.
            case "GameButton": TopFunctionManager.getInstance().onLoadConfig(section); return true;
            case "QuickLevelUpCfg":
                quickLevelUpCfgList.Clear();
                showQuickLevelUpUIMinLevel = section.Int("showMinLevel");
                showQuickLevelUpUIMaxLevel = section.Int("showMaxLevel");
                quickLevelUpCfgList.AddRange(section.Elements().Records<QuickLevelUpCfgVo>((suggestion, xml) => suggestion.readFromXml(xml)));
                return true;
            case "changeStronger": ReadChangeStronger(section); return true;
            default: return false;
        }
    }

    bool ReadGuideGlobals(XmlElement section)
    {
        switch (section.Name)
        {
            case "needShowUpgradeLv": needShowUpgradeLvs = section.GetAttribute("levels").Split(';'); return true;
            case "SealGuideLevel": SealGuideLevelList = section.GetAttribute("lv").Split(';'); return true;
            case "showStudyGuideSkills":
                showStudyGuideSkillList.Clear();
                // The ids are appended to the list, so without the Clear a second reading would
                // leave the old ones in it.
                showStudyGuideSkillList.AddUInts(section.GetAttribute("skillIds"), ';');
                return true;
            case "autoFightGuideWaite":
                AutoFightGuideWaiteTime = section.Int("time");
                AutoFightGuideLevel = section.Int("level");
                return true;
            default: return false;
        }
    }
}
