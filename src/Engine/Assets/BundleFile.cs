using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Engine;

/// <summary>An open bundle. The file itself is read into memory and closed.</summary>
public sealed class BundleFile
{
    internal sealed class Item(string name, Func<ReadOnlyMemory<byte>> read, KeyValuePair<string, string>[] settings)
    {
        public readonly string Name = name;
        public readonly string Format = System.IO.Path.GetExtension(name).TrimStart('.');
        public readonly Func<ReadOnlyMemory<byte>> Read = read;
        public readonly KeyValuePair<string, string>[] Settings = settings;
        /// <summary>Another item with the same name but another extension.</summary>
        public Item? Twin;
        public readonly Dictionary<Type, object> Made = [];
        /// <summary>A loose file that is gone, or held by another program: it may be there the next time.</summary>
        public bool Away;
    }

    readonly Dictionary<string, Item> items = new(StringComparer.OrdinalIgnoreCase);
    // By path without extension and by bare file name.
    readonly Dictionary<string, Item> stems = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, Item> files = new(StringComparer.OrdinalIgnoreCase);
    readonly List<string> names = [], scenes = [];
    readonly Dictionary<string, Item> sceneItems = new(StringComparer.OrdinalIgnoreCase);

    BundleFile(string path) => Path = path;

    public string Path { get; }
    public bool Closed { get; private set; }

    /// <summary>Lower-case project paths of all items but scenes.</summary>
    public IReadOnlyList<string> Names => names;
    /// <summary>Project paths of the scenes, as written.</summary>
    public IReadOnlyList<string> Scenes => scenes;
    public bool Contains(string name) => Find(name, null) != null;

    /// <summary>Null, with an error in the log, when the file is missing or damaged.</summary>
    public static BundleFile? Open(string path)
    {
        var bundle = Open(path, out var error);
        if (error != null) EngineLog.Error(error);
        return bundle;
    }

    public static BundleFile? Open(string path, out string? error)
    {
        var bundle = Read(path, out error);
        AssetsModule.Current.Take(path, bundle);
        return bundle;
    }

    public static BundleRequest OpenAsync(string path) => new(path);

    /// <summary>Safe on any thread; the bundle takes part in searches once the main thread has added it.</summary>
    internal static BundleFile? Read(string path, out string? error)
    {
        try
        {
            error = null;
            return Parse(path, File.ReadAllBytes(path));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException or ArgumentException)
        {
            error = $"Bundle {path}: {e.Message}";
            return null;
        }
    }

    internal const uint Mark = 0x31444E42; // "BND1"
    internal const int MaximumItem = 1 << 29;

    /// <summary>Mark, length of the whole, count; for each item: kind, path, settings, place, stored length, full length.</summary>
    internal static BundleFile Parse(string path, byte[] bytes)
    {
        var bundle = new BundleFile(path);
        var at = 0;
        if (Word() != Mark) throw new InvalidDataException("This is no bundle");
        if (Word() != bytes.Length) throw new InvalidDataException("The file is cut off or too long");
        var count = Count(20);
        for (var i = 0; i < count; i++)
        {
            var scene = Word() == 1;
            var name = Text();
            var settings = new KeyValuePair<string, string>[Count(8)];
            for (var s = 0; s < settings.Length; s++) settings[s] = new(Text(), Text());
            var (start, stored, full) = (Word(), Word(), Word());
            if (start > bytes.Length || stored > bytes.Length - start) throw new InvalidDataException($"{name} lies outside the file");
            if (full > MaximumItem || full < stored) throw new InvalidDataException($"{name} has an impossible length");
            var data = bytes.AsMemory((int)start, (int)stored);
            bundle.Add(name, scene, new Item(name, () => Unpack(data, (int)full), settings));
        }
        return bundle;

        uint Word()
        {
            if (at + 4 > bytes.Length) throw new InvalidDataException("The list of items is cut off");
            at += 4;
            return BinaryPrimitives.ReadUInt32LittleEndian(bytes.AsSpan(at - 4));
        }

        int Count(int least)
        {
            var n = Word();
            if (n > (bytes.Length - at) / least) throw new InvalidDataException("A count is larger than the file");
            return (int)n;
        }

        string Text()
        {
            var length = Count(1);
            at += length;
            return Encoding.UTF8.GetString(bytes.AsSpan(at - length, length));
        }
    }

    static ReadOnlyMemory<byte> Unpack(ReadOnlyMemory<byte> data, int full)
    {
        if (full == data.Length) return data;
        var bytes = new byte[full];
        using var stream = new ZLibStream(new MemoryStream(data.ToArray(), writable: false), CompressionMode.Decompress);
        try
        {
            if (stream.ReadAtLeast(bytes, full, throwOnEndOfStream: false) == full) return bytes;
        }
        catch (InvalidDataException)
        {
            // The message of this exception names no reason; the one below does.
        }
        throw new InvalidDataException("the packed data is damaged");
    }

    /// <summary>The files of a folder; ".set" files beside them hold settings, one "key=value" a line.</summary>
    internal static BundleFile OfFolder(string folder, string prefix)
    {
        var bundle = new BundleFile(folder);
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            if (file.EndsWith(".set", StringComparison.Ordinal)) continue;
            var name = System.IO.Path.GetRelativePath(folder, file).Replace('\\', '/');
            if (prefix.Length > 0) name = prefix + "/" + name;
            bundle.Add(name, name.EndsWith(".scene", StringComparison.OrdinalIgnoreCase), new Item(name, () => File.ReadAllBytes(file), SettingsOf(file)));
        }
        return bundle;

        static KeyValuePair<string, string>[] SettingsOf(string file) => !File.Exists(file + ".set") ? [] :
        [
            .. from line in File.ReadAllLines(file + ".set")
               let cut = line.IndexOf('=')
               where cut >= 0
               select new KeyValuePair<string, string>(line[..cut], line[(cut + 1)..]),
        ];
    }

    void Add(string name, bool scene, Item item)
    {
        if (scene)
        {
            scenes.Add(name);
            sceneItems.TryAdd(name, item);
            sceneItems.TryAdd(Stem(name), item);
            if (name.StartsWith("Assets/", StringComparison.OrdinalIgnoreCase)) sceneItems.TryAdd(Stem(name)[7..], item);
            sceneItems.TryAdd(System.IO.Path.GetFileNameWithoutExtension(name), item);
            return;
        }
        items[name] = item;
        names.Add(name.ToLowerInvariant());
        if (!stems.TryAdd(Stem(name), item))
        {
            item.Twin = stems[Stem(name)].Twin;
            stems[Stem(name)].Twin = item;
        }
        files.TryAdd(System.IO.Path.GetFileName(name), item);
        files.TryAdd(System.IO.Path.GetFileNameWithoutExtension(name), item);
    }

    static string Stem(string name) => name[..^System.IO.Path.GetExtension(name).Length];

    /// <summary>The item of that name which can be read as the type; any type when it is null.</summary>
    internal Item? Find(string name, Type? type)
    {
        if (Closed) return null;
        if (items.TryGetValue(name, out var item)) return type == null || Assets.CanRead(type, item.Format) ? item : null;
        if (!stems.TryGetValue(name, out item))
            return files.TryGetValue(name, out item) && (type == null || Assets.CanRead(type, item.Format)) ? item : null;
        while (item != null && type != null && !Assets.CanRead(type, item.Format)) item = item.Twin;
        return item;
    }

    internal object? Make(Item item, Type type)
    {
        if (item.Made.TryGetValue(type, out var made) && made is not EngineObject { Gone: true }) return ReferenceEquals(made, Unreadable) ? null : made;
        var module = AssetsModule.Current;
        int refused = module.Refused;
        try
        {
            if (Data(item, type) is not { } data) return null;
            var asset = Assets.Make(new(item.Name.ToLowerInvariant(), data, item.Settings), type);
            if (asset is EngineObject) item.Made[type] = asset;
            return asset;
        }
        catch (Exception e)
        {
            // A sprite fails with its picture, which has said so already.
            if (module.Refused == refused) EngineLog.Error($"{Path}: {item.Name} can't be read as {type.Name}: {e.Message}");
            module.Refused++;
            module.Unreadable?.Invoke(Path);
            item.Made[type] = Unreadable;
            return null;
        }
    }

    ReadOnlyMemory<byte>? Data(Item item, Type type)
    {
        try
        {
            var data = item.Read();
            item.Away = false;
            return data;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            if (!item.Away) EngineLog.Error($"{Path}: {item.Name} can't be read as {type.Name}: {e.Message}");
            item.Away = true;
            return null;
        }
    }

    // Stands for what is damaged, so that it is neither tried nor told again.
    static readonly object Unreadable = new();

    internal string? ReadScene(string path, out string name)
    {
        name = path;
        if (Closed || !sceneItems.TryGetValue(path, out var item)) return null;
        name = Stem(item.Name);
        try
        {
            return new AssetData(item.Name, item.Read(), item.Settings).Text;
        }
        catch (InvalidDataException e)
        {
            throw new InvalidDataException($"{Path}: {item.Name}: {e.Message}", e);
        }
    }

    /// <summary>T is an asset class, string or byte[]. Takes the whole path, the path without extension or the bare file name.
    /// The same item gives the same instance while the bundle is open.</summary>
    public T? Load<T>(string name) where T : class => (T?)Load(name, typeof(T));
    public object? Load(string name, Type type) => Find(name, type) is { } item ? Make(item, type) : null;

    /// <summary>Every item that can be read as T.</summary>
    public T[] LoadAll<T>() where T : class => [.. LoadAll(typeof(T)).Cast<T>()];

    public object[] LoadAll(Type type)
    {
        if (Closed) return [];
        var all = new List<object>();
        foreach (var name in names)
            if (items[name] is var item && Assets.CanRead(type, item.Format) && Make(item, type) is { } made) all.Add(made);
        return [.. all];
    }

    public AssetRequest LoadAsync<T>(string name) where T : class => new(this, name, typeof(T));
    public AssetRequest LoadAsync(string name, Type type) => new(this, name, type);
    public AssetRequest LoadAllAsync<T>() where T : class => new(this, null, typeof(T));
    public AssetRequest LoadAllAsync(Type type) => new(this, null, type);

    /// <summary>False leaves the loaded assets alive, true destroys them.</summary>
    public void Close(bool withAssets)
    {
        if (Closed) return;
        Closed = true;
        AssetsModule.Current.Bundles.Remove(this);
        if (withAssets)
            foreach (var item in items.Values)
                foreach (var made in item.Made.Values) Objects.Destroy(made as EngineObject);
        items.Clear();
        stems.Clear();
        files.Clear();
        sceneItems.Clear();
    }
}
