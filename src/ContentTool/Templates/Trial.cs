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

    public static void Run(string folder, IReadOnlyList<string> sources)
    {
        var complaints = new List<string>();
        void Collect(LogLine line)
        {
            if (line.Level >= LogLevel.Warning) complaints.Add(line.Text);
        }

        using var run = new Runtime(new RuntimeOptions { Folder = Path.Combine(folder, "trial"), StreamingFolder = Path.Combine(folder, "app") });
        EngineConfig.nameLayers();
        EngineLog.Written += Collect;
        try
        {
            var project = Path.Combine(folder, "Assets");
            var files = Assets.Mount(project);
            MakeTemplates(files, complaints);
            if (complaints.Count > 0) throw new ContentException(string.Join('\n', complaints));
            // The build has filled the old ones.
            DataManager.setInstance(new DataManager());
            GameTblManager.Reopen();
            new SceneObject("MainCamera").AddComponent<Camera>();
            OpenWindows(run, WindowBench.Start(files, project, [.. sources]), new(sources), complaints);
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
        for (int i = from; i < complaints.Count; i++) if (!complaints[i].StartsWith(where, StringComparison.Ordinal)) complaints[i] = $"{where}: {complaints[i]}";
    }
}
