namespace Client;

/// <summary>Shows what the content tool has made. Without built content the page stays empty and says so in the log.</summary>
public abstract class ModelScene : GalleryScene
{
    protected const string Creatures = "Assets/Resources/ProjectArt/Creatures/";

    BundleFile? files;

    /// <summary>The compiled project lies beside the program's own folder.</summary>
    internal BundleFile? Files
    {
        get
        {
            if (files != null) return files;
            string folder = Storage.StreamingPath.Length == 0 ? "" : Path.Combine(Storage.StreamingPath, "..", "Assets");
            if (!Directory.Exists(folder)) return null;
            EngineConfig.nameLayers();
            ComponentTypes.RegisterAll(typeof(ModelScene).Assembly);
            files = Assets.Mount(folder);
            foreach (string name in files.Names)
                if (name.EndsWith(".shader", StringComparison.Ordinal)) files.Load<Shader>(name);
            return files;
        }
    }

    protected IEnumerable<string> Templates(string folder) =>
        Files?.Names.Where(n => n.StartsWith(folder.ToLowerInvariant(), StringComparison.Ordinal) && n.EndsWith(".prefab", StringComparison.Ordinal)) ?? [];

    internal SceneObject? Add(string template, Vector3 at, float yaw = 180, Transform? parent = null)
    {
        if (Files?.Load<ObjectTemplate>(template) is not { } found)
        {
            EngineLog.Info($"The gallery shows no {template}: the content isn't built.");
            return null;
        }
        var made = found.Create(parent);
        made.Transform.LocalPosition = at;
        made.Transform.LocalEuler = new(0, yaw, 0);
        return made;
    }

    protected static void Stage(Vector3 from, Vector3 to)
    {
        Atmosphere.Sky = new("Engine/Sky");
        Atmosphere.Ambient = new(0.5f, 0.5f, 0.58f);
        AddSun(new(0.5f, -1, 0.7f), new(0.75f, 0.72f, 0.62f));
        var grass = Colored("Engine/Lit", new(0.52f, 0.66f, 0.4f));
        AddMesh("Ground", Mesh.Ground(60, 60, 10), grass, default);
        AddCamera("MainCamera", from, to).Owner.Tag = "MainCamera";
    }
}

/// <summary>Somebody walks in a circle, stops, strikes and takes the next weapon; each weapon brings its own movements.</summary>
public sealed class HeroScene : ModelScene
{
    public override void Open()
    {
        Stage(new(0, 2.6f, -5.6f), new(0, 0.9f, 0));
        if (Add(Creatures + "character/101.prefab", new(0, 0, -1.6f)) is not { } hero) return;
        var life = hero.AddComponent<Life>();
        life.Scene = this;
    }

    sealed class Life : Component
    {
        const float Radius = 1.6f, Pace = 2.6f;
        static readonly (string Weapon, int Job)[] held = [("sword", 101), ("bow", 102), ("staff", 103), ("blades", 104)];

        public HeroScene Scene = null!;
        readonly List<SceneObject> weapons = [];
        Animator animator = null!;
        int now = -1, strike;
        float way;

        public override void OnFirstFrame()
        {
            animator = GetComponent<Animator>()!;
            Take();
        }

        void Take()
        {
            foreach (var weapon in weapons) Objects.Destroy(weapon);
            weapons.Clear();
            now = (now + 1) % held.Length;
            var (name, job) = held[now];
            foreach (string hand in name == "bow" ? ["L"] : name == "blades" ? new[] { "L", "R" } : ["R"])
                if (Scene.Add($"{Creatures}weapon/{name}.prefab", default, 0, Transform.Find("Bip01/wuqiZD" + hand)) is { } weapon) weapons.Add(weapon);
            // The movements of whoever usually holds it.
            if (Scene.Files!.Load<ObjectTemplate>($"{Creatures}character/{job}.prefab")?.Create() is { } owner)
            {
                animator.Graph = owner.GetComponent<Animator>()!.Graph;
                Objects.DestroyNow(owner);
            }
            (way, strike) = (0, 0);
            animator.Play("run", 0, 0);
        }

        public override void OnFrame()
        {
            if (strike == 0)
            {
                way += Pace * GameTime.Delta;
                float angle = way / Radius;
                Transform.Position = new(-MathF.Sin(angle) * Radius, 0, -MathF.Cos(angle) * Radius);
                Transform.Euler = new(0, angle * 180 / MathF.PI - 90, 0);
                if (angle < MathF.Tau) return;
                Transform.Euler = new(0, 205, 0);
            }
            else if (animator.Current().Time < 1) return;
            if (++strike > 4) Take();
            else animator.Play("attack" + strike, 0, 0);
        }
    }
}

/// <summary>The six jobs with their weapons, each in a movement of its own. Space goes on to the next movement.</summary>
public sealed class PeopleScene : ModelScene
{
    static readonly string[] movements = ["idle", "idle_fight", "run", "attack1", "attack2", "attack3", "attack4", "cast", "spell", "dance", "roleDisplay_ui", "hit", "die", "jump", "Roll", "gather", "hang", "quicknear", "ride_idle"];

    public override void Open()
    {
        Stage(new(0, 1.35f, -3.4f), new(0, 0.95f, 0));
        string[] weapons = ["sword", "bow", "staff", "blades", "sword", "bow"];
        for (int i = 0; i < 6; i++)
        {
            if (Add($"{Creatures}character/{101 + i}.prefab", new(i * 1.1f - 2.75f, 0, 0), 205 - i * 10) is not { } person) return;
            if (weapons[i] != "bow") Add($"{Creatures}weapon/{weapons[i]}.prefab", default, 0, person.Transform.Find("Bip01/wuqiZDR"));
            if (weapons[i] is "bow" or "blades") Add($"{Creatures}weapon/{weapons[i]}.prefab", default, 0, person.Transform.Find("Bip01/wuqiZDL"));
            person.AddComponent<Moving>();
        }
    }

    sealed class Moving : Component
    {
        public int Shown;
        Animator? animator;

        public override void OnFrame()
        {
            animator ??= GetComponent<Animator>()!;
            if (Input.KeyDown(KeyCode.Space)) Shown = (Shown + 1) % movements.Length;
            if (animator.Current() is var now && (!now.Is(movements[Shown]) || !now.Loops && now.Time >= 1.1f)) animator.Play(movements[Shown], 0, 0);
        }
    }
}

/// <summary>A mount that runs with two riders, one that stands, and somebody with wings.</summary>
public sealed class RidersScene : ModelScene
{
    public override void Open()
    {
        Stage(new(0, 2.1f, -5.4f), new(0, 1.1f, 0));
        foreach (var (x, yaw, mount, rider) in new[] { (-1.7f, 115f, "run", "ride_run"), (1.6f, 215f, "idle", "ride_idle") })
        {
            if (Add(Creatures + "horse/stag.prefab", new(x, 0, 0), yaw) is not { } stag) return;
            stag.GetComponent<Animator>()!.Play(mount);
            Seat(stag, "seat1", 102, "bow", "wuqiZDL", rider);
            if (mount == "run") Seat(stag, "seat2", 103, "staff", "wuqiZDR", rider);
        }
        if (Add(Creatures + "character/104.prefab", new(0, 0, 2.2f), 180) is { } winged) Add(Creatures + "wing/blue.prefab", default, 180, winged.Transform.Find("Bip01/Bip01 Pelvis/Bip01 Spine/Bip01 Spine1/chibangZD"));
        if (Add(Creatures + "character/101.prefab", new(-0.2f, 0, -1.2f), 30) is { } back) Add(Creatures + "wing/red.prefab", default, 180, back.Transform.Find("Bip01/Bip01 Pelvis/Bip01 Spine/Bip01 Spine1/chibangZD"));
    }

    void Seat(SceneObject mount, string seat, int job, string weapon, string hand, string movement)
    {
        if (Add($"{Creatures}character/{job}.prefab", default, 0, mount.Transform.Find(seat)) is not { } rider) return;
        rider.GetComponent<Animator>()!.Play(movement);
        Add($"{Creatures}weapon/{weapon}.prefab", default, 0, rider.Transform.Find("Bip01/" + hand));
    }
}

/// <summary>The effects in rows, begun anew every two seconds; with <c>--only NAME</c> those whose path holds the name.</summary>
public sealed class SkillsScene : ModelScene
{
    public override void Open()
    {
        string only = App.Arguments.SkipWhile(a => a != "--only").Skip(1).FirstOrDefault() ?? "/";
        string[] shown = [.. Templates("assets/resources/projectart/skill/").Where(n => n.Contains(only, StringComparison.OrdinalIgnoreCase))];
        int columns = Math.Max(1, (int)MathF.Ceiling(MathF.Sqrt(shown.Length * 1.8f - 0.8f)));
        Stage(new(0, 2 + columns * 0.62f, -columns * 0.62f - 2.6f), new(0, 0.5f, columns * 0.5f));
        Atmosphere.Sky = null;
        Atmosphere.Ambient = new(0.25f, 0.26f, 0.36f);
        Scenes.Roots.First(r => r.Name == "Sun").GetComponent<Light>()!.Color = new(0.25f, 0.25f, 0.3f);
        for (int i = 0; i < shown.Length; i++)
        {
            // What belongs to a body's middle stands higher.
            float up = shown[i].Contains("cut_") || shown[i].Contains("hit") || shown[i].Contains("bite") || shown[i].Contains("haste.") || shown[i].Contains("level") || shown[i].Contains("1000050") ? 1 : shown[i].Contains("task") ? 1.5f : shown[i].Contains("bolt") || shown[i].Contains("thorn") || shown[i].Contains("trace") || shown[i].Contains("beam") ? 1 : 0;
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

/// <summary>Moments of movements side by side, a row for each. Space goes on to the next job, the down key to the next movements.</summary>
public sealed class MovementsScene : ModelScene
{
    const int Rows = 4, Columns = 10;

    public override void Open()
    {
        var camera = AddCamera("MainCamera", new(0, 0, -20), default);
        (camera.Clear, camera.Background, camera.Orthographic, camera.OrthographicSize) = (CameraClear.Color, new(0.55f, 0.62f, 0.68f), true, Rows * 1.12f);
        camera.Owner.Tag = "MainCamera";
        AddSun(new(0.5f, -1, 0.7f), new(0.75f, 0.72f, 0.62f));
        Atmosphere.Ambient = new(0.5f, 0.5f, 0.58f);
        var sheet = new SceneObject("Sheet").AddComponent<Sheet>();
        sheet.Scene = this;
        string[] arguments = Runtime.Current.Options.Arguments;
        int at = Array.IndexOf(arguments, "--sheet");
        if (at >= 0 && at + 1 < arguments.Length && int.TryParse(arguments[at + 1], out int first)) (sheet.Job, sheet.Page) = (first / 10, first % 10);
    }

    sealed class Sheet : Component
    {
        static readonly string[][] pages =
        [
            ["attack1", "attack2", "attack3", "attack4"], ["run", "idle_fight", "cast", "hit"], ["die", "jump", "Roll", "quicknear"], ["roleDisplay", "dance", "gather", "up_ride"],
            ["idle", "spell", "hang", "ride_run"], ["idle", "run", "attack", "die"], ["idle", "run", "rideup", "ridedown"],
        ];
        static readonly string[] beasts = ["npc/wolf", "npc/bull", "horse/stag"];

        public MovementsScene Scene = null!;
        public int Job, Page;
        int shownJob = -1, shownPage = -1;

        public override void OnFrame()
        {
            if (Input.KeyDown(KeyCode.Space)) Job = (Job + 1) % (6 + beasts.Length);
            if (Input.KeyDown(KeyCode.DownArrow)) Page = (Page + 1) % pages.Length;
            if (shownJob == Job && shownPage == Page) return;
            (shownJob, shownPage) = (Job, Page);
            for (int i = Transform.ChildCount - 1; i >= 0; i--) Objects.Destroy(Transform.Child(i).Owner);
            string[] weapons = ["sword", "bow", "staff", "blades", "sword", "bow"];
            for (int row = 0; row < Rows; row++)
                for (int column = 0; column < Columns; column++)
                {
                    string model = Job < 6 ? $"character/{101 + Job}" : beasts[Job - 6];
                    if (Scene.Add($"{Creatures}{model}.prefab", new(column * 1.6f - (Columns - 1) * 0.8f, (Rows - 1 - row) * 2.24f - 4.3f, 0), 125, Transform) is not { } person) return;
                    if (Job < 6 && weapons[Job] != "bow") Scene.Add($"{Creatures}weapon/{weapons[Job]}.prefab", default, 0, person.Transform.Find("Bip01/wuqiZDR"));
                    if (Job < 6 && weapons[Job] is "bow" or "blades") Scene.Add($"{Creatures}weapon/{weapons[Job]}.prefab", default, 0, person.Transform.Find("Bip01/wuqiZDL"));
                    var animator = person.GetComponent<Animator>()!;
                    animator.Play(pages[Page][row], 0, column / (float)Columns);
                    animator.Advance(0);
                    animator.Enabled = false;
                }
        }
    }
}

/// <summary>All models in rows; with <c>--only NAME</c> those whose path holds the name.</summary>
public sealed class ModelsScene : ModelScene
{
    public override void Open()
    {
        string only = App.Arguments.SkipWhile(a => a != "--only").Skip(1).FirstOrDefault() ?? "/";
        string[] shown = [.. Templates(Creatures).Where(n => n.Contains(only, StringComparison.OrdinalIgnoreCase) && !n.Contains("_ui."))];
        int columns = Math.Max(1, (int)MathF.Ceiling(MathF.Sqrt(shown.Length * 2f - 1))), rows = (shown.Length + columns - 1) / columns;
        Stage(new(0, 1 + rows * 0.85f, -columns * 0.72f - 1.7f), new(0, 0.5f, rows * 0.42f));
        for (int i = 0; i < shown.Length; i++) Add(shown[i], new((i % columns - (columns - 1) / 2f) * 1.8f, 0, (rows - 1 - i / columns) * 2.1f), 215);
    }
}
