/*
 * Shows models and effects from the built content. ModelScene mounts the content on the first use
 * of Files, makes objects from its templates through Add, and on top of that arms people, lays
 * shadows and sets up a lit stage. The pages below it place people, mounts, effects or models, and
 * use small components of their own for what changes from frame to frame. Add gives null when a
 * template can't be had, so callers check its result before going on.
 */
namespace Client;

/// <summary>Shows what the content tool has made. Without built content the page stays empty and says so in the log.</summary>
public abstract class ModelScene : GalleryScene
{
    protected const string Creatures = "Assets/Resources/ProjectArt/Creatures/";

    /// <summary>
    /// Indexed by job - 101: 101 has the sword, 103 the staff, 106 the bow.
    /// </summary>
    static readonly string[] weapons = ["sword", "bow", "staff", "blades", "sword", "bow"];

    /// <summary>
    /// Stays null until the content has been mounted; each page object keeps its own.
    /// </summary>
    BundleFile? files;

    /// <summary>The compiled project lies beside the program's own folder.</summary>
    internal BundleFile? Files
    {
        get
        {
            // Only success is remembered: while the folder is missing, each use looks for it again
            // and gives null.
            if (files != null) return files;
            // Without a streaming path the folder is empty, which Directory.Exists answers with
            // false.
            string folder = Storage.StreamingPath.Length == 0 ? "" : Path.Combine(Storage.StreamingPath, "..", "Assets");
            if (!Directory.Exists(folder)) return null;
            // Layer names and component types are set up before anything is loaded, so that they
            // are known when templates are read.
            EngineConfig.nameLayers();
            ComponentTypes.RegisterAll(typeof(ModelScene).Assembly);
            files = Assets.Mount(folder);
            // The shaders are loaded for the effect alone, ahead of any template; the results are
            // dropped.
            foreach (string name in files.Names)
                if (name.EndsWith(".shader", StringComparison.Ordinal)) files.Load<Shader>(name);
            return files;
        }
    }

    /// <summary>
    /// The folder is lowered but the names are compared as they are, so the content's names have to
    /// be in lower case. Without content the sequence is empty.
    /// </summary>
    protected IEnumerable<string> Templates(string folder) =>
        Files?.Names.Where(n => n.StartsWith(folder.ToLowerInvariant(), StringComparison.Ordinal) && n.EndsWith(".prefab", StringComparison.Ordinal)) ?? [];

    /// <summary>
    /// Position and yaw are relative to the parent. The usual yaw of 180 faces -Z, where the
    /// cameras of these pages stand.
    /// </summary>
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

    /// <summary>One of the jobs 101 to 106 with what it usually holds, on a shadow unless it sits on something.</summary>
    internal SceneObject? AddPerson(int job, Vector3 at, float yaw = 180, Transform? parent = null)
    {
        if (Add($"{Creatures}character/{job}.prefab", at, yaw, parent) is not { } person) return null;
        Arm(person, weapons[job - 101]);
        if (parent == null) AddShadow(person, 0.7f);
        return person;
    }

    /// <summary>Bows belong in the left hand, blades in both.</summary>
    internal List<SceneObject> Arm(SceneObject person, string weapon)
    {
        // The letters end the names of the hand nodes: a bow gives L, blades L and R, anything
        // else R.
        string[] hands = weapon == "bow" ? ["L"] : weapon == "blades" ? ["L", "R"] : ["R"];
        // The spread makes the weapons at once; a lazy query would make none for AddPerson, which
        // ignores the result. OfType drops the nulls of missing templates, so the list holds only
        // what was made.
        return [.. hands.Select(hand => Add($"{Creatures}weapon/{weapon}.prefab", default, 0, person.Transform.Find("Bip01/wuqiZD" + hand))).OfType<SceneObject>()];
    }

    protected void AddShadow(SceneObject under, float width) => AddSpot(default, width, under.Transform);

    /// <summary>
    /// The height given is replaced by 0.02, just above the ground, so that the two surfaces don't
    /// cover each other by turns. The quad is then turned flat.
    /// </summary>
    protected void AddSpot(Vector3 at, float width, Transform? parent = null)
    {
        if (Add("Assets/Resources/Prefab/QuadShadow.prefab", at with { Y = 0.02f }, 0, parent) is not { } shadow) return;
        (shadow.Transform.LocalEuler, shadow.Transform.LocalScale) = (new(90, 0, 0), new(width, width, 1));
    }

    protected static Camera Stage(Vector3 from, Vector3 to)
    {
        Atmosphere.Sky = new("Engine/Sky");
        Atmosphere.Ambient = new(0.5f, 0.5f, 0.58f);
        // SkillsScene finds this light again by its object's name, "Sun", to dim it.
        AddSun(new(0.5f, -1, 0.7f), new(0.75f, 0.72f, 0.62f));
        var grass = Colored("Engine/Lit", new(0.52f, 0.66f, 0.4f));
        AddMesh("Ground", Mesh.Ground(60, 60, 10), grass, default);
        var camera = AddCamera("MainCamera", from, to);
        camera.Owner.Tag = "MainCamera";
        return camera;
    }
}

/// <summary>Somebody walks in a circle, stops, strikes and takes the next weapon; each weapon brings its own movements.</summary>
public sealed class HeroScene : ModelScene
{
    public override void Open()
    {
        Stage(new(0, 1.6f, -3.6f), new(0, 0.95f, 0)).FieldOfView = 50;
        if (Add(Creatures + "character/101.prefab", new(0, 0, -0.8f)) is not { } hero) return;
        AddShadow(hero, 0.7f);
        var life = hero.AddComponent<Life>();
        // Set before the first frame, because OnFirstFrame calls Take, which arms the hero through
        // the scene.
        life.Scene = this;
    }

    /// <summary>
    /// Strike tells the state: 0 is walking, 1 to 4 is the blow being played. A round on the circle
    /// leads to the first blow, the end of each blow to the next, and the end of the fourth to
    /// Take, which starts a new round.
    /// </summary>
    sealed class Life : Component
    {
        /// <summary>
        /// One round is 2π * 0.8, about 5.03 long, so at a pace of 2.2 it takes about 2.3 seconds.
        /// </summary>
        const float Radius = 0.8f, Pace = 2.2f;
        static readonly (string Weapon, int Job)[] held = [("sword", 101), ("bow", 102), ("staff", 103), ("blades", 104)];

        public HeroScene Scene = null!;
        List<SceneObject> weapons = [];
        Animator animator = null!;
        /// <summary>
        /// Starts at -1 so that the first Take comes to entry 0, the sword.
        /// </summary>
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
            now = (now + 1) % held.Length;
            var (name, job) = held[now];
            weapons = Scene.Arm(Owner, name);
            // The movements of whoever usually holds it.
            if (Scene.Files!.Load<ObjectTemplate>($"{Creatures}character/{job}.prefab")?.Create() is { } owner)
            {
                // The graph is taken from a person made just for this and removed at once. Files
                // can't be null here, since the hero came from it.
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
                // Distance over radius is the angle in radians. At 0 the hero stands at (0, 0,
                // -0.8), where Open put him, with a yaw of -90, which looks along the circle
                // toward -X.
                float angle = way / Radius;
                Transform.Position = new(-MathF.Sin(angle) * Radius, 0, -MathF.Cos(angle) * Radius);
                Transform.Euler = new(0, angle * 180 / MathF.PI - 90, 0);
                if (angle < MathF.Tau) return;
                // The round is done: turns him toward the camera for the blows and falls through
                // to the first.
                Transform.Euler = new(0, 205, 0);
            }
            else if (animator.Current().Time < 1) return;
            // Counts up first, so the blows are attack1 to attack4; the fifth time it takes the
            // next weapon, which sets strike back to 0.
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
        Stage(new(0, 1.6f, -4), new(0, 0.95f, 0));
        // The row runs from x = -2.75 to 3 while the yaw falls from 205 to 155, so the six stand
        // fanned out.
        for (int i = 0; i < 6; i++) AddPerson(101 + i, new(i * 1.15f - 2.75f, 0, 0), 205 - i * 10)?.AddComponent<Moving>();
    }

    sealed class Moving : Component
    {
        /// <summary>
        /// Each person counts alone, but all start at 0 and read the same key, so they stay in
        /// step.
        /// </summary>
        public int Shown;
        Animator? animator;

        public override void OnFrame()
        {
            animator ??= GetComponent<Animator>()!;
            if (Input.KeyDown(KeyCode.Space)) Shown = (Shown + 1) % movements.Length;
            // Starts the movement when another is playing, or again when one that doesn't loop is
            // past its end; 1.1 instead of 1 holds the last pose for a tenth of its length.
            if (animator.Current() is var now && (!now.Is(movements[Shown]) || !now.Loops && now.Time >= 1.1f)) animator.Play(movements[Shown], 0, 0);
        }
    }
}

/// <summary>A mount that runs with two riders, one that stands, and somebody with wings.</summary>
public sealed class RidersScene : ModelScene
{
    public override void Open()
    {
        Stage(new(0, 2.2f, -5), new(0, 1.1f, 0));
        foreach (var (x, yaw, mount, rider) in new[] { (-2.3f, 120f, "run", "ride_run"), (2.4f, 215f, "idle", "ride_idle") })
        {
            if (Add(Creatures + "horse/stag.prefab", new(x, 0, 0), yaw) is not { } stag) return;
            AddShadow(stag, 1.1f);
            stag.GetComponent<Animator>()!.Play(mount);
            Seat(stag, "seat1", 102, rider);
            if (mount == "run") Seat(stag, "seat2", 103, rider);
        }
        AddWinged(104, new(0.75f, 0, 0.4f), 190, "blue");
        AddWinged(101, new(-0.55f, 0, -0.5f), 20, "red");
    }

    /// <summary>
    /// With the seat as parent the rider moves with the mount and gets no shadow. If the person
    /// can't be made, the whole chain is skipped.
    /// </summary>
    void Seat(SceneObject mount, string seat, int job, string movement) =>
        AddPerson(job, default, 0, mount.Transform.Find(seat))?.GetComponent<Animator>()!.Play(movement);

    /// <summary>
    /// The wings hang on a node of the spine, so they follow the body's movement.
    /// </summary>
    void AddWinged(int job, Vector3 at, float yaw, string wings)
    {
        if (AddPerson(job, at, yaw) is { } person)
            Add($"{Creatures}wing/{wings}.prefab", default, 180, person.Transform.Find("Bip01/Bip01 Pelvis/Bip01 Spine/Bip01 Spine1/chibangZD"));
    }
}

/// <summary>The effects in rows, begun anew every two seconds; with <c>--only NAME</c> those whose path holds the name.</summary>
public sealed class SkillsScene : ModelScene
{
    public override void Open()
    {
        // Without the option the slash matches, since every path below this folder holds one.
        string only = Gallery.Option("--only") ?? "/";
        string[] shown = [.. Templates("assets/resources/projectart/skill/").Where(n => n.Contains(only, StringComparison.OrdinalIgnoreCase))];
        // Makes more columns than rows: 20 effects give the root of 35.2, rounded up to 6. At
        // least one is kept when nothing matches, as the divisions below need it.
        int columns = Math.Max(1, (int)MathF.Ceiling(MathF.Sqrt(shown.Length * 1.8f - 0.8f)));
        // Half the depth of the rows, using whole-number division: 20 effects in 6 columns stand
        // at z = 0, 3, 6 and 9, and 19 / 6 * 1.5 = 4.5 is their middle.
        float far = Math.Max(columns, 3), middle = (shown.Length - 1) / columns * 1.5f;
        var camera = Stage(new(0, 2.4f + far, middle - far * 2.4f - 1.4f), new(0, 0.7f, middle));
        (camera.FieldOfView, camera.Background) = (45, new(0.07f, 0.09f, 0.14f));
        // Stage has just set a bright sky and light, so these changes must follow it.
        Atmosphere.Sky = null;
        Atmosphere.Ambient = new(0.25f, 0.26f, 0.36f);
        Scenes.Roots.First(r => r.Name == "Sun").GetComponent<Light>()!.Color = new(0.25f, 0.25f, 0.3f);
        for (int i = 0; i < shown.Length; i++)
        {
            // What belongs to a body's middle stands higher.
            float up = shown[i].Contains("cut_") || shown[i].Contains("hit") || shown[i].Contains("bite") || shown[i].Contains("haste.") || shown[i].Contains("level") || shown[i].Contains("1000050") || shown[i].Contains("1000185") ? 1 : shown[i].Contains("task") ? 1.5f : shown[i].Contains("bolt") || shown[i].Contains("thorn") || shown[i].Contains("trace") || shown[i].Contains("beam") ? 1 : 0;
            // The columns are centred on x = 0: with 6 columns, effect 8 is in column 2 of row 1
            // and stands at x = -1.5, z = 3.
            if (Add(shown[i], new((i % columns - (columns - 1) / 2f) * 3, up, i / columns * 3), 0) is { } effect) effect.AddComponent<Again>();
        }
    }

    sealed class Again : Component
    {
        /// <summary>
        /// The method is called by its name as text, so renaming Restart means changing it here
        /// too.
        /// </summary>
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
    /// <summary>
    /// Each row shows one movement, so the inner arrays of pages need as many names as there are
    /// rows.
    /// </summary>
    const int Rows = 4, Columns = 10;

    public override void Open()
    {
        var camera = AddCamera("MainCamera", new(0, 0, -20), default);
        (camera.Clear, camera.Background, camera.Orthographic, camera.OrthographicSize) = (CameraClear.Color, new(0.55f, 0.62f, 0.68f), true, Rows * 1.2f);
        camera.Owner.Tag = "MainCamera";
        AddSun(new(0.5f, -1, 0.7f), new(0.75f, 0.72f, 0.62f));
        Atmosphere.Ambient = new(0.5f, 0.5f, 0.58f);
        var sheet = new SceneObject("Sheet").AddComponent<Sheet>();
        sheet.Scene = this;
        // The tens are the job and the last digit the page, both from 0: 13 is job 1, page 3.
        // Without a number both stay 0.
        if (int.TryParse(Gallery.Option("--sheet"), out int first)) (sheet.Job, sheet.Page) = (first / 10, first % 10);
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
        /// <summary>
        /// No job or page is -1, so the first frame builds the sheet.
        /// </summary>
        int shownJob = -1, shownPage = -1;

        public override void OnFrame()
        {
            if (Input.KeyDown(KeyCode.Space)) Job = (Job + 1) % (6 + beasts.Length);
            if (Input.KeyDown(KeyCode.DownArrow)) Page = (Page + 1) % pages.Length;
            // Builds only after a change. The pair is noted before building, so missing content is
            // tried once and not in every frame.
            if (shownJob == Job && shownPage == Page) return;
            (shownJob, shownPage) = (Job, Page);
            // Goes backwards, so that a child leaving the list doesn't shift those still to come.
            for (int i = Transform.ChildCount - 1; i >= 0; i--) Objects.Destroy(Transform.Child(i).Owner);
            for (int row = 0; row < Rows; row++)
                for (int column = 0; column < Columns; column++)
                {
                    Vector3 at = new(column * 1.62f - (Columns - 1) * 0.81f - 0.2f, (Rows - 1 - row) * 2.3f - 4.3f, 0);
                    if ((Job < 6 ? Scene.AddPerson(101 + Job, at, 125, Transform) : Scene.Add($"{Creatures}{beasts[Job - 6]}.prefab", at, 125, Transform)) is not { } person) return;
                    var animator = person.GetComponent<Animator>()!;
                    // The columns start at 0, 0.1 and so on to 0.9 of the movement.
                    animator.Play(pages[Page][row], 0, column / (float)Columns);
                    // Advancing by nothing applies the pose; it must happen before the animator is
                    // switched off, which then holds that moment.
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
        string only = Gallery.Option("--only") ?? "/";
        // The stages are as large as a whole page.
        string[] shown = [.. Templates(Creatures).Where(n => n.Contains(only, StringComparison.OrdinalIgnoreCase) && !n.Contains("_ui.") && (only != "/" || !n.Contains("/stage/")))];
        // Ten models give the root of 19, rounded up to 5 columns, and (10 + 4) / 5 = 2 rows.
        int columns = Math.Max(1, (int)MathF.Ceiling(MathF.Sqrt(shown.Length * 2f - 1))), rows = (shown.Length + columns - 1) / columns;
        float width = columns * 1.8f, depth = (rows - 1) * 2.1f;
        Stage(new(0, 1.6f + depth * 0.8f, -width * 0.53f - 1.2f), new(0, 0.7f, depth * 0.4f)).FieldOfView = 45;
        for (int i = 0; i < shown.Length; i++)
        {
            // The first models stand in the back row and the last row is at z = 0, nearest the
            // camera.
            if (Add(shown[i], new((i % columns - (columns - 1) / 2f) * 1.8f, 0, (rows - 1 - i / columns) * 2.1f), 215) is not { } model) continue;
            // Weapons stand on their grips, and whatever hangs on a body otherwise stands on the ground.
            if (shown[i].Contains("/weapon/")) model.Transform.LocalEuler = new(-90, 30, 0);
            // Lifts or lowers the model until its lowest point is at 0. The weapons are turned
            // before this, because turning changes the bounds. Models without renderers are left
            // alone, as Min fails on an empty array.
            if (model.FindAllBelow<Renderer>() is { Length: > 0 } parts) model.Transform.Position -= new Vector3(0, parts.Min(p => p.Bounds.Min.Y), 0);
            // Laid without a parent, so that a weapon's tilt doesn't tilt its shadow.
            AddSpot(model.Transform.Position, 0.7f);
        }
    }
}
