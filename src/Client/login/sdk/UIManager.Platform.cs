/*
 * Carries messages both ways between the platform and the interface. What the platform reports is
 * stored in a public field and then announced through EventManager, so that a window opened later
 * can still read it. In the other direction, role reports and charges are put together from the
 * player's data and leave through SDKMgr. The three onSubmit methods choose the level, balance and
 * times, and meet in report.
 */
namespace Client;

// What the platform and the interface tell each other, and the reports it wants about the role.
public sealed partial class UIManager
{
    /// <summary>
    /// These numbers go to the platform unchanged as the datatype of a role report.
    /// </summary>
    const int CreatedRole = 1;
    const int LevelUp = 2;
    internal const int EnteredGame = 3;

    /// <summary>No value until the platform has asked for the first time.</summary>
    public bool? UIElementVisible;
    public bool showKVBButton;
    public int KVBMsgCount;

    public void setUIElementVisible(bool visible)
    {
        // The field is set before the event, so that a listener that reads it finds the new value.
        UIElementVisible = visible;
        EventManager.getInstance().Send(UIEvent.UIElementVisibleChange, visible);
    }

    public void notifyGameToShowKVBButton(bool visible)
    {
        showKVBButton = visible;
        EventManager.getInstance().Send(UIEvent.KVBButtonVisibleChange, visible);
    }

    public void notifyGameToShowKVBMsgCount(int count)
    {
        KVBMsgCount = count;
        EventManager.getInstance().Send(UIEvent.KVBMsgCountChange, count);
    }

    public void notifySDKOfGameClickKVB() => SDKMgr.getInstance().notifySDKOfGameClickKVB();

    public void sendPzGameCmd(string cmd)
    {
        AddUserLogInPhone($"{MsgHandler.NameOf(cmd)} {AppConst.PzMsgHandler}");
        // Without a handler the command is dropped; the log line above is still written.
        AppConst.PzMsgHandler?.SendCmdToPzGame(cmd);
    }

    public void onSubmitCreateRoleInfo(SelectUserInfo? userInfo)
    {
        // A new role has no played data yet, so fixed values are sent: level 1, balance 0, no
        // guild and VIP level 0.
        if (userInfo != null) report(CreatedRole, userInfo, 1, 0, "", 0, getCurrentServerTime());
    }

    public void onSubmitUpdateGradeRoleInfo()
    {
        // The new level is there before the other data of the role.
        if (PlayedRole() is { } role) report(LevelUp, role.User, GameMain.getInstance().m_SelfPlayer.level, (int)role.Data.diamond, role.Vo.guildname, role.Vo.vipLevel, 0);
    }

    public void onSubmitEnterGameInfo()
    {
        if (PlayedRole() is { } role)
            report(EnteredGame, role.User, role.User.level, (int)role.Data.diamond, role.Vo.guildname, role.Vo.vipLevel, getCurrentServerTime());
    }

    /// <summary>
    /// Gathers what a report needs. If the game, the player, its role, its main data or the
    /// selected user is missing, the answer is null and the callers send nothing.
    /// </summary>
    static (SelectUserInfo User, RoleVo Vo, t_MainUserData Data)? PlayedRole()
    {
        var player = GameMain.getInstance().OrNull()?.m_SelfPlayer;
        return player?.getRoleVo() is { } vo && player.mainData is { } data && GameNetProxy.getInstance().getCurrentSelectUserInfo() is { } user
            ? (user, vo, data) : null;
    }

    /// <summary>
    /// Adds what the reports share: the zone, the server's name or an empty text, the role's
    /// creation time and the zone time.
    /// </summary>
    void report(int datatype, SelectUserInfo user, int level, int balance, string guild, int vip, long levelTime) =>
        SDKMgr.getInstance().onSubmitRoleInfo(datatype, (int)AppConst.zone, AppConst.servername ?? "", (long)user.id, user.name, level,
            balance, guild, vip, user.createTime, levelTime, getServerRawZoneTime());

    public void onCharge(string goods, string currency, float money, float moneyrate, string extendParam)
    {
        var role = GameMain.getInstance().OrNull()?.m_SelfPlayer.getRoleVo();
        if (role == null) return;
        // The charge key finds the goods' name; without an entry the caller's name stays. The same
        // key goes on to SDKMgr, which looks up the product with it.
        if (DataManager.getInstance().ChargeGoodsInfoDict.TryGetValue(extendParam, out var entry)) goods = entry.typeName;
        SDKMgr.getInstance().charge(goods, currency, (int)AppConst.zone, AppConst.servername ?? "", extendParam,
            (long)role.tempID, role.name, role.level, money, moneyrate);
    }

    static long getCurrentServerTime() => TimeUtils.GetTimeStamp();

    /// <summary>
    /// The value as the last time sync brought it, with no conversion.
    /// </summary>
    static long getServerRawZoneTime() => DataManager.getInstance().timeRspd.zoneTime;

    /// <summary>May be called from any thread.</summary>
    public void AddUserLogInPhone(string logInfo) => ShowDebugInPhone.HangleUserLog(logInfo, "");

    public void showDegLog(string str) => EventManager.getInstance().Send("showDeBugTxt", str);
}
