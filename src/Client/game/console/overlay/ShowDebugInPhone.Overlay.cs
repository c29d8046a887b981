/*
 * Draws the debug buttons, the log views and the settings, and acts on presses in the same pass: a
 * button call both draws the button and tells whether it was pressed. OnOverlay sets the order:
 * background, button row, settings, log views, diagnostics. The show flags and open carry the
 * choice from one draw to the next, and showLogLevel decides how much is offered. Each row, area
 * and scroll view that is begun must be ended, also across methods. The line lists are touched
 * only under linesLock.
 */
namespace Client;

// The button row and the log views.
public sealed partial class ShowDebugInPhone
{
    /// <summary>
    /// These give a RowWidth of 10 * 80 + 5 * 130 + 60 = 1510, so a button added to the row calls
    /// for a new sum.
    /// </summary>
    const float Size = 80, Wide = 130;
    // Ten square buttons and five wide ones; a smaller screen shows them in two rows.
    const float RowWidth = 10 * Size + 5 * Wide + 60;

    static readonly Color yellow = new(1, 0.92f, 0.016f, 1);

    readonly Color bgColor = new(0, 0, 0, 0.9f);
    /// <summary>
    /// Scroll positions, one per view. BeginScroll returns the new position, which must be stored
    /// or the view would jump back at the next draw.
    /// </summary>
    Vector2 uiLog, uiError, uiWarning, uiUserLog;
    bool showLog, showError, showWarning, showUserLog;

    /// <summary>
    /// Relies on the order of the levels: just those above ShowLevel_justUserLog get the full set
    /// of buttons.
    /// </summary>
    static bool Full => showLogLevel > ShowLogLevel.ShowLevel_justUserLog;

    public override void OnOverlay()
    {
        if (!DeveloperMode.On || !AppConst.debugPhone || MapEditor.IsOpen) return;
        // Comes first so that the buttons and lines drawn later lie on top of it.
        if (showLog || showError || showWarning || showUserLog) DrawBackground();
        Overlay.BeginRow();
        if (Overlay.Button(">>Debug", Size, Size)) open = !open;
        if (open) DrawViews();
        Overlay.EndRow();
        if (open && Full) DrawSettings();
        if (showLog) uiLog = DrawLines(logDatas, uiLog, Color.White);
        if (showError) uiError = DrawLines(errorDatas, uiError, new Color(1, 0, 0, 1));
        if (showWarning) uiWarning = DrawLines(warningDatas, uiWarning, yellow);
        if (showUserLog) uiUserLog = DrawLines(userLogDatas, uiUserLog, yellow);
        DrawDiagnostics();
    }

    void DrawBackground()
    {
        var screen = new Rect(0, 0, Screen.Width, Screen.Height);
        Overlay.Texture(screen, Texture.White, bgColor);
        Overlay.BeginArea(screen);
        Overlay.BeginRow();
        Overlay.FlexibleSpace();
        // The flags are cleared before OnOverlay reads them for the views, so these vanish in the
        // same pass. The flexible space before it pushes the button to the right.
        if (Overlay.Button(Wording.Of("关闭"), Size, Size)) showLog = showError = showWarning = showUserLog = false;
        Overlay.EndRow();
        Overlay.EndArea();
    }

    static Vector2 DrawLines(List<logdata> lines, Vector2 position, Color color)
    {
        logdata[] shown;
        // Copied under the lock and drawn outside it, so drawing doesn't hold up a thread that
        // logs, and a new line can't break the loop.
        lock (linesLock) shown = [.. lines];
        position = Overlay.BeginScroll(position);
        foreach (var line in shown) line.Show(color);
        Overlay.EndScroll();
        return position;
    }

    static void View(string label, ref bool shown)
    {
        // Toggle returns the state after this pass; when it equals the old one, nobody clicked. A
        // click flips the flag and closes the menu. The label ends in the state, True or False.
        if (Overlay.Toggle(shown, Wording.Of(label) + shown, Wide, Size) == shown) return;
        shown = !shown;
        open = false;
    }

    static bool Pressed(string label, bool closes = false)
    {
        if (!Overlay.Button(Wording.Of(label), Size, Size)) return false;
        if (closes) open = false;
        return true;
    }

    void DrawViews()
    {
        if (Full)
        {
            if (Pressed("清理")) ClearLines();
            View("显示log日志:", ref showLog);
            View("显示error日志:", ref showError);
            View("显示warning日志:", ref showWarning);
        }
        View("显示userLog日志:", ref showUserLog);
        // At the lower level the row ends here, with the user log as its one view.
        if (!Full) return;
        if (Screen.Width < RowWidth)
        {
            // Ends the row that OnOverlay began and begins another, which OnOverlay's EndRow then
            // closes, so the pairs still match.
            Overlay.EndRow();
            Overlay.BeginRow();
        }
        if (Pressed("gm", true)) UIManager.getInstance().Show(UINameDict.GMInput);
        if (Pressed("printLuaInfo", true)) KernaEventDebugList.print();
        if (Pressed("测试中途下载")) DownloadAgain();
        if (Pressed("取消测试中途下载")) ResDownloader.getInstance().clearAllDownloads();
        if (Pressed("检查场景AB")) checkSceneAB();
        if (Pressed("gmList", true)) UIManager.getInstance().Show("GmList");
        if (Pressed("map editor", true)) MapEditor.Toggle();
        // Closes too: its question would lie below the diagnostics.
        if (Pressed("修复客户端", true)) DataManager.getInstance().onRepairRes();
        // The button shows the present level and a press switches to the other. A level other than
        // Info counts as "warning", and a press then sets Info.
        var all = EngineLog.MinimumLevel == LogLevel.Info;
        if (Overlay.Button(all ? "log" : "warning", Wide, Size)) EngineLog.MinimumLevel = all ? LogLevel.Warning : LogLevel.Info;
    }

    void ClearLines()
    {
        // One lock around all four lists, so another holder of it can't find some cleared and
        // others not.
        lock (linesLock)
            foreach (var lines in (ReadOnlySpan<List<logdata>>)[logDatas, errorDatas, warningDatas, userLogDatas]) lines.Clear();
    }

    static void DownloadAgain()
    {
        DownloadManager.getInstance().resetClientVersionFile();
        GameFileUtil.DeleteFile(GameFileUtil.getPersistFilePath(GameVersionFile.VERSION_FILE));
        // Must come before restartDownload, or it would clear what that has just started.
        ResDownloader.getInstance().clearAllDownloads();
        ResDownloader.getInstance().restartDownload();
    }

    static void DrawSettings()
    {
        Overlay.BeginRow();
        if (Pressed("中配")) SetProfile(2, 0, 0);
        if (Pressed("低配")) SetProfile(3, 960, 640);
        if (Pressed("ui")) CameraManager.getInstance().SwitchUICamera();
        // Each camera is flipped by itself, so a mix of enabled and disabled ones stays a mix. The
        // search for MainCamera runs only on a press.
        if (Pressed("scene") && SceneObject.Find("MainCamera") is { } camera)
            foreach (var part in camera.FindAllBelow<Camera>()) part.Enabled = !part.Enabled;
        if (Overlay.Button("startRunTest", Size, 30)) ResTestor.startRunTest();
        if (Overlay.Button("stopRunTest", Size, 30)) ResTestor.stopRunTest();
        if (Overlay.Button("clearGC", Size, 30))
        {
            GameResManager.getInstance().clearGCImmediate();
            GamePoolManager.getInstance().ClearGameObjectPool();
            GamePoolManager.getInstance().ClearPool();
            Util.ClearMemory();
        }
        Overlay.EndRow();
    }

    static void SetProfile(int profile, int width, int height)
    {
        EngineConfig.setEngineProfile(profile);
        EngineConfig.setScreenResolution(width, height);
    }
}
