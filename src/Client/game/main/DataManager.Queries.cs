/*
 * Answers questions from loaded tables: lookups by key, membership in lists, and searches for the
 * range or rank that fits a value. The pet skills and the mecha scale are fetched on first use and
 * kept in fields. Tables read with a null-forgiving mark have to be loaded before they are asked,
 * while the string arrays behind Holds may be null. Questions about the player's own level or job
 * need GameMain's m_SelfPlayer.
 */
namespace Client;

/// <summary>Questions about the configuration. A key that is missing gives the neutral value.</summary>
public sealed partial class DataManager
{
    const int PayButtonTrigger = 14;

    /// <summary>
    /// Null until GetPetsSkillCfgDic has run; setting it back to null makes the next call collect
    /// again.
    /// </summary>
    public List<SkillCfgVo>? petsCfgDataDict;
    Vector3 mechaUIModelScale;

    public string getIosCfgParam(string makey) => iosCfgParams.GetValueOrDefault(makey, "");
    public NetExpandDataConfig? getNetExpandDataConfig(ENetExpandDataType type) => netExpandDataConfigDict.GetValueOrDefault(type);
    public uint getPropDayUseMax(uint dayUseType) => _propDayUseMaxDic.GetValueOrDefault(dayUseType);
    public int getMaxGridNum(uint gridType) => gridMaxNumDict.GetValueOrDefault(gridType);
    public CommonOptVo? getGameOpt(uint index) => gameOptDict.GetValueOrDefault(index);
    public JobConfigVo? getJobConfig(int job) => jobConfigDict.GetValueOrDefault(job);
    public int getJobCount() => jobConfigDict.Count;
    /// <summary>
    /// Type and id form one text key: 3 and 25 look up 3_25.
    /// </summary>
    [LuaHidden] public string? getModShowSceneEvent(int type, int id) => modShowSceneEventDict.GetValueOrDefault($"{type}_{id}");
    public List<LoadIng>? getLoadIngList(LoadIngImagType type) => loadingDic.GetValueOrDefault(type);
    public BloodEffCfg? getBloodEffCfgByType(int type) => bloodEffCfgDict!.GetValueOrDefault(type);
    public StateCfgVo? GetStateCfgVo(int state) => stateCfgDict.GetValueOrDefault(state);
    public ModelLightVo? getModelLightVo(uint lightId) => modelLightDataDict.GetValueOrDefault(lightId);
    public RoleTitleStarVo? getRoleTitleStarVo(int type) => roleTitleStarCfgDict.GetValueOrDefault(type);
    public string getPropTypeName(int type) => propTypeDict!.GetValueOrDefault(type, "");
    public CountryVo? getCountryVo(int country) => countryDict.GetValueOrDefault(country);
    public AllianceVo? getAllianceVo(int alliance) => allianceDict.GetValueOrDefault(alliance);
    public string getAppChargeProductId(uint productId) => iosChargeAppDict.GetValueOrDefault(productId, "");
    /// <summary>
    /// A position in the list, not a count; -1 when the item isn't in it.
    /// </summary>
    public int getCheckBagGiftListLastIndex(uint propId) => checkBagGiftList.LastIndexOf(propId);
    [LuaHidden] public GameBasePropertyVo? GetGamePropertyVo(string attrKey) => GameTblManager.getInstance().getGameBasePropertyVo(attrKey);
    public RoleExpBaseVo? getRoleExpBaseVo(uint lv) => GameTblManager.getInstance().getRoleExpBaseVo(lv);
    public AttributeCfgVo? GetAttributeCfgVo(string attrKey) => attributeCfgDict!.Find(attribute => attribute.attrKey == attrKey);
    public AttributeCfgVo? GetAttributeCfgVo(int type) => attributeCfgDict!.Find(attribute => attribute.attrType == type);

    public bool canBatchImmediateUse(uint propId) => batchImmediateUseList.Contains(propId);
    public bool getIsNpcUlLoadUseUI(uint npcId) => _npcLoadUseUipathDic.ContainsKey(npcId);
    public bool isForbidFlyProp(uint propId) => forbidFlyProp.ContainsKey(propId);
    public bool getBloodJustTitleByType(int type) => bloodJustTitleDic!.ContainsKey(type);
    [LuaHidden] public bool isZhengXieFightNpc(int npcId) => zhengXieFightNpcIds!.Contains(npcId);
    /// <summary>
    /// The list holds texts, so the level is compared as text: 30 matches an entry 30 but not 030.
    /// A null list gives false.
    /// </summary>
    public bool isSealGuideLevel(int level) => Holds(SealGuideLevelList, level.ToString());
    public bool isNeedShowUpgrade(int level) => Holds(needShowUpgradeLvs, level.ToString());
    public bool isChangeMapHide(string UIName) => Holds(changeMapHidePop, UIName);
    public bool isChildrenHorseNeedHideMap(string mapid) => Holds(childrenHorseHideMaps, mapid);
    public bool isFabaoNeedHideMap(string mapid) => Holds(fabaoHideMaps, mapid);
    public bool isAutoAniHideMaps(string mapid) => Holds(autoAniHideMaps, mapid);
    public bool isShipBtnHideMaps(string mapid) => Holds(shipBtnHideMaps, mapid);

    public int getAorB(int a, int b) => a | b;

    public static void setKestoryString(string key, string value) => Preferences.SetString(key, value);
    public static string getKestoryString(string key) => Preferences.GetString(key, "");

    public Vector3 getPlayEulerAngles() => PlayEulerAnglesDict.GetValueOrDefault(GameMain.getInstance().m_SelfPlayer.getJob());

    /// <summary>The entry 0 stands for every map without one of its own.</summary>
    public LoadingInfo? getCurrentMapLoadingInfo() =>
        World.getInstance().getCurrentMapConfig() is { } map && loadingInfoDict.TryGetValue(map.loadingId, out var info)
            ? info : loadingInfoDict.GetValueOrDefault(0);

    /// <summary>The pet skills at level 1, collected once.</summary>
    public List<SkillCfgVo> GetPetsSkillCfgDic()
    {
        if (petsCfgDataDict != null) return petsCfgDataDict;
        var skills = new List<SkillCfgVo>();
        GameTblManager.getInstance().ForEachSkillCfgListByFactionType((int)SkillFactionType.PetsSkill, row =>
        {
            if (row is SkillCfgVo { level: 1 } skill) skills.Add(skill);
            return false;
        }, out _);
        // Stored only after the whole walk, so a walk that throws leaves the field null. Callers
        // share this one list, and a change to it stays.
        return petsCfgDataDict = skills;
    }

    public WarShipConfig? getWarShipData(byte rank) => warShipDataDict.GetValueOrDefault(rank);
    public List<WarShipSkillConfig> getWarShipAllSkill() => warShipSkillList;
    /// <summary>
    /// Needs at least one entry; an empty list throws.
    /// </summary>
    public uint getWarShipBaseSkillID() => warShipSkillList[0].skillId;
    /// <summary>
    /// A new list on each call, with the rank itself included: needs of 1, 3 and 5 give the first
    /// two skills at rank 3.
    /// </summary>
    public List<uint> getWarShipSkillData(byte rank) => [.. warShipSkillList.Where(skill => skill.needRank <= rank).Select(skill => skill.skillId)];
    /// <summary>
    /// Takes the first higher need in list order, so the list has to be sorted by needRank. With
    /// needs of 1, 3 and 5, rank 3 gives the skill for 5, and rank 5 gives null.
    /// </summary>
    public WarShipSkillConfig? getWarShipNextOpenSkill(byte rank) => warShipSkillList.Find(skill => skill.needRank > rank);
    public uint[]? getCurrShipHHSKills(uint huanhuaId) => shipHHSkillList.Find(skills => skills.huanhuaId == huanhuaId)?.skillsArr;

    public LoadIng? getLoadIngByServiceOpTime() => LoadingPictures(LoadIngImagType.ZONETIME, getZoneTime());
    public LoadIng? getLoadIngByPlayerLv() => LoadingPictures(LoadIngImagType.LEVEL, GameMain.getInstance().m_SelfPlayer.level);

    /// <summary>
    /// Both ends belong to the range. Where ranges overlap, the earlier entry wins; outside them
    /// all the result is null.
    /// </summary>
    LoadIng? LoadingPictures(LoadIngImagType type, int value) =>
        getLoadIngList(type)?.Find(images => images.startVal <= value && value <= images.endVal);

    /// <summary>What the pet says at this level.</summary>
    public string getFaBaoBubble(int level)
    {
        foreach (var bubble in faBaoList)
            if (bubble.getMessage(level, out string text) && text.Length > 0) return text;
        return "";
    }

    /// <summary>
    /// Searches from the end, so of overlapping ranges the last one wins, whereas getFaBaoBubble
    /// takes the first entry with a text. Both ends of levelRank count as inside; 0 means that no
    /// range fits.
    /// </summary>
    public int getFaBaoBubbleSpaceTime(int level) =>
        faBaoList.FindLast(bubble => bubble.levelRank.X <= level && level <= bubble.levelRank.Y)?.time ?? 0;

    /// <summary>
    /// OSGameConfigManager goes first; the main table is read only when that has no such id, and
    /// must be loaded then.
    /// </summary>
    public UIFrameVo? GetUIFrameVo(int id) =>
        OSGameConfigManager.getInstance().getUIFrameVo(id) ?? mainUIElementCfgDict!.GetValueOrDefault(id);

    public int getUIFrameElementVoListCount(UIFrameVo? vo) => vo?.elementList.Count ?? 0;
    /// <summary>
    /// A null frame gives null; otherwise idx has to lie between 0 and getUIFrameElementVoListCount
    /// minus 1, or the list throws.
    /// </summary>
    public UIFrameElementVo? getUIFrameElementVo(UIFrameVo? vo, int idx) => vo?.elementList[idx];

    /// <summary>The title that an alliance score has earned; the first level has none.</summary>
    public string getAlianceTitleStrByNum(uint num)
    {
        // Finds the last level already reached, which needs the list in rising order of maxExp.
        // With 0, 100 and 500, a score of 300 gives index 1 and that level's name in brackets; 50
        // gives index 0 and so no title.
        int index = allianceLvList.FindLastIndex(level => level.maxExp <= num);
        return index < 1 ? "" : UIMiscUtils.getHtmlColorTxt(allianceLvList[index].colorStr, $"[{allianceLvList[index].name}]");
    }

    /// <summary>The agreement document for this publisher, or for this game.</summary>
    [LuaHidden]
    public string? getProtocolFileNameByPID(int type, bool useGid)
    {
        if (!gameProtocolCfg.TryGetValue(type, out var documents)) return null;
        uint id = (uint)(useGid ? AppConst.getGID() : AppConst.getPID());
        return documents.protocolFileList.Find(file => file.IdSet.Contains(id))?.fileName;
    }

    /// <summary>
    /// Position and type share one key: position 5 with type 2 is 205. Positions have to stay below
    /// 100, or 105 with type 1 would hit the same entry. An entry whose check fails counts as
    /// missing.
    /// </summary>
    public EquipComposeTipsVo? getEquipComposeTipsVo(int pos, int quality, int rank, int star, int tipsType) =>
        equipComposeTipsDataDict.GetValueOrDefault(pos + tipsType * 100) is { } tips && tips.check(quality, rank, star, tipsType) ? tips : null;

    [LuaHidden]
    public bool canShowQuickLevelUpGuide()
    {
        int level = GameMain.getInstance().m_SelfPlayer.level;
        return showQuickLevelUpUIMinLevel <= level && level <= showQuickLevelUpUIMaxLevel;
    }

    public bool getOperSerTotalPayBtnState()
    {
        // Asked even when all is received, so that the log line shows both values.
        bool triggered = UIMiscUtils.checkAutoTrigger(PayButtonTrigger);
        UIManager.getInstance().AddUserLogInPhone($"getOperSerTotalPayBtnState AllReceived:{operSerTotalPayHasAllReceived} trigger:{triggered}");
        return triggered && !operSerTotalPayHasAllReceived;
    }

    /// <summary>Asks the scripts until they answer something else than zeros.</summary>
    public Vector3 getMechaUImodelScale()
    {
        // A null or empty answer leaves the zeros in place, so the next call asks again; once
        // another scale is stored, the scripts aren't called any more.
        if (mechaUIModelScale == default
            && CallLuaDataManagerFunction("mechaManager", "getUiModelScale", (object?)null) is [{ } scale, ..] && scale.ToString() is { Length: > 0 } text)
            mechaUIModelScale = ConfigXml.Vector(text, '-');
        return mechaUIModelScale;
    }

    public bool currIsComeBackServer() => ServerListDataManager.getInstance().isComebackServer((uint)AppConst.zone);

    static bool Holds(string[]? list, string text) => list != null && Array.IndexOf(list, text) >= 0;
}
