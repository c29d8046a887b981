using System.Collections;

namespace Client;

/// <summary>
/// The game without server, login and map: managers, configuration, scripts, interface and an own role. Any window opens on it by its name,
/// with its controller and its sample data.
/// </summary>
public sealed class WindowBench : Component
{
    /// <summary>How long a window may load before its sample data go on.</summary>
    const int PatientFrames = 90;

    /// <summary>A window, or a page of the main frame; without a binding, a template as it stands.</summary>
    public sealed record Entry(string Name, string Template, string Controller, int[]? Page = null);

    BundleFile files = null!;
    string[] sources = [];
    SceneObject? plain;
    bool settled;

    /// <summary>The sample data have run to their end, or have failed.</summary>
    public bool Ready { get; private set; } = true;

    /// <summary>Begins the game on the built project. Scripts and sample data are read from the source folders, the last one first.</summary>
    public static WindowBench Start(BundleFile files, string project, params string[] sources)
    {
        AppConst.singlePlayer = true;
        (AppConst.useABModel, AppConst.luaUseAB, AppConst.supportUpdate) = (false, false, false);
        // The tables stay open: they are read row by row.
        ConfigStreams.UseFolder(project);
        EngineConfig.initLayer();
        AnimPriority.registerAnimPrioritys();
        new InitManagerCmd().Execute();
        foreach (var folder in sources)
            GameLuaClient.GetMainLuaState()!.AddLoader(path => Path.Combine(folder, "lua", path) is var file && File.Exists(file) ? File.ReadAllBytes(file) : null);

        DataManager.getInstance().m_isSceneLoading = false;
        GameStateMgr.getInstance().m_gameCurState = GameSceneState.STATE_GAME;
        Assets.Find<ObjectTemplate>("Assets/Resources/Prefab/UI/Base/UIRoot")!.Create().AddComponent<UIRoot>();
        UIManager.getInstance().m_UIRoot!.Transform.Find("SceneCanvas/titleCanvas")?.Owner.Active = false;
        UIManager.getInstance().Init((int)UIType.UI_LOGIN);
        UIManager.getInstance().Init((int)UIType.UI_GAME);
        GameMain.getInstance().AddTestRole();
        var bench = AppConst.getGameManagerNode().AddComponent<WindowBench>();
        (bench.files, bench.sources) = (files, sources);
        return bench;
    }

    /// <summary>Hides the whole game, or brings it back.</summary>
    public void Reveal(bool shown)
    {
        Owner.Active = shown;
        UIManager.getInstance().m_UIRoot!.Active = shown;
    }

    /// <summary>All that can be opened, in a fixed order: windows, pages, and the templates that neither uses.</summary>
    public List<Entry> Entries()
    {
        const string folder = "assets/resources/prefab/ui/";
        var all = UIManager.getInstance().Bindings
            .Select(b => new Entry(b.uiName, b.prefabPath is { Length: > 0 } path ? path : b.uiName, b.className)).ToList();
        if (all.Exists(e => e.Name == UINameDict.UIFrame))
            foreach (var frame in DataManager.getInstance().mainUIElementCfgDict!.Values)
                all.AddRange(frame.elementList.Select(p => new Entry(p.prefabName, p.prefabName, p.className, [frame.id, p.tabID, 0])));
        var templates = files.Names.Where(n => n.StartsWith(folder, StringComparison.Ordinal) && n.EndsWith(".prefab", StringComparison.Ordinal))
            .Select(n => n[folder.Length..^".prefab".Length]).ToHashSet(StringComparer.OrdinalIgnoreCase);
        all.RemoveAll(e => !templates.Contains(e.Template));
        templates.ExceptWith(all.Select(e => e.Template));
        all.AddRange(templates.Order(StringComparer.Ordinal).Select(name => new Entry(name, name, "")));
        return all;
    }

    /// <summary>Closes what is open and opens this one. Its sample data go on when it is there.</summary>
    public void Show(Entry entry)
    {
        StopRoutines();
        CloseAll();
        Ready = false;
        StartRoutine(Open(entry));
    }

    public void CloseAll()
    {
        var ui = UIManager.getInstance();
        foreach (var name in ui.m_loadedUIs.Keys.ToArray()) ui.Close(name);
        Objects.Destroy(plain);
        plain = null;
    }

    IEnumerator Open(Entry entry)
    {
        var ui = UIManager.getInstance();
        if (!settled)
        {
            // The own body brings joystick and skill bar along.
            for (var i = 0; i < PatientFrames && ui.getJoystickGroup((int)EMoveJoystickType.Player) is { group.Active: false }; i++) yield return null;
            settled = true;
            ui.setJoystickVisible(false);
            CloseAll();
        }
        GiveOwnRole();
        var name = entry.Page == null ? entry.Name : UINameDict.UIFrame;
        var sample = WindowSample.Read(sources, entry);
        while (sample is { opens: false } && sample.Continue()) yield return null;
        if (entry.Controller.Length == 0) plain = PutUp(entry.Template);
        else if (entry.Page is [var frame, var tab, ..]) ui.ShowMainFrame(frame, tab, 0);
        else ui.Show(name, sample?.data);
        for (var i = 0; i < PatientFrames && plain == null && !ui.IsShow(name); i++) yield return null;
        while (sample?.Continue() == true) yield return null;
        Ready = true;
    }

    /// <summary>What the windows before have changed of it is forgotten.</summary>
    static void GiveOwnRole()
    {
        var me = GameMain.getInstance().m_SelfPlayer;
        if (me.roleVo is not { } role) return;
        me.setMainData(new() { tempID = role.tempID, level = 30, hp = 700, maxhp = 900, exp = 3000, nextexp = 10000, gold = 2500, diamond = 2500, bindMoney = 120000, money = 4000, moveSpeed = 220 });
        (role.name, role.level, role.hp, role.maxHp) = ("Ann", 30, 700, 900);
        me.setRoleVo(role);
    }

    static SceneObject? PutUp(string template)
    {
        var parent = UIManager.getInstance().GetParentTransform((int)UICanvasType.PopupCanvas)!;
        var made = Assets.Find<ObjectTemplate>("Assets/Resources/Prefab/UI/" + template)?.Create(parent);
        made?.SetLayerBelow(parent.Owner.Layer);
        made?.Active = true;
        return made;
    }
}
