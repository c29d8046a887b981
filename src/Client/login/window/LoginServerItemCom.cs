/*
 * Draws one clickable cell from a zone's data and keeps its count-down current.
 * setClientServerInfo takes over the zone and the window's list clock, decides whether the cell
 * shows at all and sets the texts and marks; OnFrame then renews the time until it has run out.
 * setUserInfo adds a role's picture and line and has to come after setClientServerInfo, which
 * finds these parts and hides them.
 */
namespace Client;

/// <summary>One zone in the server selection: name, lamp, marks and the count-down to its opening; or one of the player's roles there.</summary>
public sealed class LoginServerItemCom : Component
{
    const int FramesBetweenLooks = 30;
    const int RoleLevelSize = 20;

    Text? serverName, openServerTime, roleInfoText;
    SceneObject? newMark, recommendMark;
    Image? stateImg, headIcon;
    LoginUi? loginUI;
    ClientServerInfo? clientServerInfo;
    bool needUpdateOpenTime;
    /// <summary>
    /// Taken from ListClock as a pair with the next field; each left time is computed from both, so
    /// they must be replaced together.
    /// </summary>
    long getServerListTime;
    float getServerListAppRunTime;
    bool initMark;

    long LeftTime => ServerListDataManager.getOpenServerLeftTime(clientServerInfo, getServerListTime, getServerListAppRunTime);

    public void setClientServerInfo(LoginUi loginUI, ClientServerInfo? sc, bool isLastEnter)
    {
        this.loginUI = loginUI;
        clientServerInfo = sc;
        (getServerListTime, getServerListAppRunTime) = loginUI.ListClock;
        needUpdateOpenTime = false;
        // Decided only here: OnFrame doesn't look at it again, so a cell hidden for its show time
        // needs another call to appear.
        Owner.Active = sc != null && (DataManager.getInstance().isTestVersion()
            || ServerListDataManager.getShowOpenServerLeftTime(sc, getServerListTime, getServerListAppRunTime) < 1);
        if (!Owner.Active || sc == null) return;
        init();
        if (headIcon.Alive()) headIcon.Owner.Active = false;
        if (roleInfoText.Alive()) roleInfoText.Owner.Active = false;
        // The entry for the last visit counts as open, so it gets neither a count-down nor marks.
        long left = isLastEnter ? 0 : LeftTime;
        if (serverName.Alive()) serverName.Value = sc.name;
        if (newMark.Alive()) newMark.Active = !isLastEnter && sc.isNew;
        if (recommendMark.Alive()) recommendMark.Active = !isLastEnter && left < 1 && sc is { isRecommend: true, state: EServerState.Free };
        ShowState(isLastEnter);
        ShowLeft(left);
    }

    void init()
    {
        // Cells are reused for other zones, and a second run would add a second click handler. The
        // handler reads the fields when it is clicked, so it selects the zone that the cell holds
        // then.
        if (initMark) return;
        initMark = true;
        serverName = Transform.Part<Text>("serverName");
        openServerTime = Transform.Part<Text>("openTime");
        newMark = Transform.Part("New");
        recommendMark = Transform.Part("Recommend");
        stateImg = Transform.Part<Image>("State");
        headIcon = Transform.Part<Image>("HeadIcon");
        roleInfoText = Transform.Part<Text>("RoleInfo");
        GetComponent<Button>()?.OnClick.Add(() =>
        {
            if (clientServerInfo != null) loginUI?.onServerSelected(clientServerInfo);
        });
    }

    void ShowState(bool lastEnter) =>
        UIResManager.getInstance().changeImgSprite(stateImg, LoginUi.getStateImage(clientServerInfo!, lastEnter, getServerListTime, getServerListAppRunTime), false);

    void ShowLeft(long left)
    {
        // Set before the check of the text, so that the lamp still changes at the opening when the
        // cell has no time text.
        needUpdateOpenTime = left > 0;
        if (!openServerTime.Alive()) return;
        openServerTime.Value = left < 1 ? ""
            : string.Format(LoginTexts.OpensAt, LoginUi.getTimeText(clientServerInfo!, getServerListTime, getServerListAppRunTime));
    }

    public override void OnFrame()
    {
        if (!needUpdateOpenTime || GameTime.Frame % FramesBetweenLooks != 0) return;
        long left = LeftTime;
        ShowLeft(left);
        // ShowLeft has just ended the count-down, so this runs once. False fits, as the last
        // visit's entry never counts down.
        if (left < 1) ShowState(false);
    }

    public void setUserInfo(UserLoadInfo role)
    {
        if (headIcon.Alive())
        {
            // Job 0 has no picture, so the icon stays hidden.
            headIcon.Owner.Active = role.role_job != 0;
            if (role.role_job != 0) UIResManager.getInstance().changeImgSprite(headIcon, $"UITexture/gamebase6/cartoonHead{role.role_job}.png", false);
        }
        if (!roleInfoText.Alive()) return;
        roleInfoText.Owner.Active = true;
        string level = role.role_level < 1 ? "" : UIMiscUtils.getLevelTextPicAddLv(role.role_level, -1, RoleLevelSize);
        roleInfoText.Value = $"{UIMiscUtils.getRoleShowName(role.role_name)} {level}";
    }
}
