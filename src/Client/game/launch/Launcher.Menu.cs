/*
 * Draws the tester menu over the start scene and turns a click into a set of AppConst and
 * EngineConfig switches. A profile's button goes through Profile, which picks bundles or the
 * project tree with Bundles, then applies its own switches and at last calls launcher to load the
 * login scene; the button for the outer network takes the same steps inline. Switches have to be
 * set before launcher, as the login scene reads them. The fields keep what the overlay must
 * remember between two drawings.
 */
namespace Client;

// The tester menu: each button sets the switches of one build profile and starts.
public sealed partial class Launcher
{
    const float Height = 50;

    /// <summary>The project tree that is played from when no bundles are used.</summary>
    public static string? ProjectFiles;

    string textPID = "1";
    string textGid = "1005426";
    Vector2 scrolled;
    /// <summary>
    /// The last message for the tester, drawn below the right column's buttons; Profile writes it
    /// too when it can't start.
    /// </summary>
    string proposal = "";

    public override void OnOverlay()
    {
        // With isGm the menu shows even outside a local test, but cut down to the text fields and
        // the one button below them.
        if (!MsgHandler.LOCAL_TEST && !IsGm) return;
        // Wide enough for the widest button; a low window doesn't show all rows at once.
        scrolled = Overlay.BeginScroll(scrolled, 820, Screen.Height);
        Overlay.BeginColumn();
        if (!IsGm) DrawProfiles();
        textPID = Overlay.TextField(textPID, 300, Height);
        textGid = Overlay.TextField(textGid, 300, Height);
        if (Overlay.Button(Green("真正的外网正式版本进入"), 600, Height))
        {
            Bundles(true);
            AppConst.debugForOutNet = true;
            AppConst.debugShow = true;
            AppConst.innerNetWork = false;
            AppConst.packWithSDK = false;
            AppConst.setGID(1000004);
            AppConst.PID = 1;
            launcher();
        }
        Overlay.EndColumn();
        Overlay.EndScroll();
        if (IsGm) return;
        Overlay.BeginArea(new Rect(Screen.Width - 300, 0, 300, Screen.Height));
        Profile(Red("测试版本无输出日志进入", 24), 300, false, () => EngineConfig.logSwitch = false);
        if (Overlay.Button(Green("按统计建议分包", 24), 300, Height))
            proposal = SubPackageRecord.Propose() ? Wording.Of("已写入{0}", SubPackageRecord.getResourcePackageAutoXmlPath()) : Wording.Of("还没有统计");
        Overlay.Label(proposal, 300);
        Overlay.EndArea();
    }

    void DrawProfiles()
    {
        Profile(Green("正式版本进入"), 300, true, () => EngineConfig.logSwitch = true);
        Profile(Red("测试版本进入"), 300, false, () => AppConst.useCollect = true);
        Profile(Red("快速进入游戏"), 300, false, () => AppConst.quickToGame = true);
        if (Overlay.Button(Red("删除本地缓冲文件", 10), 100, Height)) DeleteVersionFiles();
        Profile(Green("正式版本统计下载进入(包含创建角色)"), 800, true, () => RecordLoads(true));
        Profile(Green("正式版本统计下载进入"), 500, true, () => RecordLoads(false));
        Profile(Red("测试版本统计下载进入"), 500, false, () => RecordLoads(false));
        Profile(Red("测试版本统计下载进入(包含登录创角)"), 500, false, () => RecordLoads(true));
        Profile(Green("模拟外网测试版本进入"), 300, false, () =>
        {
            AppConst.debugForOutNet = true;
            AppConst.innerNetWork = true;
            AppConst.useCollect = true;
        });
        Profile(Green("模拟外网正式版本进入"), 300, true, () =>
        {
            AppConst.debugForOutNet = true;
            AppConst.innerNetWork = true;
        });
        Profile(Red("单机正式版", 20), 800, true, SinglePlayer);
    }

    static string Green(string label, int size = 40) => $"<color=green><size={size}>{Wording.Of(label)}</size></color>";
    static string Red(string label, int size = 40) => $"<color=red><size={size}>{Wording.Of(label)}</size></color>";

    void Profile(string label, float width, bool bundles, Action set)
    {
        if (!Overlay.Button(label, width, Height)) return;
        // Leaves before a switch is touched, so the tester can still choose a profile with
        // bundles.
        if (!bundles && ProjectFiles is null)
        {
            proposal = Wording.Of("需要工程文件: --assets");
            return;
        }
        // Comes before the profile's own switches, so that these have the last word over what
        // Bundles sets.
        Bundles(bundles);
        set();
        launcher();
    }

    /// <summary>Offline, with a local role and without a server.</summary>
    public static void SinglePlayer()
    {
        AppConst.singlePlayer = true;
        EngineConfig.logSwitch = false;
    }

    static void Bundles(bool use)
    {
        AppConst.useABModel = use;
        AppConst.luaUseAB = use;
        // Only the way without bundles touches the update switches; with bundles they keep the
        // values they had.
        if (use) return;
        if (ProjectFiles is not null) Engine.Assets.Mount(ProjectFiles);
        AppConst.supportUpdate = false;
        AppConst.ForceUpdate = false;
    }

    static void RecordLoads(bool withRoleCreation)
    {
        SubPackageRecord.BeginRecord();
        // Without role creation, CollectResOnlyInGame keeps the value it had.
        if (withRoleCreation) AppConst.CollectResOnlyInGame = false;
        AppConst.autoDownload = false;
        AppConst.debugForOutNet = true;
    }

    static void DeleteVersionFiles()
    {
        // Starts nothing: the menu stays, and a profile has to be chosen afterwards.
        Storage.Delete(StorageRoot.Persistent, GameVersionFile.VERSION_FILE);
        Storage.Delete(StorageRoot.Persistent, "loadlevel.data");
        Preferences.SetString("cdnpath", "");
    }
}
