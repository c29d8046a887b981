namespace Engine;

/// <summary>An open bundle. The file itself is read into memory and closed.</summary>
public sealed partial class BundleFile
{
    internal BundleFile() { }

    /// <summary>Null, with an error in the log, when the file is missing or damaged.</summary>
    public static BundleFile? Open(string path) => null;
    public static BundleFile? Open(string path, out string? error) { error = ""; return null; }
    public static BundleRequest OpenAsync(string path) => new();

    public string Path => "";
    public bool Closed => false;

    /// <summary>Lower-case project paths of all items but scenes.</summary>
    public IReadOnlyList<string> Names => [];
    /// <summary>Project paths of the scenes, as written.</summary>
    public IReadOnlyList<string> Scenes => [];
    public bool Contains(string name) => false;

    /// <summary>T is an asset class, string or byte[]. Takes the whole path, the path without extension or the bare file name.
    /// The same item gives the same instance while the bundle is open.</summary>
    public T? Load<T>(string name) where T : class => null;
    public object? Load(string name, Type type) => null;
    /// <summary>Every item that can be read as T.</summary>
    public T[] LoadAll<T>() where T : class => [];
    public object[] LoadAll(Type type) => [];
    public AssetRequest LoadAsync<T>(string name) where T : class => new();
    public AssetRequest LoadAsync(string name, Type type) => new();
    public AssetRequest LoadAllAsync<T>() where T : class => new();
    public AssetRequest LoadAllAsync(Type type) => new();

    /// <summary>False leaves the loaded assets alive, true destroys them.</summary>
    public void Close(bool withAssets) { }
}

/// <summary>Reading the result early completes the request on the spot.</summary>
public sealed class BundleRequest : Request
{
    internal BundleRequest() { }
    public BundleFile? Bundle => null;
}

/// <summary>Reading the result early completes the request on the spot.</summary>
public sealed class AssetRequest : Request
{
    internal AssetRequest() { }
    public object? Asset => null;
    public object[] All => [];
}
