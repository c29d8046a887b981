namespace Client;

/// <summary>The effects in rows, begun anew every two seconds; with <c>--only NAME</c> those whose path holds the name.</summary>
public sealed class SkillsScene : ModelScene
{
    // What belongs to a body's middle or head stands higher; names without an entry lie on the ground.
    static readonly (string Part, float Height)[] heights =
    [
        ("cut_", 1), ("hit", 1), ("bite", 1), ("haste.", 1), ("level", 1), ("1000050", 1), ("1000185", 1),
        ("task", 1.5f), ("bolt", 1), ("thorn", 1), ("trace", 1), ("beam", 1),
    ];

    public override void Open()
    {
        string only = Gallery.Option("--only") ?? "/";
        string[] shown = [.. Templates("assets/resources/projectart/skill/").Where(n => n.Contains(only, StringComparison.OrdinalIgnoreCase))];
        int columns = Math.Max(1, (int)MathF.Ceiling(MathF.Sqrt(shown.Length * 1.8f - 0.8f)));
        float far = Math.Max(columns, 3), middle = (shown.Length - 1) / columns * 1.5f;
        var camera = Stage(new(0, 2.4f + far, middle - far * 2.4f - 1.4f), new(0, 0.7f, middle));
        (camera.FieldOfView, camera.Background) = (45, new(0.07f, 0.09f, 0.14f));
        Atmosphere.Sky = null;
        Atmosphere.Ambient = new(0.25f, 0.26f, 0.36f);
        Scenes.Roots.First(r => r.Name == "Sun").GetComponent<Light>()!.Color = new(0.25f, 0.25f, 0.3f);
        for (int i = 0; i < shown.Length; i++)
        {
            float up = heights.FirstOrDefault(h => shown[i].Contains(h.Part)).Height;
            if (Add(shown[i], new((i % columns - (columns - 1) / 2f) * 3, up, i / columns * 3), 0) is { } effect) effect.AddComponent<Again>();
        }
    }

    sealed class Again : Component
    {
        public override void OnFirstFrame() => CallEvery("Restart", 2, 2);

        void Restart()
        {
            foreach (var emitter in Owner.FindAllBelow<Particles>()) emitter.Replay();
        }
    }
}
