/*
 * Keeps flags, numbers and lookup tables in memory for features and scripts to read and write; the
 * setters here announce nothing. The open function ids, onLineEnterLv, m_isNewCreatePlay and
 * inTransferZoneState belong to one role: onClearGameData resets them on the return to login, and
 * enterLogin itself clears m_isMirrorLoading. Neither of the two touches the other fields here
 * directly, so a new role-bound value needs its own reset there.
 */
namespace Client;

/// <summary>State of the running game that features and scripts share.</summary>
public sealed partial class DataManager
{
    const uint FishingMap = 937;

    /// <summary>
    /// Holds ids for the current role only; being a set, it ignores an id opened twice or closed
    /// without having been open.
    /// </summary>
    readonly HashSet<int> openFunDict = [];
    bool _isInFishing;
    bool useSpecialBgImage;
    bool showWelcome;

    public bool m_isMirrorLoading;
    public bool m_isNewCreatePlay;
    public SelectUserInfo[]? createUserList;
    public bool inTransferZoneState;
    public Dictionary<string, string> iosCfgParams = [];
    public Dictionary<uint, ReplaceMapVo> iosVerfiyingMapReplaceDict = [];
    public int IosVerfiyingCreatePlayerIndex = -1;
    public uint iosVerfiyingRealMapId;
    public uint LoginSceneLightId;
    public uint bossFirstMapId = 551;
    public float LoginScenePlaySoundDelay = -1;
    public bool needFlyProp = true;
    public int dailyVitalityScore;
    public int EquipGuardExNeedVip;
    public int crossServerMarriageNeedDay;
    public int baoJiDianTaskNum;
    public int baoJiDianTaskMaxNum;
    public int badgeOpenDay;
    public int badgeFunId;
    public int badgeNeedLv;
    public int hiddenEquipInhert;
    public bool needBackToToplist;
    public bool serverNotifyUpdate;
    public bool showComeBackServer;

    public bool findTreasureTest { get; set; }
    /// <summary>
    /// A flag that callers set by hand; isInfishing(), spelled with one capital less, ignores it
    /// and compares the current map instead.
    /// </summary>
    public bool isInFishing { get => _isInFishing; set => _isInFishing = value; }
    public bool isHaveDropItem { get; set; }
    public bool bossKillTaskIsCompelete { get; set; }
    public uint onLineEnterLv { get; set; }
    public bool oneKeyGetRewardCompelete { get; set; }
    public bool isInSigeWarActive { get; set; }
    public bool operSerTotalPayHasAllReceived { get; set; }
    public uint dayChargeGold { get; set; }

    public void setUseSpecialBgImage(bool value) => useSpecialBgImage = value;
    public bool UseSpecialBgImage() => useSpecialBgImage;
    public void setShowWelcome(bool value) => showWelcome = value;
    public bool IsShowWelcome() => showWelcome;

    /// <summary>Whether the current map is the fishing map.</summary>
    public bool isInfishing() => GameMain.getInstance()?.currMapVo?.mapId == FishingMap;

    public void addOpenFunction(int funID) => openFunDict.Add(funID);
    public void delOpenFunction(int funID) => openFunDict.Remove(funID);

    public void addOpenFunctionList(object[] funIDs)
    {
        // Each id goes through its text, so its boxed type need not be int; a null element would
        // throw.
        foreach (var id in funIDs) openFunDict.Add(ConfigXml.Int(id.ToString()!));
    }

    /// <summary>Function 0 is always open.</summary>
    public bool isFunctionOpen(int funID) => funID == 0 || openFunDict.Contains(funID);
}
