/*
 * Runs the login from Load to Close. Load sets the deadline for the window and calls initGameRes,
 * which goes straight to stage and window when GameMain exists; otherwise BringUp, onLoadLuaEnd
 * and Open run in turn, with frames between them. startLoadSceneRes fills proxyArr in the order of
 * the paths, and onLoadResComp joins the parts and schedules effect and sound. OnFrame checks the
 * window once it is due and moves the role from its opening to its rest animation. ClearStage
 * undoes the stage and is shared by Close, the role selection event and a missing window.
 */
using System.Collections;

namespace Client;

/// <summary>The login state: brings the client up on its first entry, and shows the login window over a stage of its own each time.</summary>
public sealed class LoginScene : SceneBase
{
    /// <summary>
    /// These numbers index both the path list and proxyArr, so a configured list must keep the same
    /// order.
    /// </summary>
    const int CameraRig = 0;
    const int Npc = 1;
    const int Character = 4;
    const int Weapon = 5;
    const int Slots = 6;
    const string OpeningNpc = "ProjectArt/Creatures/npc/2010081";
    const string OpeningState = "shootSun";
    const string RestState = "login_idle";
    const int LoginSound = 206;
    const int OpeningSound = 435;
    const float WindowPatience = 3;

    readonly AssetGameObjectProxy?[] proxyArr = new AssetGameObjectProxy?[Slots];
    AssetGameObjectProxy? boomEffectProxy;
    Animator? roleAnimator;
    /// <summary>
    /// True from the start of the opening animation until the rest state is played or the stage is
    /// cleared.
    /// </summary>
    bool needUpdate;
    /// <summary>Game time at which the login window must be there; 0 when that was looked at.</summary>
    float windowDue;
    /// <summary>
    /// managersComplete starts true because a login that finds GameMain runs no InitManagerCmd.
    /// windowSeen stays true once the window has been seen.
    /// </summary>
    bool managersComplete = true, windowSeen;

    public LoginScene() => m_state = (int)GameSceneState.STATE_LOGIN;

    public override void Load()
    {
        base.Load();
        // Set before anything loads, so the three seconds include the whole bring-up.
        windowDue = GameTime.Now + WindowPatience;
        // What the game met before is downloaded again already, or comes in the background.
        DownloadManager.getInstance().FoundDamage = false;
        // Comes after FoundDamage is reset, so that damage met while loading still counts in
        // WatchWindow.
        initGameRes();
    }

    public override void Close()
    {
        base.Close();
        UIManager.getInstance().Close(UINameDict.LoginUI);
        ClearStage();
        // Both calls are scheduled by name and would otherwise still come after the login is left.
        CancelCalls(nameof(showBoomEffect));
        CancelCalls(nameof(playSound));
    }

    void initGameRes()
    {
        // Once the managers stand, a later login needs its scene only.
        if (GameMain.getInstance() != null)
        {
            InitResources();
            startLoadSceneRes();
            ShowWindow();
            return;
        }
        EngineConfig.init();
        AppConst.isEverLoginGame = true;
        // Has to precede BringUp, which loads the UIRoot prefab through these resources.
        InitResources();
        StartRoutine(BringUp());
    }

    // Each step takes its time on a first start, so the loading screen gets a frame in between.
    IEnumerator BringUp()
    {
        yield return null;
        CreateUIRoot();
        yield return null;
        // Both ways go on in onLoadLuaEnd: as a callback after loading, or at once.
        if (AppConst.luaUseAB) GameLuaClient.beginLoad(onLoadLuaEnd);
        else onLoadLuaEnd();
    }

    static void InitResources()
    {
        GameResManager.getInstance().init(true);
        DownloadManager.getInstance().init();
    }

    static void CreateUIRoot()
    {
        // A UIRoot already in the scene is used as it is; only without one is the prefab loaded.
        var root = SceneObject.Find("UIRoot");
        if (root == null)
        {
            var proxy = AssetGameObjectProxy.Create();
            proxy.LoadRes("Prefab/UI/Base/UIRoot", GameAssetType.GameAsset_Prefab);
            root = proxy.getInstObj();
        }
        if (root == null) Util.LogError("居然找不到uiRoot");
        else root.GetOrAdd<UIRoot>();
    }

    void onLoadLuaEnd()
    {
        var managers = new InitManagerCmd();
        managers.Execute();
        // Kept for WatchWindow, which offers a repair if the managers are incomplete even though
        // the window shows.
        managersComplete = managers.Complete;
        GameNetProxy.getInstance().registerNetWork();
        StartRoutine(Open());
    }

    IEnumerator Open()
    {
        yield return null;
        startLoadSceneRes();
        yield return null;
        ShowWindow();
    }

    static void ShowWindow()
    {
        var ui = UIManager.getInstance();
        ui.Init((int)UIType.UI_LOGIN);
        if (ui.m_LoadIngMgr.OrNull() is { } loading)
        {
            loading.showLoadBar2(false, 0);
            loading.setPercenge(100, 5);
        }
        ui.SetUIActive(UINameDict.LoginUI, true, (int)EUIHideType.CommonOpt);
        ui.Show(UINameDict.LoginUI);
        LauncherMusicPlayer.getInstance().dispose();
        AudioManager.PlaySound(LoginSound);
        GameMain.getInstance().OrNull()?.LoginGame();
        ResDownloader.getInstance().init();
    }

    void startLoadSceneRes()
    {
        // A living camera rig means the stage still stands. With a special background image this
        // slot stays empty, so the code below runs on each call.
        if (Stage(CameraRig).Alive()) return;
        // Of a login that maps were loaded over only dead parts are left.
        ClearStage();
        var data = DataManager.getInstance();
        if (!data.UseSpecialBgImage())
        {
            string[] paths = getLoadResPathArr();
            // Paths beyond the sixth are ignored.
            for (int i = 0; i < Math.Min(paths.Length, Slots); i++)
            {
                // An empty entry leaves its slot free without moving the others: "a,,b" fills
                // slots 0 and 2.
                if (paths[i].Length == 0) continue;
                proxyArr[i] = AssetGameObjectProxy.Create();
                proxyArr[i]!.LoadRes(paths[i], GameAssetType.GameAsset_Prefab);
            }
            onLoadResComp(paths);
            if (data.LoginSceneLightId != 0) HideRoleLight();
        }
        // Goes off with or without a stage; WatchWindow turns it on again if no login window came.
        if (LaunchCamera is { } camera) camera.Enabled = false;
        // ClearStage above has removed an earlier registration, so the handler isn't added twice.
        EventManager.getInstance().Add(GameEvent.EnterSelOrCreateRole, onAddSelOrCreateRole);
    }

    static Camera? LaunchCamera => SceneObject.Find("Camera")?.GetComponent<Camera>();

    static void HideRoleLight()
    {
        if (SceneObject.Find("UI3DLightJob3") is { } role) role.Active = false;
        var light = SceneObject.Find("UI3DLight666", true);
        ShowDebugInPhone.HangleUserLog($"UI3DLight666:{light?.Name} active:{light?.Active}");
    }

    /// <summary>
    /// A configured list replaces the default one as a whole; entries it lacks aren't filled in
    /// from below.
    /// </summary>
    static string[] getLoadResPathArr() => DataManager.getInstance().LoginSceneResource is { Length: > 0 } configured
        ? configured.Split(',')
        :
        [
            "ProjectArt/tov/CameraAA",
            OpeningNpc,
            AppConst.isPzGame() ? "ProjectArt/tov/mountain_Win" : "ProjectArt/tov/mountain",
            "ProjectArt/skill/1000183",
            "ProjectArt/Creatures/character/1320001_ui",
            "ProjectArt/Creatures/weapon/1340001",
        ];

    /// <summary>
    /// Null for an empty slot, so callers skip parts that weren't loaded.
    /// </summary>
    Transform? Stage(int slot) => proxyArr[slot]?.getTransform();

    void onLoadResComp(string[] paths)
    {
        if (!AppConst.isPzGame()) PreLoadAssetGameRes.preLoadSth();
        // Without both character and rig nothing is joined and no opening animation runs.
        if (Stage(Character) is { } character && Stage(CameraRig) is { } rig)
        {
            if (Stage(Weapon) is { } weapon) Place(weapon, character.Find("Bip01/wuqiZDR"));
            Place(character, rig.Find("role"));
            // Place resets position and rotation only, so the scale is set here.
            character.LocalScale = Vector3.One;
            roleAnimator = character.GetComponent<Animator>();
            if (roleAnimator != null)
            {
                // OnFrame waits for the opening to end, so it must go on whatever the camera sees.
                roleAnimator.Culling = AnimatorCulling.Always;
                roleAnimator.Play(OpeningState, 0);
                needUpdate = true;
            }
        }
        // The effect belongs to the default NPC; a configured stage with another path in slot 1
        // goes without it.
        if (paths.Length > Npc && paths[Npc] == OpeningNpc)
        {
            boomEffectProxy = AssetGameObjectProxy.Create();
            // Hidden as soon as it is loaded, then shown 3.2 seconds after the stage is put
            // together.
            boomEffectProxy.LoadRes("ProjectArt/skill/1000185", GameAssetType.GameAsset_Prefab, proxy => proxy.SetActive(false));
            CallLater(nameof(showBoomEffect), 3.2f);
        }
        float delay = DataManager.getInstance().LoginScenePlaySoundDelay;
        // A delay of -1 stands for half a second; other values, 0 included, are used as they are.
        CallLater(nameof(playSound), delay == -1 ? 0.5f : delay);
    }

    /// <summary>
    /// Without a living parent the child stays where it is.
    /// </summary>
    static void Place(Transform child, Transform? parent)
    {
        if (!parent.Alive()) return;
        child.SetParent(parent, false);
        child.LocalPosition = default;
        child.LocalRotation = Quaternion.Identity;
    }

    /// <summary>
    /// Does nothing if the stage, and the effect with it, was cleared in the meantime.
    /// </summary>
    void showBoomEffect() => boomEffectProxy?.SetActive(true);

    void playSound() => AudioManager.PlaySound(OpeningSound);

    /// <summary>Role selection and creation have stages of their own.</summary>
    public bool onAddSelOrCreateRole(string eventName, object? data)
    {
        ClearStage();
        return true;
    }

    /// <summary>
    /// May run on an empty or half-built stage: missing parts are skipped, and the cleared slots
    /// let startLoadSceneRes build again.
    /// </summary>
    void ClearStage()
    {
        for (int i = 0; i < Slots; i++)
        {
            proxyArr[i]?.destroy();
            proxyArr[i] = null;
        }
        boomEffectProxy?.destroy();
        boomEffectProxy = null;
        roleAnimator = null;
        needUpdate = false;
        EventManager.getInstance().Rem(GameEvent.EnterSelOrCreateRole, onAddSelOrCreateRole);
    }

    /// <summary>Whoever sees no login window, or an incomplete one, has damaged files.</summary>
    void WatchWindow()
    {
        if (windowDue == 0) return;
        // Looked at on each frame until the deadline, so a window that showed and closed again
        // before it counts as seen.
        windowSeen |= UIManager.getInstance().IsShow(UINameDict.LoginUI);
        if (GameTime.Now < windowDue) return;
        // The check is made once for each Load: loaded at 10, the window is due at 13, and the
        // first frame from then on decides.
        windowDue = 0;
        if (!windowSeen)
        {
            // The box that came with the program is seen by the camera that the stage had replaced.
            ClearStage();
            if (LaunchCamera is { } camera) camera.Enabled = true;
        }
        if (!windowSeen || !managersComplete || DownloadManager.getInstance().FoundDamage) LaunchStop.OfferRepair(windowSeen);
    }

    public override void OnFrame()
    {
        WatchWindow();
        if (!needUpdate || !roleAnimator.Alive()) return;
        var state = roleAnimator.Current();
        // Waits until the opening state has run through once: at 0.8 it goes on, from 1 the role
        // changes to rest. A looping state is left alone.
        if (!state.Is(OpeningState) || state.Loops || state.Time < 1) return;
        roleAnimator.Culling = AnimatorCulling.Stops;
        roleAnimator.Play(RestState, 0);
        needUpdate = false;
    }
}
