namespace Client;

/// <summary>One window's template as it stands, without its controller: <c>--only LoginUI</c> names it, the down key goes on to the next.</summary>
public sealed class WindowScene : ModelScene
{
    public override void Open()
    {
        var canvas = AddCanvas(new(0.42f, 0.52f, 0.46f));
        // Models in windows stand far before and behind them.
        (canvas.Camera!.Near, canvas.Camera.Far) = (-6000, 6000);
        string only = Gallery.Option("--only") ?? "/";
        var shown = canvas.Owner.AddComponent<Shown>();
        shown.Names = [.. Templates("assets/resources/prefab/ui/").Where(n => n.Contains(only, StringComparison.OrdinalIgnoreCase))];
        shown.Next = Math.Max(0, Array.FindIndex(shown.Names, n => n.EndsWith("/loginui.prefab", StringComparison.Ordinal)));
    }

    sealed class Shown : Component
    {
        public string[] Names = [];
        public int Next;

        public override void OnFirstFrame() => Turn();

        public override void OnFrame()
        {
            if (Input.KeyDown(KeyCode.DownArrow)) Turn();
        }

        void Turn()
        {
            for (int i = Transform.ChildCount - 1; i >= 0; i--) Objects.Destroy(Transform.Child(i).Owner);
            if (Names.Length == 0) return;
            string name = Names[Next++ % Names.Length];
            EngineLog.Info(name);
            // Its controllers stay asleep: they want the game.
            var made = Files!.Load<ObjectTemplate>(name)!.Create(Transform);
            made.Active = true;
        }
    }
}
