using System.Xml;

namespace Client;

public sealed partial class DataManager
{
    public List<uint> dontShowCollectUINpcIdList = [];
    readonly Dictionary<uint, bool> _npcLoadUseUipathDic = [];
    public Dictionary<int, RoleMonsterVo> roleMonsterDic = [];
    readonly Dictionary<uint, byte> limitShowMonsterDic = [];
    readonly Dictionary<uint, byte> onlyOneShowMonsterIdDic = [];
    public Dictionary<int, TitleInfo.ProgressBarImageVo> progressBarDic = [];
    public uint bogieTruckNpcID;
    public uint bogieTruckNpcMaxHp;
    public int[]? zhengXieFightNpcIds;
    public string[]? zhengXieFightCampNameArr;
    public Dictionary<int, RoleTitleStarVo> roleTitleStarCfgDict = [];

    bool ReadGlobalNpcs(XmlElement section)
    {
        switch (section.Name)
        {
            case "collect":
                foreach (var child in section.Elements())
                    if (child.Name == "dontShowCollectUINpcIds") dontShowCollectUINpcIdList.AddUInts(child.GetAttribute("npcIds"), ';');
                return true;
            case "npcUIModelUseUipath":
                _npcLoadUseUipathDic.Clear();
                foreach (var npc in section.GetAttribute("npcIds").Split(';')) _npcLoadUseUipathDic.Add(ConfigXml.UInt(npc), true);
                return true;
            case "roleSceneMonster": roleMonsterDic.Refill(section, (look, xml) => look.fromXML(xml), look => look.key); return true;
            case "limitShowNpc":
                foreach (var entry in section.InnerText.Split(';'))
                    if (entry.Split(',') is [var npc, var mark, ..]) limitShowMonsterDic.Add(ConfigXml.UInt(npc), ConfigXml.Byte(mark));
                return true;
            case "onlyOneShowNpc": onlyOneShowMonsterIdDic.Add(ConfigXml.UInt(section.InnerText.Split(';')[0]), 1); return true;
            case "npcBloodCfg":
                progressBarDic.Clear();
                foreach (var child in section.Elements())
                    progressBarDic.Add(child.Int("type"), new TitleInfo.ProgressBarImageVo
                    {
                        barResName = child.GetAttribute("barResName"),
                        bgResName = child.GetAttribute("bgResName"),
                        pos = new(child.Float("pos_X"), child.Float("pos_Y")),
                        type = child.Int("imageType"),
                        forceProWidth = child.Int("forceProWidth"),
                    });
                return true;
            case "BogieTrcukHpCfg":
                bogieTruckNpcID = section.UInt("npcID");
                bogieTruckNpcMaxHp = section.UInt("maxHp");
                return true;
            case "ZhengXieFightNpcCfg":
                zhengXieFightNpcIds = StrSplitUtils.strSplitToIntArr(section.GetAttribute("diamondNpcIDs"), ',');
                zhengXieFightCampNameArr = section.GetAttribute("campName").Split(',');
                return true;
            case "marraigeCfg": TaskManager.MARRIAGE_NPCID = section.UInt("npcId"); return true;
            case "RoleTitleStarCfg":
                roleTitleStarCfgDict.Refill(section, (stars, xml) => stars.readFromXml(xml), stars => stars.type);
                return true;
            default: return false;
        }
    }
}
