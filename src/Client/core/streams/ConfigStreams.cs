using System.Text;

namespace Client;

/// <summary>Opens the resources below "stream/": configuration streams, tables and run-time documents.</summary>
public static partial class ConfigStreams
{
    /// <summary>The bytes of a resource; a missing one is an error.</summary>
    public static byte[] Read(string path) => Find(path) ?? throw new FileNotFoundException($"The resource \"{path}\" does not exist");

    public static string ReadText(string path)
    {
        using var reader = new StreamReader(new MemoryStream(Read(path)), Encoding.UTF8);
        return reader.ReadToEnd();
    }

    public static BinaryReader Open(string path) => new(new MemoryStream(Read(path), false), Encoding.UTF8);

    /// <summary>Null when there is none, which is an error in the log unless it isn't <paramref name="needed"/>.</summary>
    public static byte[]? Find(string path, bool needed = true)
    {
        if (redirection != null) return redirection.Find(path);
        object? resource = null;
        Load(path, needed, ref resource);
        return resource switch
        {
            byte[] bytes => bytes,
            ReadOnlyMemory<byte> memory => memory.ToArray(),
            string text => Encoding.UTF8.GetBytes(text),
            _ => null,
        };
    }

    static partial void Load(string path, bool needed, ref object? resource);

    /// <summary>The record that a stream of its own holds; null when there is none, and when it is damaged, which is said once.</summary>
    public static T? Record<T>(string path) where T : class, IStreamRecord, new()
    {
        if (Find(path) is not { } bytes) return null;
        try
        {
            var record = new T();
            record.unSerialize(new BinaryReader(new MemoryStream(bytes)));
            return record;
        }
        catch (Exception e)
        {
            if (damaged.Add(path)) EngineLog.Error($"The resource \"{path}\" is damaged: {e.Message}");
            return null;
        }
    }

    /// <summary>Reads and writes loose files below a project folder instead of the client's resources, until the result is disposed.
    /// The content tool builds there, and its converters look up what was built before them.</summary>
    public static IDisposable UseFolder(string projectFolder) => new Redirection(projectFolder);

    /// <summary>Where the converters write a stream: below the program's data folder.</summary>
    public static string BinaryPath(string name) => $"{redirection?.Folder ?? Storage.DataPath}/Resources/stream/binary/{name}.bytes";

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

    static readonly HashSet<string> damaged = [];
    static Redirection? redirection;

    sealed class Redirection : IDisposable
    {
        public readonly string Folder;
        readonly Redirection? before = redirection;

        public Redirection(string folder)
        {
            Folder = folder;
            redirection = this;
        }

        public byte[]? Find(string path)
        {
            string extension = path.StartsWith("stream/xml") ? ".xml" : path.StartsWith("stream/json") ? ".json" : ".bytes";
            string file = $"{Folder}/Resources/{path}{extension}";
            return File.Exists(file) ? File.ReadAllBytes(file) : null;
        }

        public void Dispose() => redirection = before;
    }
}

/// <summary>Remembers that some content could not be read: it is said once, and another try waits for newer content or a while.</summary>
public partial struct ContentFault
{
    /// <summary>Seconds. Another program may have held the file, or an update may have replaced it meanwhile.</summary>
    const float Pause = 15;

    int? content;
    float nextTry;

    public readonly bool Stands => content == Version && Now < nextTry;

    static float Now => Runtime.Exists ? GameTime.Now : 0;

    static int Version
    {
        get
        {
            int version = 0;
            Ask(ref version);
            return version;
        }
    }

    static partial void Ask(ref int contentVersion);

    public void Report(string what, Exception e)
    {
        bool known = content == Version;
        (content, nextTry) = (Version, Now + Pause);
        if (!known) EngineLog.Error($"{what} can't be read: {e.Message}");
    }
}
