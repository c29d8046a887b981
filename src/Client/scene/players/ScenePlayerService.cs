/*
 * Connects the messages about players with their handlers. The method ready binds a message type
 * either to onRoleService, which appends to cacheMsgList, or to a handler that runs on arrival.
 * ScenePlayerManager works through the list in its Update and empties it when the scene is cleared
 * or the records are awaited anew. A direct handler can therefore run before a queued message that
 * arrived earlier, and WaitingRecords looks into the queue for own records that haven't been
 * applied yet. The class also sends the relive request and keeps the last answer about a watched
 * player.
 */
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

    /// <summary>
    /// Filled by selfPlayer on first success and kept from then on.
    /// </summary>
    MainPlayer? _selfPlayer;

    public static ScenePlayerService getInstance() => instance ??= new ScenePlayerService();

    /// <summary>
    /// A null result isn't kept, so calls made before the own player exists look again the next
    /// time. OwnData and OwnRecord go through here and are null until then.
    /// </summary>
    public MainPlayer? selfPlayer => _selfPlayer ??= GameMain.getInstance().OrNull()?.m_SelfPlayer;

    t_MainUserData? OwnData => selfPlayer?.mainData;
    RoleVo? OwnRecord => selfPlayer?.roleVo;

    /// <summary>Own records that aren't bound before the map is there. What is told meanwhile is newer.</summary>
    IEnumerable<RoleVo> WaitingRecords => cacheMsgList
        .Select(message => message switch { rtAddUserAndPosMapScreenStateUserCmd entry => entry.data, stAddUserMapSceneStateUserCmd refresh => refresh.data, _ => null })
        .OfType<RoleVo>().Where(role => role.tempID == selfPlayer?.tempId);

    static void Tell(string eventName, object? data = null) => EventManager.getInstance().Send(eventName, data);

    /// <summary>Registers every command about players; once, before the login.</summary>
    public void ready()
    {
        // Entries, moves, states and removals share one list, so a move isn't applied ahead of the
        // entry that came before it. Changing one of them to Handle would let it overtake the
        // others.
        Queue<rtNotifyUserMoveCmd>();
        Queue<rtNotifyUserMoveCmd2>();
        Queue<rtChangeDirNineUserCmd>();
        Queue<rtAddUserAndPosMapScreenStateUserCmd>();
        Queue<rtAddRoleList>();
        Queue<stAddUserMapSceneStateUserCmd>();
        Queue<rtSkillStartCmd>();
        Queue<showAttackMagicUserCmd>();
        Queue<rtFreshTaunterUserCmd>();
        Queue<rtMagicUserCmd>();
        // Own data needs no avatar of the scene and skips the queue, so it takes effect even while
        // a scene loads.
        Handle<stMainUserDataUserCmd>(onMyRoleMainDataUpdate);
        Queue<rtDelRole>();
        Queue<rtDelRoleList>();
        Queue<stNotifySceneUserHp>();
        Queue<stSceneTargetHpChange>();
        Queue<stEffectMagicUser>();
        Handle<stMainUserUpdateHPMP>(onUpdateMainUserHPMP);
        Handle<stMainPropsDataUserCmd>(onPropsUserCmd);
        Handle<rtSendElePropUserCmd>(onPropsEleUserCmd);
        Handle<stUserAttackAddExpUserCmd>(onMainUserAttackAddExp);
        Handle<stTimeSyncRspdCmd>(onTimeSyncRspd);
        Queue<stUserInstantJumpMoveUserCmd>();
        // Registered by its pair of numbers instead of a message class of its own, with
        // AutoParsRespond as the type to create.
        MessageEventsMgr.getInstance().registerEvent(3, 35, onNewRoleFirstEnter, typeof(AutoParsRespond));
        Queue<RoleJumpRspd>();
        Queue<rtAddNineScreenStateUserCmd>();
        Handle<stRefreshGoldUserCmd>(updateUserGold);
        Handle<stRefreshMoneyUserCmd>(updateUserMoney);
        Handle<stWatchPlayerRspd>(onWatchPlayerBase);
        Handle<stRefreshVipUserCmd>(updateUserVip);
        Handle<stVipExperienceUserCmd>(onVipExperience);
        Handle<stRefreshWorldLvCmd>(updateWorldLevel);
        Handle<stRefreshHonourValue>(updatehonourValue);
        Handle<stRefreshBubbleHeadFrameCmd>(updateBubbleHeadFrame);
        Handle<stRefreshPkValTimeCmd>(onRefreshPkValTime);
        Handle<stRefreshPTVipCmd>(onRefreshPtVip);
        Handle<stRefreshPaymentValCmd>(onRefreshPaymentVal);
        Handle<stRefreshPlayTeamStateCmd>(updateUserTeamState);
        // This getInstance call creates the manager if it doesn't exist yet, and its constructor
        // subscribes to the scene events.
        Handle<stMainUserDieUserCmd>(ScenePlayerManager.getInstance().onMainUserDie);
        Handle<stMainUserReliveUserCmd>(ScenePlayerManager.getInstance().onMainUserRelive);
        // Start and end of a state must both be queued: if the end ran on arrival, it could come
        // before its own start and the state would stay.
        Queue<stSetUserStateCmd>();
        Queue<stCancleUserStateCmd>();
        Handle<rtNoVipStoreExpUserCmd>(onVipStoreExp);
        Handle<stSortListUserCmd>(onLevelUpdate);
        Handle<rtScoreTitleNineFirstUnderHeavenUserCmd>(onFirstActiveChange);
        Handle<rtScoreChangeFirstUnderHeavenUserCmd>(onFirstActiveScoreChange);
        Handle<stJumpValueUserCmd>(onRoleJumpValueService);
        Queue<rtSpeedDataUserCmd>();
        Queue<stRefreshAllianceFeatNineScoreUserCmd>();
        Handle<stRefreshHuanCaiValCmd>(onRefreshHuanCaiVal);
        Handle<stFightSoulDataUserCmd>(onFightSoulRspd);
        Handle<stEleSoulDataUserCmd>(onEleSoulChangeDataRspd);
        Handle<stXiaoXiaoLeScoreUserCmd>(onXXLScoreRspd);
        Queue<recvOptDoubleRideMapScreenUserCmd>();
        Queue<replyOptDoubleRideMapScreenUserCmd>();
        Queue<rtFreshHumanPocketMapScreenUserCmd>();
    }

    /// <summary>
    /// The queued types share one handler, so T serves just to tell the registry which message to
    /// create.
    /// </summary>
    void Queue<T>() where T : BaseRespond, new() => MessageEventsMgr.getInstance().registerEvent<T>(onRoleService);

    static void Handle<T>(Action<T> handler) where T : BaseRespond, new() => MessageEventsMgr.getInstance().registerEvent(handler);

    /// <summary>
    /// Does no work on the message. While a scene loads, the manager's Update returns early and the
    /// list keeps growing until loading is over.
    /// </summary>
    public void onRoleService(BaseRespond message) => cacheMsgList.Add(message);

    public void sendGoldReliveCmd(object? data) => sendSafeReliveCmd(data, ReliveForGold);

    public void sendSafeReliveCmd(object? data, int reliveType)
    {
        // Anything but a death message, null included, sends nothing. The deathType goes back as
        // the server gave it, and reliveType has to fit into a byte.
        if (data is stMainUserDieUserCmd die) new rqMainUserReliveUserCmd { reliveType = (byte)reliveType, deathType = die.deathType }.SendCmd();
    }

    [LuaHidden]
    public void onWatchPlayerBase(stWatchPlayerRspd message)
    {
        // Stored before the events go out, so that their listeners and
        // getOtherPlayerEquipXiLianStr find the new answer.
        watchPlayerRspd = message;
        Tell("WATCH_PLAYER_BACK");
        // The flag is read and reset before the return, so it covers a single answer: the one
        // after it opens the page again unless the flag is set anew.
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
