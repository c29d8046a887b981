namespace Engine;

/// <summary>Scenes come from the program's own content or from an open bundle.</summary>
public static class Scenes
{
    sealed class Module : RuntimeModule
    {
        public string Path = "";
        public SceneRequest? Loading;
    }

    static readonly Dictionary<string, (Type Class, Action Reset)> Settings = [];

    static Module Current => Runtime.Current.Module<Module>();

    /// <summary>A static class whose public properties a scene may set, as an element beside its objects.</summary>
    public static void Register(Type settings, Action reset) => Settings[settings.Name] = (settings, reset);

    /// <summary>Checks an element beside a scene's objects when content is built, and lists the assets that it names.</summary>
    public static List<AssetMention> CheckSettings(TemplateElement element, Action<TemplateError> report)
    {
        if (!Settings.TryGetValue(element.Name, out var settings))
        {
            report(new(element.File, element.Line, $"A scene has no \"{element.Name}\""));
            return [];
        }
        var reader = new TemplateReader((at, text) => report(new(at.File, at.Line, text)));
        reader.ReadData(element, settings.Class);
        return reader.Assets.ConvertAll(a => new AssetMention(a.Asset.Path, a.Asset.Type, a.Element.File, a.Element.Line));
    }

    /// <summary>Loads and activates inside the call; an unknown scene raises an exception.</summary>
    public static void Load(string path)
    {
        var request = new SceneRequest(path);
        if (Current.Loading is { } other) other.Cancel();
        Current.Loading = null;
        request.Activate();
    }

    /// <summary>Activates by itself unless <see cref="SceneRequest.MayActivate"/> is taken away; an unknown scene raises an exception.</summary>
    public static SceneRequest LoadAsync(string path)
    {
        var request = new SceneRequest(path);
        if (Current.Loading is { } other) other.Cancel();
        return Current.Loading = request;
    }

    /// <summary>The last part of the active scene's path.</summary>
    public static string ActiveName => ActivePath[(ActivePath.LastIndexOf('/') + 1)..];
    public static string ActivePath => Current.Path;

    /// <summary>Root objects, those that stay across scenes included.</summary>
    public static IReadOnlyList<SceneObject> Roots => Objects.Roots;

    internal static (string Name, TemplateElement Scene) Find(string path)
    {
        var bundles = AssetsModule.Current.Bundles;
        for (var i = bundles.Count - 1; i >= 0; i--)
            if (bundles[i].ReadScene(path, out var name) is { } text) return (name, TemplateElement.Parse(text, path));
        if (BuiltIn.Files?.ReadScene(path, out var own) is { } inside) return (own, TemplateElement.Parse(inside, path));
        throw new ArgumentException($"There is no scene \"{path}\".");
    }

    internal static void Step()
    {
        if (Current.Loading is not { } request || !request.Advance()) return;
        if (Current.Loading == request) Current.Loading = null;
    }

    internal static void Activate(string name, TemplateElement scene)
    {
        Runtime.Current.ClearScene();
        Current.Path = name;
        foreach (var (_, reset) in Settings.Values) reset();

        var objects = new TemplateElement("object", scene.File, scene.Line);
        foreach (var element in scene.Children)
            if (element.Name == "object") objects.Children.Add(element);
            else if (Settings.TryGetValue(element.Name, out var settings)) ObjectTemplate.Fill(null, settings.Class, element);
            else EngineLog.Error(new TemplateError(element.File, element.Line, $"A scene has no \"{element.Name}\"").ToString());
        ObjectTemplate.Read(objects).BuildRoots();
    }
}

/// <summary>Halts at progress 0.9 until activation is allowed, then reports 1.</summary>
public sealed class SceneRequest : Request
{
    readonly TemplateElement scene;

    internal SceneRequest(string path) => (Path, scene) = Scenes.Find(path);

    /// <summary>The scene's full path without extension.</summary>
    public string Path { get; }
    public bool MayActivate { get; set; } = true;

    internal void Cancel()
    {
        if (Done) return;
        Error = "Another scene was loaded";
        Done = true;
    }

    // The first frame reports the halt, so that a loading screen can show it.
    internal bool Advance()
    {
        if (Done) return true;
        if (Progress < 0.9f) { Progress = 0.9f; return false; }
        if (!MayActivate) return false;
        Activate();
        return true;
    }

    internal void Activate()
    {
        Progress = 1;
        Done = true;
        Scenes.Activate(Path, scene);
    }
}
