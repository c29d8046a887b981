using System.Xml;

namespace Client;

public sealed partial class DataManager
{
    public string[]? changeMapHidePop;
    public string[]? needShowUpgradeLvs;
    public string[]? SealGuideLevelList;
    public List<uint> showStudyGuideSkillList = [];
    public int AutoFightGuideWaiteTime;
    public int AutoFightGuideLevel;
    readonly Dictionary<string, string> modShowSceneEventDict = [];
    public List<int> needClearSpriteAssetIDs = [];

    bool ReadGlobalInterface(XmlElement section)
    {
        switch (section.Name)
        {
            case "changeMapHidePop": changeMapHidePop = section.GetAttribute("popName").Split(';'); return true;
            case "needShowUpgradeLv": needShowUpgradeLvs = section.GetAttribute("levels").Split(';'); return true;
            case "SealGuideLevel": SealGuideLevelList = section.GetAttribute("lv").Split(';'); return true;
            case "showStudyGuideSkills":
                showStudyGuideSkillList.Clear();
                showStudyGuideSkillList.AddUInts(section.GetAttribute("skillIds"), ';');
                return true;
            case "autoFightGuideWaite":
                AutoFightGuideWaiteTime = section.Int("time");
                AutoFightGuideLevel = section.Int("level");
                return true;
            case "modShowSceneEvent":
                modShowSceneEventDict.Clear();
                foreach (var child in section.Elements()) modShowSceneEventDict.Add(child.GetAttribute("key"), child.GetAttribute("event"));
                return true;
            case "baojidian": baoJiDianTaskMaxNum = section.IntOrZero("taskMaxNum"); return true;
            case "state": MaxStateNum = section.IntOrZero("MaxStateNum"); return true;
            case "ChatNeedClearSAIDs": needClearSpriteAssetIDs = GameConfigUtils.getSuccessRate(section.InnerText, ','); return true;
            default: return false;
        }
    }
}
