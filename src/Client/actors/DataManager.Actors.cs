/*
 * Reads the settings for bodies, followers and titles from XML sections and answers lookups on
 * them. ReadActorConfig and ReadActorGlobals choose by the section's name, fill the matching
 * fields and return true; false tells the caller that the name is none of theirs. The fields keep
 * their initial values until their section is read, so reading has to come before a lookup that
 * should find something. The section, attribute and separator strings are the format of the
 * configuration and have to change together with it.
 */
using System.Xml;

namespace Client;

// Bodies: clips, models, followers, titles.
public sealed partial class DataManager
{
    // The first five have no collection until their section was read.
    public Dictionary<string, RoleAniCfgVo>? needLoadRoleAniCfgDict;
    public List<FaBaoBubbleVo> faBaoList = [];
    public float mapActorEffectCostTime = 0.5f;
    /// <summary>
    /// Looked up by the player's job; an entry without a type is stored under 0.
    /// </summary>
    public Dictionary<uint, Vector3> PlayEulerAnglesDict = [];
    public Dictionary<uint, PlayBaseModelReplaceAniVo> playBaseModelReplaceAniDic = [];
    public string[]? childrenHorseHideMaps;
    public string[]? fabaoHideMaps;
    public Dictionary<int, RoleMonsterVo> roleMonsterDic = [];
    public Dictionary<int, TitleInfo.ProgressBarImageVo> progressBarDic = [];
    public uint bogieTruckNpcID;
    public uint bogieTruckNpcMaxHp;
    public int[]? zhengXieFightNpcIds;
    public string[]? zhengXieFightCampNameArr;
    public Dictionary<int, RoleTitleStarVo> roleTitleStarCfgDict = [];
    public float playerModleScale = 1;
    public float MoveSpeedTransition = 0.8f;
    public Dictionary<string, PlayShiftBaseModelReplaceAniVo> playShiftModelReplaceAniDic = [];
    public Dictionary<uint, ChildrenFabaoModelVo> childFabaoModelDic = [];
    /// <summary>Beside <see cref="moveBrikTitleList"/>: a player who carries bricks shows the weapon at the place of his title.</summary>
    public List<uint>? moveBrikWeaponList;
    public List<ushort>? moveBrikTitleList;
    public uint invadeBombWeaponId;

    void initAnimationCfg(XmlElement section)
    {
        // Starting anew lets the section be read again, as Add below would throw on the names of
        // the first reading.
        needLoadRoleAniCfgDict = [];
        foreach (var child in section.Elements())
        {
            string name = child.GetAttribute("name");
            // Add throws on a name that comes twice. A missing attribute reads as an empty name,
            // so no more than one child may lack it.
            needLoadRoleAniCfgDict.Add(name, new RoleAniCfgVo { aniName = name, aniClipFileNameStr = child.GetAttribute("clipFileName") });
        }
    }

    void initFabaoBubbleLoadConfig(XmlElement section)
    {
        foreach (var child in section.Children("element"))
        {
            var bubble = new FaBaoBubbleVo { levelRank = new(child.Int("minLv"), child.Int("maxLv")), time = child.Int("time") };
            faBaoList.Add(bubble);
            foreach (var line in child.Children("msg")) bubble.configMsg.Add(line.InnerText);
        }
    }

    /// <summary>The parts are joined by "-", so none can be negative.</summary>
    void InitPlayerAnglesXml(XmlElement section)
    {
        PlayEulerAnglesDict = [];
        foreach (var child in section.Elements())
            PlayEulerAnglesDict.Add(child.GetAttribute("type") is { Length: > 0 } type ? ConfigXml.UInt(type) : 0,
                ConfigXml.VectorWithGaps(child.GetAttribute("localEulerAngles"), '-'));
    }

    /// <summary>
    /// Null for a type without an entry.
    /// </summary>
    public RoleTitleStarVo? getRoleTitleStarVo(int type) => roleTitleStarCfgDict.GetValueOrDefault(type);
    /// <summary>
    /// Comparing with true also covers the null array before the section is read, which gives
    /// false.
    /// </summary>
    [LuaHidden] public bool isZhengXieFightNpc(int npcId) => zhengXieFightNpcIds?.Contains(npcId) == true;
    public bool isChildrenHorseNeedHideMap(string mapid) => Holds(childrenHorseHideMaps, mapid);
    public bool isFabaoNeedHideMap(string mapid) => Holds(fabaoHideMaps, mapid);
    /// <summary>
    /// A job without an entry gets the default Vector3 and not the entry under 0.
    /// </summary>
    public Vector3 getPlayEulerAngles() => PlayEulerAnglesDict.GetValueOrDefault(GameMain.getInstance().m_SelfPlayer.getJob());

    /// <summary>What the pet says at this level.</summary>
    public string getFaBaoBubble(int level)
    {
        // Goes by the order of reading: the first bubble with words for the level wins, and one
        // that matches with an empty text is passed over.
        foreach (var bubble in faBaoList)
            if (bubble.getMessage(level, out string text) && text.Length > 0) return text;
        return "";
    }

    /// <summary>
    /// Both ends of a range belong to it, and the last match wins, where getFaBaoBubble takes the
    /// first. With 1 to 50 at time 5 and 50 to 100 at time 8, level 50 gives 8; a level outside the
    /// ranges gives 0.
    /// </summary>
    public int getFaBaoBubbleSpaceTime(int level) =>
        faBaoList.FindLast(bubble => bubble.levelRank.X <= level && level <= bubble.levelRank.Y)?.time ?? 0;

    bool ReadActorConfig(XmlElement section)
    {
        switch (section.Name)
        {
            case "RoleAniCfg": initAnimationCfg(section); return true;
            case "fabaoBubble": initFabaoBubbleLoadConfig(section); return true;
            case "mapActorEffect": mapActorEffectCostTime = section.Float("costTime"); return true;
            case "playBaseNeedReplaceModel":
                // The first function fills an entry from its XML, the second gives the key it is
                // stored under.
                playBaseModelReplaceAniDic.Refill(section, (clips, xml) => clips.fromXml(xml), clips => clips.id);
                return true;
            default: return false;
        }
    }

    bool ReadActorGlobals(XmlElement section)
    {
        switch (section.Name)
        {
            case "playerModleScale": playerModleScale = section.Float("value"); return true;
            case "moveSpeedTransition": MoveSpeedTransition = section.Float("value"); return true;
            case "playShiftNeedReplaceModel":
                playShiftModelReplaceAniDic.Refill(section, (clips, xml) => clips.fromXml(xml), clips => clips.modelName);
                return true;
            case "childFabaoModel":
                // Whoever holds the former dictionary keeps its entries unchanged.
                childFabaoModelDic = [];
                childFabaoModelDic.Refill(section, (model, xml) => model.fromXml(xml), model => model.modelId);
                return true;
            // For a missing attribute Split gives one empty string and not an empty array.
            case "childrenHorse": childrenHorseHideMaps = section.GetAttribute("hideMapId").Split(';'); return true;
            case "hideFabao": fabaoHideMaps = section.GetAttribute("hideMapId").Split(';'); return true;
            case "roleSceneMonster": roleMonsterDic.Refill(section, (look, xml) => look.fromXML(xml), look => look.key); return true;
            case "npcBloodCfg":
                // Add throws on a known key, so a second reading has to start from nothing.
                progressBarDic.Clear();
                // The key comes from "type", but the entry's own type from "imageType", so the two
                // may differ.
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
            case "RoleTitleStarCfg":
                roleTitleStarCfgDict.Refill(section, (stars, xml) => stars.readFromXml(xml), stars => stars.type);
                return true;
            case "ZhengXieFightNpcCfg":
                // Commas part these lists, where the hidden maps use semicolons and the bricks
                // hyphens.
                zhengXieFightNpcIds = StrSplitUtils.strSplitToIntArr(section.GetAttribute("diamondNpcIDs"), ',');
                zhengXieFightCampNameArr = section.GetAttribute("campName").Split(',');
                return true;
            // The spelling has to match the section's name as it stands in the configuration;
            // under another label the section would fall to default and both values would stay 0.
            case "BogieTrcukHpCfg":
                bogieTruckNpcID = section.UInt("npcID");
                bogieTruckNpcMaxHp = section.UInt("maxHp");
                return true;
            case "moveBrickCfg":
                // Both lists are rebuilt together, since a place in one stands for the same place
                // in the other: weapons "501-502" with titles "31-32" pair 502 with 32. Order and
                // length have to agree.
                moveBrikWeaponList = [];
                moveBrikWeaponList.AddUInts(section.GetAttribute("weaponStr"), '-');
                moveBrikTitleList = [];
                foreach (var title in section.GetAttribute("titileStr").Split('-')) moveBrikTitleList.Add(ConfigXml.UShort(title));
                return true;
            case "bombMan": invadeBombWeaponId = section.UInt("weaponid"); return true;
            case "playerAngles": InitPlayerAnglesXml(section); return true;
            default: return false;
        }
    }
}
