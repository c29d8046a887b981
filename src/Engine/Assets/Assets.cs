using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Text;

namespace Engine;

/// <summary>Finds assets by project path: in open bundles, mounted folders and the program's own content.</summary>
public static class Assets
{
    sealed record Kind(Func<AssetData, object?> Load, string[] Formats);

    static readonly ConcurrentDictionary<Type, Kind> Kinds = new();

    static Assets()
    {
        Register<ObjectTemplate>(static d => ObjectTemplate.Parse(d.Text, d.Name), "prefab");
        Register<BundleManifest>(static d => BundleManifest.Read(d.Text), "manifest");
        Register<DataAsset>(static d => DataAsset.Parse(d.Text, d.Name), "asset");
    }

    /// <summary>Tells how a kind of asset is made from its stored bytes, and the extensions of its files. For the whole process; the
    /// static constructor of the class is the place, since it runs before the first one is asked for.</summary>
    public static void Register<T>(Func<AssetData, T?> load, params string[] formats) where T : class => Kinds[typeof(T)] = new(load, formats);

    /// <summary>An asset by project path, upper and lower case alike, with or without extension; null when nothing open holds it.</summary>
    public static T? Find<T>(string path) where T : class => (T?)Find(path, typeof(T));

    public static object? Find(string path, Type type)
    {
        var bundles = AssetsModule.Current.Bundles;
        for (var i = bundles.Count - 1; i >= 0; i--)
            if (bundles[i].Find(path, type) is { } item) return bundles[i].Make(item, type);
        return BuiltIn.Load(path, type);
    }

    /// <summary>Hears the path of each bundle that can't be opened, and of the bundle of each item that can't be read.</summary>
    public static void OnUnreadable(Action<string> listener) => AssetsModule.Current.Unreadable = listener;

    /// <summary>Hands over the asset at once, or when a bundle opens that holds it. A destroyed owner ends the wait.</summary>
    public static void Refer(string path, Type type, EngineObject? owner, Action<object> found)
    {
        if (Find(path, type) is { } asset) found(asset);
        else AssetsModule.Current.Wait(new(path, type, owner, found, GameTime.UnscaledNow));
    }

    /// <summary>Uses a folder of project files as an open bundle: "Assets/Prefab/x.prefab" lies at "Prefab/x.prefab" below it.</summary>
    public static BundleFile Mount(string folder)
    {
        var bundle = BundleFile.OfFolder(folder, "Assets");
        AssetsModule.Current.Add(bundle);
        return bundle;
    }

    /// <summary>Frees the assets that no object and no open bundle refers to.</summary>
    public static void ReleaseUnused()
    {
        AssetsModule.Current.DropOrphans();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false);
    }

    /// <summary>The extensions of the files that a kind is made from; none for text and bytes, which any file is.</summary>
    public static IReadOnlyList<string> FormatsOf(Type type) => KindOf(type)?.Formats ?? [];

    internal static bool CanRead(Type type, string format)
    {
        if (type == typeof(string) || type == typeof(byte[])) return true;
        if (KindOf(type) is { } kind) return kind.Formats.Contains(format, StringComparer.OrdinalIgnoreCase);
        return (type == typeof(object) || type == typeof(EngineObject)) && TypeOf(format) != null;
    }

    static Kind? KindOf(Type type)
    {
        if (Kinds.TryGetValue(type, out var kind)) return kind;
        RuntimeHelpers.RunClassConstructor(type.TypeHandle);
        if (Kinds.TryGetValue(type, out kind)) return kind;
        return typeof(DataAsset).IsAssignableFrom(type) ? Kinds[typeof(DataAsset)] : null;
    }

    static Type? TypeOf(string format)
    {
        foreach (var (type, kind) in Kinds)
            if (kind.Formats.Contains(format, StringComparer.OrdinalIgnoreCase)) return type;
        return null;
    }

    internal static object? Make(AssetData data, Type type)
    {
        if (type == typeof(string)) return data.Text;
        if (type == typeof(byte[])) return data.Bytes.ToArray();
        if (type == typeof(object) || type == typeof(EngineObject)) type = TypeOf(data.Format) ?? typeof(byte[]);
        var made = KindOf(type)?.Load(data) ?? throw new InvalidDataException("the data is damaged or of another kind");
        if (made is EngineObject { Name: "" } asset) asset.Name = Path.GetFileNameWithoutExtension(data.Name);
        return type.IsInstanceOfType(made) ? made : null;
    }
}

/// <summary>What a kind's loader gets: the stored bytes of one item and the way to others.</summary>
public sealed class AssetData
{
    internal AssetData(string name, ReadOnlyMemory<byte> bytes, KeyValuePair<string, string>[] settings)
    {
        (Name, Bytes, this.settings) = (name, bytes, settings);
        Format = Path.GetExtension(name).TrimStart('.').ToLowerInvariant();
    }

    readonly KeyValuePair<string, string>[] settings;

    /// <summary>Project path in lower case, with extension.</summary>
    public string Name { get; }
    /// <summary>The extension without the dot: "png", "mesh", "clip".</summary>
    public string Format { get; }
    public ReadOnlyMemory<byte> Bytes { get; }
    public string Text => Encoding.UTF8.GetString(Bytes.Span is [0xEF, 0xBB, 0xBF, ..] ? Bytes.Span[3..] : Bytes.Span);

    /// <summary>What the content tool wrote beside the item: "border", "pivot", "ppu"; null when there is none.</summary>
    public string? Setting(string key)
    {
        foreach (var (name, value) in settings)
            if (name == key) return value;
        return null;
    }

    /// <summary>Another asset that this one refers to; null while nothing open holds it.</summary>
    public T? Find<T>(string path) where T : class => Assets.Find<T>(path);

    /// <summary>Another asset that this one refers to, handed over at once or as soon as its bundle opens.</summary>
    public void Refer<T>(string path, Action<T> found) where T : class => Assets.Refer(path, typeof(T), null, asset => found((T)asset));
}

/// <summary>Open bundles, requests that are under way, and references that wait for their bundle.</summary>
sealed class AssetsModule : RuntimeModule
{
    public sealed record Waiting(string Path, Type Type, EngineObject? Owner, Action<object> Found, float Since)
    {
        public bool Told { get; set; }
    }

    const float Patience = 5;
    const int LoadingMilliseconds = 4;

    public static AssetsModule Current => Runtime.Current.Module<AssetsModule>();

    public readonly List<BundleFile> Bundles = [];
    public readonly Queue<BundleRequest> Opening = new();
    public readonly Queue<AssetRequest> Loading = new();
    List<Waiting> waiting = [];
    readonly HashSet<(string, Type)> missing = [];
    /// <summary>How many items couldn't be read.</summary>
    public int Refused;
    public Action<string>? Unreadable;

    /// <summary>The end of an opening: no bundle when the file can't be read.</summary>
    public void Take(string path, BundleFile? opened)
    {
        if (opened != null) Add(opened);
        else Unreadable?.Invoke(path);
    }

    protected internal override void OnStart()
    {
        Objects.Cloner = ObjectCopy.Make;
        Runtime.AddStage(FrameStage.Input, Step);
    }

    public void Add(BundleFile bundle)
    {
        Bundles.Add(bundle);
        if (waiting.Count == 0) return;
        var before = waiting;
        waiting = [];
        foreach (var w in before)
        {
            if (w.Owner is { Gone: true }) continue;
            if (bundle.Find(w.Path, w.Type) is { } item && bundle.Make(item, w.Type) is { } asset) Give(w, asset);
            else waiting.Add(w);
        }
    }

    static void Give(Waiting w, object asset)
    {
        try
        {
            w.Found(asset);
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, $"use of {w.Path}");
        }
    }

    public void Wait(Waiting reference) => waiting.Add(reference);

    /// <summary>Stands in for what never came, by the class that was wanted; the reference goes on waiting for the real one.</summary>
    public readonly Dictionary<Type, Func<Waiting, object?>> StandIns = [];

    public void DropOrphans() => waiting.RemoveAll(static w => w.Owner is { Gone: true } || w.Owner is null && w.Told);

    void Step()
    {
        while (Opening.TryPeek(out var open) && open.TryFinish()) Opening.Dequeue();
        // One at least, so that a slow machine gets on too.
        var start = Environment.TickCount64;
        while (Loading.TryDequeue(out var load))
        {
            load.Finish();
            if (Environment.TickCount64 - start >= LoadingMilliseconds) break;
        }
        Scenes.Step();
        if (waiting.Count == 0 || Runtime.Current.Frame % 64 != 0) return;
        waiting.RemoveAll(static w => w.Owner is { Gone: true });
        var now = GameTime.UnscaledNow;
        for (var i = 0; i < waiting.Count; i++)
        {
            var w = waiting[i];
            if (w.Told || now - w.Since < Patience) continue;
            w.Told = true;
            // An asset that is there but can't be read was reported when it was tried, and one line is enough for all that miss the same.
            if (missing.Add((w.Path, w.Type)) && !Bundles.Exists(b => b.Find(w.Path, w.Type) != null)) EngineLog.Error($"Nothing open holds {w.Path} ({w.Type.Name}).");
            if (StandIns.TryGetValue(w.Type, out var make) && make(w) is { } other) Give(w, other);
        }
    }
}
