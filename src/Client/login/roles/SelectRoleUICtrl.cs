/*
 * Controls the window in which a player picks a role. Init binds tabs and buttons, then Show fills
 * the slots and picks a tab. selTabIndex is the state they share: onSelectTabChange and
 * OnNewJobBtnClick set it, while UpdateButtons and onStartGame act on it. Both ways of choosing
 * take a RoleVo from roleVoList, made at first use, and pass it to SelectRoleModelShow.
 * clickStateMark blocks a second create and the start of the game until Show, onClose or
 * onSelectTabChange clears it.
 */
namespace Client;

/// <summary>Role selection: up to four roles of the account, previews of two coming jobs, and the way into the game.</summary>
public sealed class SelectRoleUICtrl : UIControllerBase
{
    const int LastRoleTab = 4;
    const int FirstPreview = 5;
    const int PreviewFromLevel = 150;

    /// <summary>1 from the press of a create button until the window or its tab changes.</summary>
    static int clickStateMark;
    /// <summary>What a role without a weapon holds, by job.</summary>
    static readonly uint[] defeatHandId = [0, 8210001, 8220001, 8230001, 1240001, 8250001, 8260001];

    readonly List<RoleTabItem> m_controlList = [];
    readonly Dictionary<int, RoleVo> roleVoList = [];
    readonly JobIntro intro = new();
    readonly SceneObject?[] jobIconObjArr = new SceneObject?[2];
    readonly SceneObject?[] newJobSelImg = new SceneObject?[2];
    SelectRoleModelShow? selRoleModelShow;
    SceneObject? enterGameBtn, newJobTipsImg, jobDescGroup;
    Image? jobDescImg;

    /// <summary>1 to 4 for a role, 5 and 6 for a preview, 0 for none.</summary>
    public int selTabIndex { get; private set; }

    public override void Init()
    {
        base.Init();
        for (int n = 1; n <= LastRoleTab; n++)
            if (Transform.Part("roleItem_" + n) is { } item) m_controlList.Add(new RoleTabItem(item.Transform, n, onSelectTabChange, OnCreateClick));
        // May stay null when the scene lacks the object; ShowModel then shows nothing, and the
        // tabs still work.
        selRoleModelShow = SceneObject.Find("job0")?.GetComponent<SelectRoleModelShow>();
        enterGameBtn = Transform.Part("startGameBtn");
        newJobTipsImg = Transform.Part("newJobTips");
        jobDescGroup = Transform.Part("jobdesc");
        jobDescImg = Transform.Part<Image>("jobdesc/jobdec1");
        for (int i = 0; i < 2; i++)
        {
            // A local of the loop body, so each button's handler keeps its own job, 5 or 6.
            // Capturing i itself would give both handlers its final value of 2.
            int job = FirstPreview + i;
            newJobSelImg[i] = Transform.Part($"newJobViewBtn{i + 1}/Sel");
            jobIconObjArr[i] = Transform.Part($"jobdesc/jobImage{i}");
            registerBtnClick($"newJobViewBtn{i + 1}", _ => OnNewJobBtnClick(job));
        }
        registerBtnClick("startGameBtn", _ => onStartGame());
        registerBtnClick("leftReturn/runToBtn", _ => onLogOutGame());
        if (!AppConst.isPzGame()) return;
        UIMiscUtils.getAccountLevel(out int maxLevel, out _);
        // The previews go at a top level of 149 and stay at 150; outside this edition they stay at
        // any level.
        if (maxLevel >= PreviewFromLevel) return;
        foreach (string name in new[] { "newJobView", "newJobViewBtn1", "newJobViewBtn2" }) SetActive(Transform.Part(name), false);
    }

    public override void Show(object? data)
    {
        base.Show(null);
        clickStateMark = 0;
        foreach (RoleTabItem item in m_controlList) item.SetRole(RoleOf(item.tabIndex));
        int remembered = Preferences.GetInt(GameNetProxy.LastRoleKey);
        // The remembered slot may be empty by now, or nothing was ever stored; the role with the
        // highest level then takes its place, or tab 0 if there is no role.
        onSelectTabChange(RoleOf(remembered) != null ? remembered : HighestRole());
    }

    /// <summary>Return starts the game, as it enters it at the login.</summary>
    public override void OnFrame()
    {
        if (LoginUi.EnterPressed && !UIManager.getInstance().isMessageBoxShowing() && PressGuard.TakesKey(Owner)) onStartGame();
    }

    /// <summary>
    /// Tabs count from 1 and the list from 0, so tab 3 reads roles[2]. Null stands for a missing
    /// list, a tab outside it (0 and mostly the previews) or an empty slot, so callers need no
    /// check of their own.
    /// </summary>
    static SelectUserInfo? RoleOf(int tab) =>
        DataManager.getInstance().createUserList is { } roles && tab >= 1 && tab <= roles.Length && roles[tab - 1] is { id: not 0 } role ? role : null;

    static int HighestRole()
    {
        // Starting at -1 lets a role of level 0 win over no role. Only a higher level replaces the
        // best, so levels 20, 35, 35 give tab 2; without roles the result is 0.
        int best = 0, level = -1;
        for (int tab = 1; tab <= LastRoleTab; tab++)
            if (RoleOf(tab) is { } role && role.level > level) (best, level) = (tab, role.level);
        return best;
    }

    public override void onClose()
    {
        base.onClose();
        clickStateMark = 0;
        intro.Stop();
        AudioManager.instance.OrNull()?.stopTalkAudio();
    }

    RoleTabItem? ItemOf(int tab) => m_controlList.Find(item => item.tabIndex == tab);

    public void onSelectTabChange(int tab)
    {
        if (tab == selTabIndex) return;
        // Has to come before selTabIndex is overwritten, as it still names the old tab.
        ItemOf(selTabIndex)?.SetSelected(false);
        clickStateMark = 0;
        intro.Stop();
        selTabIndex = tab;
        SetActive(jobDescGroup, false);
        ItemOf(tab)?.SetSelected(true);
        // An empty slot or tab 0 brings no new model; the one on the stage stays.
        if (RoleOf(tab) is { } role) ShowRole(tab, role);
        UpdateButtons();
        // Runs last, since onStartGame reads the new selTabIndex and needs the mark cleared above.
        if (AppConst.quickToGame) onStartGame();
    }

    void ShowRole(int tab, SelectUserInfo role)
    {
        if (!roleVoList.TryGetValue(tab, out RoleVo? shown)) roleVoList[tab] = shown = new RoleVo();
        // The record of the role list itself: entering the game shows the same look.
        shown.sculpt = role.sculpt;
        // Only an empty hand is filled: type 1 gets 8210001, and a type of 7 or more lies outside
        // the table and keeps 0.
        if (shown.sculpt.handId == 0 && role.type < defeatHandId.Length) shown.sculpt.handId = defeatHandId[role.type];
        shown.sculpt.MKModeId = 0;
        shown.type = role.type;
        ShowModel(shown);
    }

    void ShowModel(RoleVo role)
    {
        selRoleModelShow.OrNull()?.setNeedRecord(false);
        // Loads without blocking, drops the wings' opening animation and asks for the job's
        // lights.
        selRoleModelShow.OrNull()?.setSelectRoleVo(role, false, false, true);
    }

    void UpdateButtons()
    {
        SetActive(enterGameBtn, selTabIndex is >= 1 and <= LastRoleTab);
        SetActive(newJobTipsImg, selTabIndex > LastRoleTab);
        for (int i = 0; i < newJobSelImg.Length; i++) SetActive(newJobSelImg[i], selTabIndex == FirstPreview + i);
    }

    public void onNewJob1BtnClick() => OnNewJobBtnClick(FirstPreview);
    public void onNewJob2BtnClick() => OnNewJobBtnClick(FirstPreview + 1);

    void OnNewJobBtnClick(int job)
    {
        if (job == selTabIndex) return;
        int index = job - FirstPreview;
        // 1 - index is the other of the two icons: job 5 has index 0 and hides icon 1, job 6 hides
        // icon 0.
        SetActive(jobIconObjArr[1 - index], false);
        SetActive(jobDescGroup, true);
        UIResManager.getInstance().changeImgSprite(jobDescImg, $"UITexture/CharSel/jobdec{job}.png", false);
        ItemOf(selTabIndex)?.SetSelected(false);
        // Set here and not through onSelectTabChange, which would hide the description group again
        // and stop the intro.
        selTabIndex = job;
        // The body id follows from the job: 5 gives 51 and 6 gives 61, the two bodies that
        // SelectRoleModelShow treats specially. The record is made once and reused.
        if (!roleVoList.TryGetValue(job, out RoleVo? preview))
            roleVoList[job] = preview = new RoleVo { type = (ushort)job, sculpt = new t_MapUserSculpt { bodyId = (uint)(job * 10 + 1) } };
        intro.Play(jobIconObjArr[index], jobDescImg);
        UpdateButtons();
        ShowModel(preview);
    }

    public void onStartGame()
    {
        // Single player needs neither a chosen role nor a server, so this comes before the checks.
        if (AppConst.singlePlayer)
        {
            EnterTestMap();
            return;
        }
        // A preview has no role behind it, so only tabs 1 to 4 can start.
        if (clickStateMark != 0 || selTabIndex is < 1 or > LastRoleTab) return;
        // Without a request there is nothing to wait for.
        if (!GameNetProxy.getInstance().beginSelectUser((uint)(selTabIndex - 1))) return;
        // Stored as the tab, 1 to 4, as Show expects it, while the request above counts from 0. A
        // request that was not made leaves the old value.
        Preferences.SetInt(GameNetProxy.LastRoleKey, selTabIndex);
        GameLogingUIMgr.getInstance().setTipText(LoginTexts.EnteringGame);
        GameLogingUIMgr.getInstance().showProgress(0);
    }

    static void EnterTestMap()
    {
        var map = new MapVo { mapTempId = 409600, tileCol = 80, tileRow = 100, mapName = "test", mapFileName = "nantianmen", mainPlayer_x = 8, mainPlayer_y = 27 };
        MainPlayer own = GameMain.getInstance().m_SelfPlayer;
        own.mainData = new t_MainUserData();
        // A role that already exists keeps its own place; only a new one is put at the map's
        // starting point.
        if (own.roleVo == null) own.setRoleVo(new RoleVo { x = map.mainPlayer_x, y = map.mainPlayer_y, name = "test" });
        // Sent last, so that listeners find the player's data and role in place.
        EventManager.getInstance().Send(SceneEvent.START_LOAD_SCENE, map);
    }

    void OnCreateClick(int tab)
    {
        if (clickStateMark != 0) return;
        // Set before the change of screen, so that a second press, or a start of the game, is
        // ignored meanwhile.
        clickStateMark = 1;
        GameMain.getInstance().enterCreateRole(tab);
    }

    public void onLogOutGame()
    {
        Close();
        GameMain.getInstance().enterLoginFromSelOrCreateRole();
    }
}
