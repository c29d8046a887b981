namespace Client;

/// <summary>
/// The commands about players. Those about avatars of the scene wait in a queue for <see cref="ScenePlayerManager"/>, which
/// applies it once a frame; those about the own player's data take effect at once.
/// </summary>
[LuaVisible]
public sealed partial class ScenePlayerService
{
    const byte ReliveForGold = 2;
    const int WatchPage = 15;

    static ScenePlayerService? instance;

    /// <summary>In the order of arrival.</summary>
    public readonly List<BaseRespond> cacheMsgList = [];
    /// <summary>The player that was looked at last.</summary>
    public stWatchPlayerRspd? watchPlayerRspd;
    /// <summary>The next answer belongs to a ranking list, which shows it by itself.</summary>
    public bool isFromTopList;

    MainPlayer? _selfPlayer;

    public static ScenePlayerService getInstance() => instance ??= new ScenePlayerService();

    public MainPlayer? selfPlayer => _selfPlayer ??= GameMain.getInstance().OrNull()?.m_SelfPlayer;

    t_MainUserData? OwnData => selfPlayer?.mainData;
    RoleVo? OwnRecord => selfPlayer?.roleVo;

    static void Tell(string eventName, object? data = null) => EventManager.getInstance().Send(eventName, data);

    /// <summary>Registers every command about players; once, before the login.</summary>
    public void ready()
    {
        Queue<rtNotifyUserMoveCmd>(6, 2);
        Queue<rtNotifyUserMoveCmd2>(6, 43);
        Queue<rtChangeDirNineUserCmd>(6, 23);
        Queue<rtAddUserAndPosMapScreenStateUserCmd>(5, 70);
        Queue<rtAddRoleList>(5, 91);
        Queue<stAddUserMapSceneStateUserCmd>(5, 68);
        Queue<rtSkillStartCmd>(13, 4);
        Queue<showAttackMagicUserCmd>(13, 45);
        Queue<rtFreshTaunterUserCmd>(13, 46);
        Queue<rtMagicUserCmd>(13, 6);
        Handle<stMainUserDataUserCmd>(3, 2, onMyRoleMainDataUpdate);
        Queue<rtDelRole>(5, 11);
        Queue<rtDelRoleList>(5, 62);
        Queue<stNotifySceneUserHp>(13, 42);
        Queue<stSceneTargetHpChange>(13, 11);
        Queue<stEffectMagicUser>(13, 15);
        Handle<stMainUserUpdateHPMP>(3, 3, onUpdateMainUserHPMP);
        Handle<stMainPropsDataUserCmd>(3, 11, onPropsUserCmd);
        Handle<rtSendElePropUserCmd>(128, 148, onPropsEleUserCmd);
        Handle<stUserAttackAddExpUserCmd>(13, 8, onMainUserAttackAddExp);
        Handle<stTimeSyncRspdCmd>(13, 25, onTimeSyncRspd);
        Queue<stUserInstantJumpMoveUserCmd>(6, 3);
        Handle<AutoParsRespond>(3, 35, onNewRoleFirstEnter);
        Queue<RoleJumpRspd>(6, 4);
        Queue<rtAddNineScreenStateUserCmd>(5, 95);
        Handle<stRefreshGoldUserCmd>(3, 253, updateUserGold);
        Handle<stRefreshMoneyUserCmd>(3, 252, updateUserMoney);
        Handle<stWatchPlayerRspd>(3, 7, onWatchPlayerBase);
        Handle<stRefreshVipUserCmd>(3, 70, updateUserVip);
        Handle<stVipExperienceUserCmd>(3, 69, onVipExperience);
        Handle<stRefreshWorldLvCmd>(3, 148, updateWorldLevel);
        Handle<stRefreshHonourValue>(3, 135, updatehonourValue);
        Handle<stRefreshBubbleHeadFrameCmd>(3, 68, updateBubbleHeadFrame);
        Handle<stRefreshPkValTimeCmd>(3, 30, onRefreshPkValTime);
        Handle<stRefreshPTVipCmd>(3, 31, onRefreshPtVip);
        Handle<stRefreshPaymentValCmd>(3, 32, onRefreshPaymentVal);
        Handle<stRefreshPlayTeamStateCmd>(5, 94, updateUserTeamState);
        Handle<stMainUserDieUserCmd>(9, 1, ScenePlayerManager.getInstance().onMainUserDie);
        Handle<stMainUserReliveUserCmd>(9, 2, ScenePlayerManager.getInstance().onMainUserRelive);
        Queue<stSetUserStateCmd>(5, 63);
        Queue<stCancleUserStateCmd>(5, 64);
        Handle<rtNoVipStoreExpUserCmd>(3, 61, onVipStoreExp);
        Handle<stSortListUserCmd>(33, 13, onLevelUpdate);
        Handle<rtScoreTitleNineFirstUnderHeavenUserCmd>(56, 25, onFirstActiveChange);
        Handle<rtScoreChangeFirstUnderHeavenUserCmd>(56, 26, onFirstActiveScoreChange);
        Handle<stJumpValueUserCmd>(3, 201, onRoleJumpValueService);
        Queue<rtSpeedDataUserCmd>(3, 225);
        Queue<stRefreshAllianceFeatNineScoreUserCmd>(132, 132);
        Handle<stRefreshHuanCaiValCmd>(128, 109, onRefreshHuanCaiVal);
        Handle<stFightSoulDataUserCmd>(128, 115, onFightSoulRspd);
        Handle<stEleSoulDataUserCmd>(128, 140, onEleSoulChangeDataRspd);
        Handle<stXiaoXiaoLeScoreUserCmd>(38, 224, onXXLScoreRspd);
        Queue<recvOptDoubleRideMapScreenUserCmd>(5, 113);
        Queue<replyOptDoubleRideMapScreenUserCmd>(5, 114);
        Queue<rtFreshHumanPocketMapScreenUserCmd>(5, 78);
    }

    void Queue<T>(int cmd, int para) where T : BaseRespond, new() => MessageEventsMgr.getInstance().registerEvent(cmd, para, onRoleService, typeof(T));

    static void Handle<T>(int cmd, int para, Action<T> handler) where T : BaseRespond, new() =>
        MessageEventsMgr.getInstance().registerEvent(cmd, para, handler);

    public void onRoleService(BaseRespond message) => cacheMsgList.Add(message);

    public void sendGoldReliveCmd(object? data) => sendSafeReliveCmd(data, ReliveForGold);

    public void sendSafeReliveCmd(object? data, int reliveType)
    {
        if (data is stMainUserDieUserCmd die) new rqMainUserReliveUserCmd { reliveType = (byte)reliveType, deathType = die.deathType }.SendCmd();
    }

    [LuaHidden]
    public void onWatchPlayerBase(stWatchPlayerRspd message)
    {
        watchPlayerRspd = message;
        Tell("WATCH_PLAYER_BACK");
        bool showsItself = isFromTopList;
        isFromTopList = false;
        if (showsItself) return;
        Tell("WATCH_PLAYER_INFO_OPEN");
        UIManager.getInstance().ShowMainFrame(WatchPage, 0, 0);
    }

    /// <summary>The refined attributes of the watched player's equipment, as "type,value;type,value".</summary>
    public static string? getOtherPlayerEquipXiLianStr(PropBaseVo prop) =>
        getInstance().watchPlayerRspd?.WashServicePosData.TryGetValue(prop.pos, out var refines) == true
            ? string.Join(';', refines.Where(refine => refine.type != 0).Select(refine => $"{refine.type},{refine.value}"))
            : null;
}
