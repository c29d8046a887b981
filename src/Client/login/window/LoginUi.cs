/*
 * Runs the login window from its creation to the start of the game. Init wires the buttons, and
 * onStart begins loading the server list, or opens the enter panel at once in single player.
 * startInitLoginUI runs when there is a list and finds the panels; setEnterGameState then shows
 * the enter panel, and does so again after each visit to the selection. OnFrame handles focus and
 * the Return key, while the static members reach the window through current. selectServerIndex
 * links the parts: the selection writes it, and refreshEnterGameInfo draws the zone it names.
 */
namespace Client;

/// <summary>
/// The login window: account, chosen server, and the way in. The enter panel and the server selection take turns; notice and user
/// agreement lie over both.
/// </summary>
public sealed partial class LoginUi : UIControllerBase
{
    const string SELECT_SERVER_INDEX = "SELECT_SERVER_INDEX";
    /// <summary>
    /// The value of getGoodVersion with which a client on the retired host may still go on.
    /// </summary>
    const int StillServed = 101;

    /// <summary>A content server that is given up: a client that still points there can't go on.</summary>
    public static string RetiredContentHost = "";

    /// <summary>The one login window, for the back key.</summary>
    static LoginUi? current;

    /// <summary>
    /// Selection and enter panel are null until startInitLoginUI has run, so code that can run
    /// earlier has to test for it.
    /// </summary>
    SceneObject? noticePanel, protocolObject, selectServer, enterGame;
    Text? gameStateText;
    InputField? inputAccountName;
    SceneObject? ipEditGroup;
    InputField? inputIpText, inputPortText, inputZoneText;
    /// <summary>
    /// Keeps setEnterGameState, which runs on every return to the enter panel, from adding its
    /// click handlers twice.
    /// </summary>
    bool enterGameInited;
    /// <summary>
    /// True once the enter panel has been opened; from then on a failed server list no longer asks
    /// the player.
    /// </summary>
    bool initLoginState;
    float startTimer;

    /// <summary>
    /// A missing parent or label is passed over silently, so a wrong path shows only in a text that
    /// does not change.
    /// </summary>
    static void SetText(Transform? parent, string path, string text)
    {
        if (parent?.Part<Text>(path) is { } label) label.Value = text;
    }

    /// <summary>The account's field is to have the focus next.</summary>
    bool asksForName = true;

    protected override void onAwake()
    {
        current = this;
        GameDataStatisticsNetSystem.waitGameInit = false;
        bgImg = Transform.Part<Image>("Image");
    }

    public override void Init()
    {
        base.Init();
        // The button that leads to the selection stays hidden until startInitLoginUI, because
        // before that there is nothing to choose from.
        SetActive(Transform.Part("enterGame/onClick"), false);
        SetActive(Transform.Part("enterGame/enter"), true);
        registerBtnClick("NoticeBtn", _ => onNoticeBtnClick());
        registerBtnClick("AccountBtn", _ => onAccountBtnClick());
        registerBtnClick("repairRes", _ => onRepairRes());
        registerBtnClick("enterGame/enter", _ => onEnterGameClick());
        Transform.Part<InputField>("enterGame/InputAccountName")?.OnEnd.Add(_ =>
        {
            // Editing can end without Return, for example by a click elsewhere, and that must not
            // enter the game. OnFrame ignores Return while the field has the focus, so this is the
            // way in from there.
            if (!EnterPressed) return;
            // If the game is not entered after all, the field gets the focus back.
            asksForName = true;
            onEnterGameClick();
        });
        // Only the publisher's service has other accounts to offer.
        if (!AppConst.packWithSDK) SetActive(Transform.Part("AccountBtn"), false);
        InitNotice();
        GameDataStatisticsNetSystem.reportGameData(GameDataStatisticsNetSystem.EReprotStep.INIT_OPEN_LOGINUI);
        if (AppConst.quickToGame && GetComponent<Animator>() is { } animator) animator.Enabled = false;
        loginIcon = Transform.Part<Image>("enterGame/icon");
        InitProtocol();
        QVGameReporter.reportPoint("statprogress", "", "loginui", "");
        requestSDKAgeAppropriateUrl();
        startTimer = GameTime.Now;
    }

    public override void onAddEventListen()
    {
        registEventListen(SELECT_SERVER_INDEX, onSelectServerIndexChange);
        registEventListen(GameEvent.SDK_LOGIN_NOTIFY_EVENT, onLoginNotify);
        registEventListen(GameEvent.SDK_GAMEIDANDPID_EVENT, onGameIDAndPidSet);
        registEventListen(ShowProtocolInfo, onShowProtocolInfo);
    }

    protected override void onStart()
    {
        initLoginBg();
        SetText(Transform, "VersionInfo/Text", string.Format(LoginTexts.Version, getLoalResVersion()));
        // Single player needs no server list, so neither the check for the retired host nor the
        // requests below apply.
        if (AppConst.singlePlayer)
        {
            startInitLoginUI();
            return;
        }
        // The length is tested first, because Contains finds an empty text in any path.
        if (RetiredContentHost.Length > 0 && AppConst.CDNPath.Contains(RetiredContentHost)
            && DataManager.getInstance().getUpdateServerConfig().getGoodVersion() != StillServed)
        {
            UIManager.Tell("此版本已废弃");
            return;
        }
        tryInitServerList();
        tryInitLoginIcon();
        onLoginNotify("", null);
        requestLoginInLoginUI(false);
        UserLog("init requestLoginInLoginUI");
        clickNoticeBtnClickCount = 0;
    }

    public override void onUpdate(object? data) => base.onUpdate(null);

    /// <summary>Whoever comes here, or back from what lay over it, can type at once. Return closes the news, and behind them it enters the game.</summary>
    public override void OnFrame()
    {
        if (UIManager.getInstance().isMessageBoxShowing() || OpenPanels > 0)
        {
            // While something lies over the field it must not take keys. The flag set with it
            // brings the focus back as soon as the cover is gone.
            inputAccountName.OrNull()?.Unfocus();
            asksForName = true;
            // A message box lies above the news, so Return must not close the news beneath it.
            if (noticePanel is { ActiveInScene: true } && !UIManager.getInstance().isMessageBoxShowing() && EnterPressed) HidePanel();
        }
        else if (asksForName && inputAccountName is { Owner.ActiveInScene: true })
        {
            // Cleared at once, so the focus is given a single time and the player can leave the
            // field.
            asksForName = false;
            inputAccountName.Focus();
        }
        else if (EnterPressed && enterGame is { ActiveInScene: true } && inputAccountName is not { Focused: true } && PressGuard.TakesKey(enterGame)) onEnterGameClick();
        // The field gets the focus by itself, so only text typed in this frame counts. Once set,
        // the mark stays, and ApplyList does not open the news over a player who is typing.
        isBusy |= inputAccountName is { Focused: true } && Input.Text.Length > 0;
    }

    /// <summary>The field has the focus by itself, so leaving it is no step of its own.</summary>
    internal static bool WaitsForName => current.OrNull()?.inputAccountName is { Focused: true };

    /// <summary>A key that is still held from the last page means nothing here, nor does one that ends a line of the console.</summary>
    internal static bool EnterPressed => !Overlay.Typing && !GmCmd.TakesReturn && (Input.KeyDown(KeyCode.Return) || Input.KeyDown(KeyCode.PadEnter));

    public override void onClose()
    {
        base.onClose();
        // The wish for a recommended zone ends with this window; the next one starts from
        // selectServerIndex.
        DataManager.getInstance().showComeBackServer = false;
    }

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        // A newer window may already have put itself here in onAwake, and the old one must not
        // wipe it out.
        if (ReferenceEquals(current, this)) current = null;
        ReleasePictures();
        clickRepairResTimeOut?.Destroy();
        // This listener is not among those of onAddEventListen and is taken off by hand.
        EventManager.getInstance().Rem(GameEvent.SDK_RETURN_AGEURL, OnReturnAgeUrlFromSDK);
    }

    /// <summary>Once for each window, as soon as there is something to choose from.</summary>
    void startInitLoginUI()
    {
        // The stored list and the reply of the service both lead here; the second call must not
        // overwrite a name that was typed meanwhile.
        if (initLoginState) return;
        initLoginState = true;
        gameStateText = Transform.Part<Text>("VersionInfo/GameState");
        selectServer = Transform.Part("selectServer");
        enterGame = Transform.Part("enterGame");
        ipEditGroup = Transform.Part("selectServer/IPEditGroup");
        inputIpText = ipEditGroup?.Part<InputField>("InputIp");
        inputPortText = ipEditGroup?.Part<InputField>("InputPort");
        inputZoneText = ipEditGroup?.Part<InputField>("InputZone");
        SetActive(Transform.Part("enterGame/onClick"), true);
        SetActive(Transform.Part("enterGame/enter"), true);
        // && binds before ||, so LOCAL_TEST alone is enough for a typed account. Otherwise neither
        // packWithSDK nor isPzGame may hold, and if one does, the name comes from AppConst.UserId.
        bool typed = MsgHandler.LOCAL_TEST || !AppConst.packWithSDK && !AppConst.isPzGame();
        SetAccountInfo(typed ? Preferences.GetString("Account") : AppConst.UserId, true);
        selectedNotice(true, noticeInfo);
        // Comes last, because it uses the panels and the account set above.
        setEnterGameState();
    }

    /// <summary>
    /// Opens the enter panel the first time, and serves as the way back from the selection, by its
    /// close button or by a chosen server.
    /// </summary>
    void setEnterGameState()
    {
        SetActive(selectServer, false);
        SetActive(enterGame, true);
        refreshEnterGameInfo();
        if (!enterGameInited)
        {
            enterGameInited = true;
            // Finds the parts of the selection before the button that opens it gets its handler.
            InitSelection();
            if (enterGame?.Part<Button>("onClick") is { } server) server.OnClick.Add(setSelectServerState);
            if (selectServer?.Part<Button>("CloseButton") is { } close) close.OnClick.Add(setEnterGameState);
        }
        inputAccountName = enterGame?.Part<InputField>("InputAccountName");
        if (inputAccountName.Alive())
        {
            inputAccountName.Value = Account;
            // On the inner network with debugForOutNet the field is shown even in a build with the
            // SDK. In the other cases it is hidden where the player does not type the account,
            // except under LOCAL_TEST.
            if (AppConst.debugForOutNet && AppConst.innerNetWork) inputAccountName.Owner.Active = true;
            else if (!MsgHandler.LOCAL_TEST && (AppConst.packWithSDK || AppConst.isPzGame())) inputAccountName.Owner.Active = false;
        }
        // Runs on every return here, so with quickToGame choosing a server enters the game
        // directly. Without an account it waits, except in single player.
        if (AppConst.quickToGame && (AppConst.singlePlayer || Account.Length > 0)) onEnterGameClick();
    }

    void refreshEnterGameInfo()
    {
        if (AppConst.singlePlayer) return;
        // showComeBackServer passes over the remembered zone, so a recommended one is taken. The
        // same happens when the remembered number is not in the list.
        ClientServerInfo? sc = DataManager.getInstance().showComeBackServer ? null : ServerListDataManager.getInstance().getServerInfo(selectServerIndex);
        sc ??= SelectRecommended();
        // With no zone the old texts stay, and showComeBackServer stays set for the next refresh.
        if (sc == null) return;
        Transform? panel = enterGame?.Transform;
        if (panel?.Part<Image>("onClick/state") is { } state)
            UIResManager.getInstance().changeImgSprite(state, getStateImage(sc, false, getServerListTime, getServerListAppRunTime), false);
        SetText(panel, "onClick/serverName", sc.name);
        // The digits are red, green, blue and opacity, two each: 00FF00FF is full green and fully
        // opaque.
        var (color, words) = sc.state == EServerState.Free ? ("00FF00FF", LoginTexts.Open) : ("E3E3E3FF", LoginTexts.Closed);
        SetText(panel, "onClick/hot", $"<color=#{color}>{words}</color>");
        DataManager.getInstance().showComeBackServer = false;
    }

    /// <summary>Tells the player when there is no server at all.</summary>
    ClientServerInfo? SelectRecommended()
    {
        ClientServerInfo? sc = ServerListDataManager.getInstance().getRecommendServer(getServerListTime, getServerListAppRunTime);
        // Stored at once, so that the status request uses the zone on show; 0 stands for none.
        selectServerIndex = (int)(sc?.platzone ?? 0);
        if (sc == null) UIManager.getInstance().ShowCenterMsg(string.Format(LoginTexts.NoServerOpen, selectServerIndex));
        return sc;
    }

    bool onSelectServerIndexChange(string eventName, object? data)
    {
        // The event only says that the number has changed; the refresh reads the number itself.
        refreshEnterGameInfo();
        return true;
    }

    /// <summary>How many panels lie over the enter panel.</summary>
    public static int OpenPanels => current is not { } window ? 0
        : new[] { window.noticePanel, window.protocolObject, window.selectServer }.Count(panel => panel is { ActiveInScene: true });

    /// <summary>Hides the uppermost panel. False when there was none.</summary>
    public static bool checkHasUiShow() => current is { } window && window.HidePanel();

    /// <summary>
    /// Takes one panel for each call, from the top down. With the news over the selection, the
    /// first call hides the news, the second returns to the enter panel and the third gives false.
    /// </summary>
    bool HidePanel()
    {
        if (noticePanel is { Active: true }) noticePanel.Active = false;
        else if (protocolObject is { Active: true }) protocolObject.Active = false;
        else if (selectServer is { Active: true })
        {
            selectServer.Active = false;
            // setSelectServerState switched the enter panel off, so without this the window would
            // be left with neither panel.
            SetActive(enterGame, true);
        }
        else return false;
        return true;
    }

    static void UserLog(string text) => ShowDebugInPhone.HangleUserLog(text);
}
