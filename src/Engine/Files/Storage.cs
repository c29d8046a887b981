namespace Engine;

public enum StorageRoot
{
    /// <summary>Writable, owned by the game; a repair deletes every file in it.</summary>
    Persistent,
    /// <summary>Read-only, delivered with the program.</summary>
    Streaming,
    /// <summary>Configuration of this machine, preferences and logs.</summary>
    Data,
}

/// <summary>Every path is relative to a root and can't leave it: one that tries raises an <see cref="UnauthorizedAccessException"/>.</summary>
public static class Storage
{
    public static string PersistentPath => "";
    public static string StreamingPath => "";
    public static string DataPath => "";

    /// <summary>The full path of a file inside its root. An absolute path is taken when it lies inside the root.</summary>
    public static string PathOf(StorageRoot root, string path) => path;
    public static bool TryPathOf(StorageRoot root, string path, out string full) { full = ""; return false; }
    public static bool Exists(StorageRoot root, string path) => false;
    public static byte[]? ReadBytes(StorageRoot root, string path) => null;
    public static string? ReadText(StorageRoot root, string path) => null;
    /// <summary>Creates the folders; a reader sees the old file or the whole new one.</summary>
    public static void Write(StorageRoot root, string path, ReadOnlySpan<byte> bytes) { }
    public static void Write(StorageRoot root, string path, string text) { }
    public static void Append(StorageRoot root, string path, string text) { }
    public static bool Delete(StorageRoot root, string path) => false;
    /// <summary>Relative paths with "/" of all files below a folder.</summary>
    public static string[] List(StorageRoot root, string folder = "") => [];
    /// <summary>Deletes all files of the persistent root.</summary>
    public static void Repair() { }

    /// <summary>For full paths and other threads: writes beside the target and renames.</summary>
    public static void WriteWhole(string fullPath, ReadOnlySpan<byte> bytes) { }
}
