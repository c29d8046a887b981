namespace Engine;

/// <summary>Writes what <see cref="BundleFile"/> reads. The same items give the same bytes.</summary>
public sealed class BundleWriter
{
    /// <summary>The path carries the format as its extension.</summary>
    public void Add(string path, ReadOnlySpan<byte> bytes, params ReadOnlySpan<(string Key, string Value)> settings) { }
    public void Add(string path, string text) { }
    public void AddScene(string path, string text) { }
    public byte[] ToBytes() => [];
}
