namespace Client;

/// <summary>
/// Any window or page of the main frame with its controller and its sample data: <c>--only NAME</c> picks those that hold the name.
/// The down key goes on to the next, the up key opens the same one anew with what was changed in its script and its sample data.
/// F9 shows the lights of the model in the window, to change and keep them.
/// </summary>
public sealed class WindowScene : ModelScene
{
    static WindowBench? bench;

    public override void Open()
    {
        var backdrop = AddCamera("MainCamera", default, Vector3.UnitZ);
        (backdrop.Clear, backdrop.Background, backdrop.CullingMask) = (CameraClear.Color, new(0.42f, 0.52f, 0.46f), 0);
        if (Files == null) return;
        Bench().Reveal(true);
        new SceneObject("Windows").AddComponent<Windows>().Begin(Gallery.Option("--only") ?? "");
    }

    /// <summary>The game behind the windows; all pages of one run share it.</summary>
    internal static WindowBench Bench()
    {
        if (!bench.Alive()) bench = WindowBench.Start(Files!, ProjectFolder, Gallery.Option("--content") is { } sources ? [sources] : []);
        return bench;
    }

    sealed class Windows : Component
    {
        List<WindowBench.Entry> entries = [];
        int shown;

        public void Begin(string name)
        {
            entries = bench!.Entries();
            var exact = entries.FindIndex(e => e.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
            shown = Math.Max(exact, 0);
            if (exact < 0)
            {
                var all = string.Join(", ", entries.Select(e => e.Name));
                entries.RemoveAll(e => !e.Name.Contains(name, StringComparison.OrdinalIgnoreCase));
                if (entries.Count == 0) EngineLog.Info($"There is no window \"{name}\". There are: {all}");
            }
            if (entries.Count > 0) Show();
        }

        public override void OnFrame()
        {
            if (Input.KeyDown(KeyCode.F9)) ModelLightPanel.Toggle();
            if (entries.Count == 0) return;
            if (Input.KeyDown(KeyCode.DownArrow)) shown = (shown + 1) % entries.Count;
            else if (!Input.KeyDown(KeyCode.UpArrow)) return;
            Show();
        }

        void Show()
        {
            var entry = entries[shown];
            EngineLog.Info($"{entry.Name} ({(entry.Controller.Length > 0 ? entry.Controller : "no controller")})");
            bench!.Show(entry);
        }

        public override void OnDestroyed()
        {
            if (!bench.Alive()) return;
            bench.CloseAll();
            bench.Reveal(false);
        }
    }
}
