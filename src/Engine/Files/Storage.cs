using System.Diagnostics;
using System.Text;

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

/// <summary>
/// Every path is relative to a root, or absolute and inside it. One that leads elsewhere raises an <see cref="UnauthorizedAccessException"/>.
/// Other threads take <see cref="StorageFolders"/> along.
/// </summary>
public static class Storage
{
    static StorageFolders Folders => Runtime.Current.Folders;

    public static string PersistentPath => Folders.Persistent;
    public static string StreamingPath => Folders.Streaming;
    public static string DataPath => Folders.Data;

    /// <summary>The full path of a file inside its root.</summary>
    public static string PathOf(StorageRoot root, string path) => Folders.PathOf(root, path);
    public static bool TryPathOf(StorageRoot root, string path, out string full) => Folders.TryPathOf(root, path, out full);

    public static bool Exists(StorageRoot root, string path) => TryPathOf(root, path, out var full) && File.Exists(full);

    /// <summary>Null when there is no such file.</summary>
    public static byte[]? ReadBytes(StorageRoot root, string path)
    {
        var full = PathOf(root, path);
        return File.Exists(full) ? File.ReadAllBytes(full) : null;
    }

    public static string? ReadText(StorageRoot root, string path)
    {
        var full = PathOf(root, path);
        return File.Exists(full) ? File.ReadAllText(full) : null;
    }

    /// <summary>Creates the folders; a reader sees the old file or the whole new one.</summary>
    public static void Write(StorageRoot root, string path, ReadOnlySpan<byte> bytes) => WriteWhole(Writable(root, path), bytes);
    public static void Write(StorageRoot root, string path, string text) => WriteWhole(Writable(root, path), Encoding.UTF8.GetBytes(text));

    public static void Append(StorageRoot root, string path, string text)
    {
        var full = Writable(root, path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.AppendAllText(full, text);
    }

    public static bool Delete(StorageRoot root, string path)
    {
        var full = Writable(root, path);
        if (!File.Exists(full)) return false;
        File.Delete(full);
        return true;
    }

    static string Writable(StorageRoot root, string path) =>
        root == StorageRoot.Streaming ? throw new UnauthorizedAccessException($"The delivered files can't be changed: {path}") : PathOf(root, path);

    /// <summary>Relative paths with "/" of all files below a folder, in a fixed order.</summary>
    public static string[] List(StorageRoot root, string folder = "")
    {
        var top = PathOf(root, "");
        var full = PathOf(root, folder);
        if (!Directory.Exists(full)) return [];
        var files = Directory.GetFiles(full, "*", SearchOption.AllDirectories);
        for (var i = 0; i < files.Length; i++) files[i] = Path.GetRelativePath(top, files[i]).Replace('\\', '/');
        Array.Sort(files, StringComparer.Ordinal);
        return files;
    }

    /// <summary>Deletes all files of the persistent root.</summary>
    public static void Repair()
    {
        foreach (var file in List(StorageRoot.Persistent))
        {
            try
            {
                Delete(StorageRoot.Persistent, file);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                EngineLog.Exception(e, $"repair: {file} stays");
            }
        }
    }

    /// <summary>Deletes the half-written files that an earlier run left in the persistent root when it was killed.</summary>
    public static void ClearRemains()
    {
        foreach (var file in List(StorageRoot.Persistent).Where(file => file.EndsWith(".part")))
        {
            try
            {
                // A younger one may still be written.
                if (File.GetLastWriteTime(PathOf(StorageRoot.Persistent, file)) < Process.GetCurrentProcess().StartTime) Delete(StorageRoot.Persistent, file);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                EngineLog.Exception(e, $"{file} stays");
            }
        }
    }

    /// <summary>For what the program can go on without: a disk that takes nothing costs an error in the log, and the answer is false.</summary>
    public static bool TryWrite(string what, Action write)
    {
        try
        {
            write();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            EngineLog.Exception(e, "writing " + what);
            return false;
        }
    }

    /// <summary>Puts a finished file in the place of another, which may be held by another program for some seconds. For full paths and any thread.</summary>
    public static void Replace(string with, string fullPath) => HeldFiles.Replace(with, fullPath);

    /// <summary>For full paths and any thread: writes beside the target and renames. Whoever tries again by himself needs no patience.</summary>
    public static void WriteWhole(string fullPath, ReadOnlySpan<byte> bytes, double patience = HeldFiles.Patience)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(fullPath)!);
        var beside = $"{fullPath}.{Environment.CurrentManagedThreadId}.part";
        try
        {
            File.WriteAllBytes(beside, bytes);
            HeldFiles.Replace(beside, fullPath, patience);
        }
        catch
        {
            File.Delete(beside);
            throw;
        }
    }
}
