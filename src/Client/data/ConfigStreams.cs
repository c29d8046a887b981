using System.Text;

namespace Client;

/// <summary>Opens the resources below "stream/": configuration streams, tables and run-time documents.</summary>
public static class ConfigStreams
{
    /// <summary>Answers before the resource layer does: the content tool reads its own output here.</summary>
    public static Func<string, byte[]?>? Source { get; set; }

    /// <summary>The bytes of a resource; a missing one is an error.</summary>
    public static byte[] Read(string path) => Find(path) ?? throw new FileNotFoundException($"The resource \"{path}\" does not exist");

    public static string ReadText(string path)
    {
        using var reader = new StreamReader(new MemoryStream(Read(path)), Encoding.UTF8);
        return reader.ReadToEnd();
    }

    public static BinaryReader Open(string path) => new(new MemoryStream(Read(path), false), Encoding.UTF8);

    public static byte[]? Find(string path)
    {
        if (Source != null) return Source(path);
        var proxy = AssetGameObjectProxy.Create();
        try
        {
            return proxy.LoadRes(path, GameAssetType.GameAsset_Stream) switch
            {
                byte[] bytes => bytes,
                ReadOnlyMemory<byte> memory => memory.ToArray(),
                string text => Encoding.UTF8.GetBytes(text),
                _ => null,
            };
        }
        finally
        {
            proxy.destroy();
        }
    }

    /// <summary>Where the converters write a stream: below the program's data folder.</summary>
    public static string DataFolder { get; set; } = Storage.DataPath;

    public static string BinaryPath(string name) => $"{DataFolder}/Resources/stream/binary/{name}.bytes";

    /// <summary>Writes a stream anew; a failure leaves no half-written file behind.</summary>
    public static void Write(string name, Action<BinaryWriter> write) => WriteFile(BinaryPath(name), write);

    public static void WriteFile(string path, Action<BinaryWriter> write)
    {
        using var buffer = new MemoryStream();
        using var bw = new BinaryWriter(buffer, new UTF8Encoding(false));
        write(bw);
        bw.Flush();
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, buffer.ToArray());
    }
}
