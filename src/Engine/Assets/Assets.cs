namespace Engine;

/// <summary>Finds assets by project path: in open bundles, mounted folders and the program's own content.</summary>
public static partial class Assets
{
    /// <summary>Tells how a kind of asset is made from its stored bytes. For the whole process; call it from a static constructor
    /// or module start as often as you like.</summary>
    public static void Register<T>(Func<AssetData, T?> load) where T : class { }

    /// <summary>An asset by project path, upper and lower case alike, with or without extension; null when nothing open holds it.</summary>
    public static T? Find<T>(string path) where T : class => null;
    public static object? Find(string path, Type type) => null;

    /// <summary>Uses a folder of project files as an open bundle: "Assets/Prefab/x.xml" lies at "Prefab/x.xml" below it.</summary>
    public static BundleFile Mount(string folder) => throw new NotSupportedException();

    /// <summary>Frees the assets that no object and no open bundle refers to.</summary>
    public static void ReleaseUnused() { }
}

/// <summary>What a kind's loader gets: the stored bytes of one item and the way to others.</summary>
public sealed class AssetData
{
    internal AssetData() { }

    /// <summary>Project path in lower case, with extension.</summary>
    public string Name { get; internal init; } = "";
    /// <summary>The extension without the dot: "png", "mesh", "clip".</summary>
    public string Format { get; internal init; } = "";
    public ReadOnlyMemory<byte> Bytes { get; internal init; }
    public string Text => "";
    /// <summary>What the content tool wrote beside the item: "border", "pivot", "ppu"; null when there is none.</summary>
    public string? Setting(string key) => null;
    /// <summary>Another asset that this one refers to.</summary>
    public T? Find<T>(string path) where T : class => null;
}
