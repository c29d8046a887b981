namespace Engine;

/// <summary>Where the three roots lie.</summary>
public sealed class StorageFolders
{
    public string Persistent { get; }
    public string Streaming { get; }
    public string Data { get; }

    public StorageFolders(RuntimeOptions options)
    {
        var folder = Path.GetFullPath(options.Folder.Length > 0 ? options.Folder : Path.Combine(Path.GetTempPath(), $"engine-{Environment.ProcessId}"));
        Persistent = Path.Combine(folder, "persistent");
        Data = Path.Combine(folder, "data");
        Streaming = Path.GetFullPath(options.StreamingFolder.Length > 0 ? options.StreamingFolder : Path.Combine(folder, "streaming"));
    }

    internal string Of(StorageRoot root) => root switch
    {
        StorageRoot.Persistent => Persistent,
        StorageRoot.Streaming => Streaming,
        _ => Data,
    };
}
