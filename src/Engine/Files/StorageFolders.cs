/*
 * Derives the three root folders from the options and turns a caller's path into a full one only
 * when it stays inside its root. The check works on the text of the paths and doesn't ask whether
 * the file exists.
 */
using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>Where the three roots lie. Never changes, so other threads may use it.</summary>
public sealed class StorageFolders
{
    public string Persistent { get; }
    public string Streaming { get; }
    public string Data { get; }

    public StorageFolders(RuntimeOptions options)
    {
        // Without a folder option the roots lie in a temporary folder named after the process. The
        // full form matters, since the checks below compare beginnings of paths.
        var folder = Path.GetFullPath(options.Folder.Length > 0 ? options.Folder : Path.Combine(Path.GetTempPath(), $"engine-{Environment.ProcessId}"));
        Persistent = Path.Combine(folder, "persistent");
        Data = Path.Combine(folder, "data");
        Streaming = Path.GetFullPath(options.StreamingFolder.Length > 0 ? options.StreamingFolder : Path.Combine(folder, "streaming"));
    }

    public string Of(StorageRoot root) => root switch
    {
        StorageRoot.Persistent => Persistent,
        StorageRoot.Streaming => Streaming,
        _ => Data,
    };

    public string PathOf(StorageRoot root, string path) =>
        TryPathOf(root, path, out var full) ? full : throw new UnauthorizedAccessException($"\"{path}\" leads out of its folder.");

    /// <summary>Both separators count, whatever the machine uses.</summary>
    public bool TryPathOf(StorageRoot root, string path, out string full)
    {
        var top = Of(root);
        full = top;
        path = path.Replace('\\', '/');
        var plainTop = top.Replace('\\', '/');
        // An absolute path inside the root becomes relative: under /g/data, "/g/data/a.txt" turns
        // into "a.txt".
        if (path.StartsWith(plainTop + "/", StringComparison.Ordinal) || path == plainTop) path = path[plainTop.Length..].TrimStart('/');
        // Path.Combine would drop the root before a rooted path, so what still begins with a slash
        // or names a drive is refused.
        if (path.StartsWith('/') || path.Contains(':') || path.Contains('\0')) return false;
        var found = Path.GetFullPath(Path.Combine(top, path));
        // GetFullPath has resolved any "..". The separator must follow the root, or "../data2/x"
        // under /g/data would pass as /g/data2/x.
        if (found.Length > top.Length && !(found.StartsWith(top, StringComparison.Ordinal) && found[top.Length] == Path.DirectorySeparatorChar)) return false;
        if (found.Length <= top.Length && found != top) return false;
        full = found;
        return true;
    }

    /// <summary>The same for a full path that may lie in any of the roots.</summary>
    internal bool TryAnyRoot(string fullPath, [NotNullWhen(true)] out string? full)
    {
        foreach (var root in Enum.GetValues<StorageRoot>())
        {
            // TryPathOf also takes relative paths and would put them in the first root, so only a
            // path that begins with the root gets there.
            if (!fullPath.Replace('\\', '/').StartsWith(Of(root).Replace('\\', '/') + "/", StringComparison.Ordinal)) continue;
            if (TryPathOf(root, fullPath, out full)) return true;
        }
        full = null;
        return false;
    }
}
