namespace Client;

/// <summary>Shows what the content tool has made. Without built content the page stays empty, and the log says so.</summary>
public abstract class ModelScene : GalleryScene
{
    protected const string Creatures = "Assets/Resources/ProjectArt/Creatures/";

    static readonly string[] weapons = ["sword", "bow", "staff", "blades", "sword", "bow"];

    // All pages of one run share it, so that what one has loaded isn't loaded again by the next.
    static (Runtime? Run, BundleFile? Files) project;

    /// <summary>The compiled project; null when the content isn't built.</summary>
    internal static BundleFile? Files
    {
        get
        {
            if (project.Run != Runtime.Current) project = (Runtime.Current, Mount(ProjectFolder));
            return project.Files;
        }
    }

    /// <summary>It lies beside the program's own folder.</summary>
    protected static string ProjectFolder => Path.Combine(Storage.StreamingPath, "..", "Assets");

    static BundleFile? Mount(string folder)
    {
        if (Storage.StreamingPath.Length == 0 || !Directory.Exists(folder))
        {
            EngineLog.Info("The gallery shows no models, windows or maps: the content isn't built.");
            return null;
        }
        EngineConfig.nameLayers();
        ComponentTypes.RegisterAll(typeof(ModelScene).Assembly);
        var files = Assets.Mount(folder);
        foreach (string name in files.Names)
            if (name.EndsWith(".shader", StringComparison.Ordinal)) files.Load<Shader>(name);
        return files;
    }

    protected static IEnumerable<string> Templates(string folder) =>
        Files?.Names.Where(n => n.StartsWith(folder.ToLowerInvariant(), StringComparison.Ordinal) && n.EndsWith(".prefab", StringComparison.Ordinal)) ?? [];

    internal static SceneObject? Add(string template, Vector3 at, float yaw = 180, Transform? parent = null)
    {
        if (Files is not { } files) return null;
        if (files.Load<ObjectTemplate>(template) is not { } found)
        {
            EngineLog.Info($"The gallery shows no {template}: nothing makes it.");
            return null;
        }
        var made = found.Create(parent);
        made.Transform.LocalPosition = at;
        made.Transform.LocalEuler = new(0, yaw, 0);
        return made;
    }

    /// <summary>One of the jobs 101 to 106 with what it usually holds, on a shadow unless it sits on something.</summary>
    internal static SceneObject? AddPerson(int job, Vector3 at, float yaw = 180, Transform? parent = null)
    {
        if (Add($"{Creatures}character/{job}.prefab", at, yaw, parent) is not { } person) return null;
        Arm(person, weapons[job - 101]);
        if (parent == null) AddShadow(person, 0.7f);
        return person;
    }

    /// <summary>Bows belong in the left hand, blades in both.</summary>
    internal static List<SceneObject> Arm(SceneObject person, string weapon)
    {
        string[] hands = weapon == "bow" ? ["L"] : weapon == "blades" ? ["L", "R"] : ["R"];
        return [.. hands.Select(hand => Add($"{Creatures}weapon/{weapon}.prefab", default, 0, person.Transform.Find("Bip01/wuqiZD" + hand))).OfType<SceneObject>()];
    }

    protected static void AddShadow(SceneObject under, float width) => AddSpot(default, width, under.Transform);

    protected static void AddSpot(Vector3 at, float width, Transform? parent = null)
    {
        if (Add("Assets/Resources/Prefab/QuadShadow.prefab", at with { Y = 0.02f }, 0, parent) is not { } shadow) return;
        (shadow.Transform.LocalEuler, shadow.Transform.LocalScale) = (new(90, 0, 0), new(width, width, 1));
    }

    protected static Camera Stage(Vector3 from, Vector3 to)
    {
        Atmosphere.Sky = new("Engine/Sky");
        Atmosphere.Ambient = new(0.5f, 0.5f, 0.58f);
        AddSun(new(0.5f, -1, 0.7f), new(0.75f, 0.72f, 0.62f));
        var grass = Colored("Engine/Lit", new(0.52f, 0.66f, 0.4f));
        AddMesh("Ground", Mesh.Ground(60, 60, 10), grass, default);
        var camera = AddCamera("MainCamera", from, to);
        camera.Owner.Tag = "MainCamera";
        return camera;
    }
}
