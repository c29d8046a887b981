using System.Text.RegularExpressions;
using Client;
using Engine;

namespace ContentTool;

/// <summary>
/// Makes an instance of every built template, so that values which a component refuses come to light; then opens every window with its
/// controller and its sample data, so that parts which its template lacks do.
/// </summary>
static partial class Trial
{
    const int FramesToSettle = 10, MostFrames = 1000;

    [GeneratedRegex("""self:(node|part|write|press|reveal|picture|switch|slide|await)\("(?<path>[^"]+)"\s*[,)]""")]
    private static partial Regex Lookups();

    /// <summary>Where Lua says that something is wrong: "UI/Notes.lua:12".</summary>
    [GeneratedRegex(@"(?<![\w/])(?<file>[\w/]+\.lua):(?<line>\d+)")]
    private static partial Regex LuaPlaces();

    public static void Run(BuildContext build)
    {
        var complaints = new List<string>();
        void Collect(LogLine line)
        {
            if (line.Level >= LogLevel.Warning) complaints.Add(line.Text);
        }

        using var run = new Runtime(new RuntimeOptions { Folder = build.PathOf("trial"), StreamingFolder = build.PathOf("app") });
        EngineConfig.nameLayers();
        EngineLog.Written += Collect;
        try
        {
            var project = build.PathOf("Assets");
            var files = Assets.Mount(project);
            MakeTemplates(files, complaints);
            if (complaints.Count > 0) throw new ContentException(string.Join('\n', complaints));
            // The build has filled the old ones.
            DataManager.setInstance(new DataManager());
            GameTblManager.Reopen();
            new SceneObject("MainCamera").AddComponent<Camera>();
            OpenWindows(run, WindowBench.Start(files, project, [.. build.Options.Sources]), build.Sources, complaints);
            // Scripts go on with nothing, and may want to.
            foreach (var read in GameLuaClient.GetMainLuaState()!.UnknownReads) build.Doubt(InSources($"{read.Place}: {read.Class} has no \"{read.Member}\""));
        }
        finally
        {
            EngineLog.Written -= Collect;
        }
        if (complaints.Count > 0) throw new ContentException(string.Join('\n', complaints));
    }

    static void MakeTemplates(BundleFile files, List<string> complaints)
    {
        // Below an inactive parent no callback runs: the game itself isn't there.
        var parent = new SceneObject("trial") { Active = false };
        foreach (string name in files.Names)
        {
            if (!name.EndsWith(".prefab", StringComparison.Ordinal)) continue;
            int before = complaints.Count;
            var made = files.Load<ObjectTemplate>(name)?.Create(parent.Transform);
            Explain(complaints, before, name);
            Objects.DestroyNow(made);
        }
    }

    static void OpenWindows(Runtime run, WindowBench bench, SourceTree sources, List<string> complaints)
    {
        foreach (var window in bench.Entries())
        {
            if (window.Controller.Length == 0) continue;
            int before = complaints.Count;
            bench.Show(window);
            for (int i = 0; i < MostFrames && !bench.Ready; i++) run.Step(1f / 45);
            for (int i = 0; i < FramesToSettle; i++) run.Step(1f / 45);
            FindParts(window, sources);
            Explain(complaints, before, $"{window.Name} ({window.Controller})");
        }
    }

    /// <summary>A script looks up some parts only when somebody presses something.</summary>
    static void FindParts(WindowBench.Entry window, SourceTree sources)
    {
        string file = $"lua/{window.Controller}.lua";
        if (sources.Find(file) == null || UIManager.getInstance().m_loadedUIs.GetValueOrDefault(window.Name)?.getAssetItemAsGameObject().OrNull() is not { } opened) return;
        foreach (Match lookup in Lookups().Matches(ScriptText.Plain(sources.Read(file)))) opened.Part(lookup.Groups["path"].Value);
    }

    static void Explain(List<string> complaints, int from, string where)
    {
        for (int i = from; i < complaints.Count; i++)
        {
            string text = complaints[i] = InSources(complaints[i]);
            if (!text.StartsWith(where, StringComparison.Ordinal) && !text.StartsWith("lua/", StringComparison.Ordinal)) complaints[i] = $"{where}: {text}";
        }
    }

    static string InSources(string text) => LuaPlaces().Replace(text, "lua/${file}(${line})");
}
