/*
 * Gives the members of DataManager that carry the NotBuilt mark a fixed answer each. Methods
 * without a result have empty bodies, and methods with one return a constant or, in the case of
 * getDynamicnum, an argument unchanged. No method here calls another or touches shared state, so
 * calls may come in any order and leave nothing behind. The usual answers are false, 0, empty text
 * and null; the few that differ, such as -1, 1 and true, matter to callers and are explained where
 * they stand.
 */
namespace Client;

public sealed partial class DataManager
{
    // Life cycle
    [NotBuilt] public bool m_isSceneLoading { get; set; } = true;
    [NotBuilt] public bool isInfishing() => false;
    [NotBuilt] public void addGameDataManager(IGameDataManager dataManager) { }
    [NotBuilt] public void enterLogin() { }
    [NotBuilt] public void onLuaEnterLogin() { }
    [NotBuilt] public void startEnterGame() { }
    [NotBuilt] public void enterGame() { }
    /// <summary>
    /// Takes the state and keeps nothing of it; m_isSceneLoading in particular holds its value
    /// across this call.
    /// </summary>
    [NotBuilt] public void setSceneState(int state) { }
    [NotBuilt] public void onTransferZone() { }
    [NotBuilt] public void ClearSceneData() { }
    [NotBuilt] public void clearLuaCache() { }
    [NotBuilt] public static void OnRealApplicationQuit() { }
    [NotBuilt] public void addOpenFunction(int funID) { }
    [NotBuilt] public void delOpenFunction(int funID) { }
    [NotBuilt] public void addOpenFunctionList(object[] funIDs) { }
    /// <summary>
    /// The answer is the same for each id and doesn't depend on the add and del methods above:
    /// after addOpenFunction(5), isFunctionOpen(5) is false.
    /// </summary>
    [NotBuilt] public bool isFunctionOpen(int funID) => false;

    // Server lists
    [NotBuilt] public string getLoginServerListPath() => "";
    [NotBuilt] public string getUserLoginInfoPath() => "";
    [NotBuilt] public string getZoneStatusPath() => "";
    [NotBuilt] public string getUserLoginKey() => "";
    [NotBuilt] public string getCheckUrl() => "";
    [NotBuilt] public bool isTestVersion() => false;

    // Scripts
    public LuaTableRef? luaDataManager;
    /// <summary>
    /// The result is null and not an empty array, so a caller has to test it before it indexes into
    /// it.
    /// </summary>
    [NotBuilt] public object?[]? CallLuaDataManagerFunction(string managerName, string functionName, object?[] args) => null;
    /// <summary>
    /// Overload choice matters here: an argument typed as an array of objects, or a bare null,
    /// binds to the array overload above, because that type is the more specific one. To pass
    /// either as a single parameter, cast it to object first.
    /// </summary>
    [NotBuilt] public object?[]? CallLuaDataManagerFunction(string managerName, string functionName, object? param) => null;
    [NotBuilt] public LuaTableRef? getLuaManager(string managerName) => null;
    [NotBuilt] public void initLuaDataManager() { }
    [NotBuilt] public void clearInitLuaDataManager() { }
    /// <summary>
    /// Consumes no bytes: the buffer's read position and the fields of vo are the same after the
    /// call as before it.
    /// </summary>
    [NotBuilt] public void VariableVoUnserialize(IVariableVo vo, BytesBuffer buffer) { }
    [NotBuilt] public void VariableVoUnserializeCommonInfo(IVariableExVo vo, BytesBuffer buffer) { }
    [NotBuilt] public void DisposeExpandData(object? expandData) { }
    [NotBuilt] public bool hasCharge() => false;
    [NotBuilt] public bool dailyBuyHasAllReceived() => false;
    [NotBuilt] public bool hasDayChargeCompelete() => false;
    [NotBuilt] public bool hasReceiveAllLoginReward() => false;
    [NotBuilt] public bool teamKuaFuIsOpen() => false;
    [NotBuilt] public bool isDailyChargeGetFinish() => false;
    [NotBuilt] public string getNobilityName(int nobility) => "";

    // Queries
    [NotBuilt] public string getIosCfgParam(string makey) => "";
    [NotBuilt] public NetExpandDataConfig? getNetExpandDataConfig(ENetExpandDataType type) => null;
    [NotBuilt] public uint getPropDayUseMax(uint dayUseType) => 0;
    [NotBuilt] public int getMaxGridNum(uint gridType) => 0;
    [NotBuilt] public int getJobCount() => 0;
    [NotBuilt] public string? getModShowSceneEvent(int type, int id) => null;
    [NotBuilt] public string getPropTypeName(int type) => "";
    [NotBuilt] public string getAppChargeProductId(uint productId) => "";
    [NotBuilt] public uint getWarShipBaseSkillID() => 0;
    /// <summary>
    /// -1 lies outside the range of list indexes, so a caller can tell it from 0, the first entry.
    /// Test for it before indexing.
    /// </summary>
    [NotBuilt] public int getCheckBagGiftListLastIndex(uint propId) => -1;
    [NotBuilt] public uint getMapNpcKillNum(uint mapId, uint npcId) => 0;
    [NotBuilt] public int getFatigueValue(int type) => 0;
    /// <summary>
    /// Returns 1 where the neighbouring counts return 0. The setter and the clean method below
    /// don't change that: after setNpcCollectUseNum(7, 3) the answer for 7 is still 1.
    /// </summary>
    [NotBuilt] public uint getNpcCollectUseNum(uint npcId) => 1;
    [NotBuilt] public bool canBatchImmediateUse(uint propId) => false;
    [NotBuilt] public bool getIsNpcUlLoadUseUI(uint npcId) => false;
    [NotBuilt] public bool isForbidFlyProp(uint propId) => false;
    [NotBuilt] public bool getBloodJustTitleByType(int type) => false;
    [NotBuilt] public bool isZhengXieFightNpc(int npcId) => false;
    [NotBuilt] public bool isSealGuideLevel(int level) => false;
    [NotBuilt] public bool isNeedShowUpgrade(int level) => false;
    [NotBuilt] public bool isChangeMapHide(string UIName) => false;
    [NotBuilt] public bool isChildrenHorseNeedHideMap(string mapid) => false;
    [NotBuilt] public bool isFabaoNeedHideMap(string mapid) => false;
    [NotBuilt] public bool isAutoAniHideMaps(string mapid) => false;
    [NotBuilt] public bool isShipBtnHideMaps(string mapid) => false;
    /// <summary>
    /// The default of Vector3 is the zero vector, which as Euler angles means no rotation.
    /// </summary>
    [NotBuilt] public Vector3 getPlayEulerAngles() => default;
    [NotBuilt] public string getFaBaoBubble(int level) => "";
    [NotBuilt] public int getFaBaoBubbleSpaceTime(int level) => 0;
    [NotBuilt] public UIFrameVo? GetUIFrameVo(int id) => null;
    [NotBuilt] public string getAlianceTitleStrByNum(uint num) => "";
    [NotBuilt] public string? getProtocolFileNameByPID(int type, bool useGid) => null;
    [NotBuilt] public bool canShowQuickLevelUpGuide() => false;
    [NotBuilt] public bool getOperSerTotalPayBtnState() => false;
    [NotBuilt] public Vector3 getMechaUImodelScale() => default;
    [NotBuilt] public bool currIsComeBackServer() => false;
    [NotBuilt] public uint getMapNpcKillNumByNpcType(uint mapId, int type) => 0;
    /// <summary>
    /// True, unlike most yes-or-no queries here, so a caller that filters monsters by it keeps
    /// them.
    /// </summary>
    [NotBuilt] public bool isShowMonster(uint npcId) => true;
    /// <summary>
    /// Also true for any npcId and position. The add and remove methods for these monsters record
    /// nothing, so they have no influence on the answer.
    /// </summary>
    [NotBuilt] public bool isOnlyOneShowMonster(uint npcId, float x, float y) => true;
    [NotBuilt] public void addOnlyOneMonsterStr(uint id, string infoStr) { }
    [NotBuilt] public void removeOnlyOneMonsterStr(uint id) { }
    [NotBuilt] public void addLimitMonsterShowMark(int mark) { }
    [NotBuilt] public void removeLimitMonsterShowMark(int mark) { }
    [NotBuilt] public void setNpcCollectUseNum(uint npcId, uint num) { }
    [NotBuilt] public void cleanNpcCollectUseDic() { }
    [NotBuilt] public void setFatigueValue(int type, int value) { }
    [NotBuilt] public void dailyScoreEffect(int num) { }
    [NotBuilt] public void alianFeatEffect(int num) { }

    // Debugging
    [NotBuilt] public static bool CheckFpsDebug(int mark) => false;
    [NotBuilt] public static bool HasDisableState(int cmdId) => false;
    [NotBuilt] public static void AddNetMsgLog(int msgId) { }
    [NotBuilt] public static void AddEventMsgLog(string eventName) { }

    // Downloads and commands
    [NotBuilt] public void onRepairRes() { }
    [NotBuilt] public void submitNewbieEvent(ESubmitType type, uint param) { }
    [NotBuilt] public void equipResolveCmd(uint param) { }

    // Property texts
    [NotBuilt] public string getPropName(string str, bool isfullName) => "";
    [NotBuilt] public string getProetyValueNameStr(int type, bool isfullName, uint value) => "";
    [NotBuilt] public string getProetyValueNameStrAndColor(int type, bool isfullName, uint value, string vColor) => "";
    [NotBuilt] public string getProetyValueNamePersenStr(int type, bool isfullName, uint value, uint max, uint minPerson, uint maxPerson) => "";
    [NotBuilt] public static string getNumSimpleStr(float num) => "";
    [NotBuilt] public static uint GetBuildEquipID(int equipType, int job, int pos, int rank, int quality) => 0;
    [NotBuilt] public static PropVo? buildEquipObject(string buildStr) => null;
    [NotBuilt] public int getEquipGemLevel() => 0;
    [NotBuilt] public uint getCanLvUpNumByExp(ulong exp) => 0;
    [NotBuilt] public int getLvUpCostNumByExp(ulong exp) => 0;
    /// <summary>
    /// Hands num back without applying propId or exprate: a num of 500 with an exprate of 20 gives
    /// 500.
    /// </summary>
    [NotBuilt] public ulong getDynamicnum(uint propId, ulong num, int exprate) => num;
    [NotBuilt] public MagicData? GetMagicDataById(int magicId) => null;
    /// <summary>
    /// IncarnationLevelVo.attributeVo gets its value here. It caches only a non-null result, so as
    /// long as this returns null, each read of that property calls again.
    /// </summary>
    [NotBuilt] public GameBasePropertyVo? GetGamePropertyVo(string attrKey) => null;
    [NotBuilt] public JobConfigVo? getJobConfig(int job) => null;
}
