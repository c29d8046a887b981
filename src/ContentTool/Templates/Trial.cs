using Client;
using Engine;

namespace ContentTool;

/// <summary>Makes an instance of every built template, so that values which a component refuses come to light.</summary>
static class Trial
{
    public static void Run(string folder)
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
            var files = Assets.Mount(Path.Combine(folder, "Assets"));
            // Below an inactive parent no callback runs: the game itself isn't there.
            var parent = new SceneObject("trial") { Active = false };
            foreach (string name in files.Names)
            {
                if (!name.EndsWith(".prefab", StringComparison.Ordinal)) continue;
                int before = complaints.Count;
                var made = files.Load<ObjectTemplate>(name)?.Create(parent.Transform);
                for (int i = before; i < complaints.Count; i++) complaints[i] = $"{name}: {complaints[i]}";
                Objects.DestroyNow(made);
            }
        }
        finally
        {
            EngineLog.Written -= Collect;
        }
        if (complaints.Count > 0) throw new ContentException(string.Join('\n', complaints));
    }
}
