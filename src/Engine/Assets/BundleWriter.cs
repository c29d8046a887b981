using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Engine;

/// <summary>Writes what <see cref="BundleFile"/> reads. The same items give the same bytes, in whatever order they were added.</summary>
public sealed class BundleWriter
{
    sealed record Entry(string Path, bool Scene, (string Key, string Value)[] Settings, byte[] Stored, int Full);

    readonly SortedDictionary<string, Entry> entries = new(StringComparer.OrdinalIgnoreCase);

    public int Count => entries.Count;

    /// <summary>The path carries the format as its extension. A later item replaces an earlier one of the same path.</summary>
    public void Add(string path, ReadOnlySpan<byte> bytes, params ReadOnlySpan<(string Key, string Value)> settings) => Add(path, false, bytes, settings);
    public void Add(string path, string text) => Add(path, false, Encoding.UTF8.GetBytes(text), []);
    public void AddScene(string path, string text) => Add(path, true, Encoding.UTF8.GetBytes(text), []);

    void Add(string path, bool scene, ReadOnlySpan<byte> bytes, ReadOnlySpan<(string, string)> settings)
    {
        if (bytes.Length > BundleFile.MaximumItem) throw new ArgumentException($"{path} is too large for a bundle");
        entries[path] = new(path, scene, settings.ToArray(), Pack(bytes), bytes.Length);
    }

    // Pictures and sounds are packed already; they stay as they are.
    static byte[] Pack(ReadOnlySpan<byte> bytes)
    {
        if (bytes.Length < 256) return bytes.ToArray();
        var packed = new MemoryStream();
        using (var stream = new ZLibStream(packed, CompressionLevel.Fastest, leaveOpen: true)) stream.Write(bytes);
        return packed.Length < bytes.Length * 9L / 10 ? packed.ToArray() : bytes.ToArray();
    }

    public byte[] ToBytes()
    {
        // Written twice: the first pass tells how long the list of items is.
        var list = new MemoryStream();
        WriteList(list, 0, 0);
        var start = list.Length;
        var length = start + entries.Values.Sum(e => (long)e.Stored.Length);
        if (length > int.MaxValue) throw new InvalidOperationException("The bundle is too large");
        var whole = new MemoryStream((int)length);
        WriteList(whole, (uint)length, (uint)start);
        foreach (var entry in entries.Values) whole.Write(entry.Stored);
        return whole.ToArray();
    }

    void WriteList(Stream to, uint length, uint place)
    {
        Word(BundleFile.Mark);
        Word(length);
        Word((uint)entries.Count);
        foreach (var entry in entries.Values)
        {
            Word(entry.Scene ? 1u : 0);
            Text(entry.Path);
            Word((uint)entry.Settings.Length);
            foreach (var (key, value) in entry.Settings)
            {
                Text(key);
                Text(value);
            }
            Word(place);
            Word((uint)entry.Stored.Length);
            Word((uint)entry.Full);
            place += (uint)entry.Stored.Length;
        }

        void Word(uint value)
        {
            Span<byte> bytes = stackalloc byte[4];
            BinaryPrimitives.WriteUInt32LittleEndian(bytes, value);
            to.Write(bytes);
        }

        void Text(string text)
        {
            var bytes = Encoding.UTF8.GetBytes(text);
            Word((uint)bytes.Length);
            to.Write(bytes);
        }
    }
}
