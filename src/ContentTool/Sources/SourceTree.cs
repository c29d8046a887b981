using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace ContentTool;

/// <summary>The source folders laid over each other: of two files with one path the one in the later folder counts.</summary>
public sealed class SourceTree
{
    readonly IReadOnlyList<string> folders;
    readonly ConcurrentDictionary<string, string> checksums = new();
    // Steps may read with several threads.
    ConcurrentDictionary<string, string>? questions;

    public SourceTree(IReadOnlyList<string> folders)
    {
        this.folders = folders;
        foreach (string folder in folders)
            if (!Directory.Exists(folder)) throw new ContentException($"The source folder \"{folder}\" does not exist");
    }

    /// <summary>The full path of a file, or null; nothing outside the folders is found.</summary>
    public string? Find(string path)
    {
        string? full = Locate(path);
        questions?.TryAdd(path, ChecksumOf(full));
        return full;
    }

    string? Locate(string path)
    {
        if (Path.IsPathRooted(path) || path.Split('/', '\\').Contains("..")) return null;
        for (int i = folders.Count - 1; i >= 0; i--)
            if (Path.Combine(folders[i], path) is var full && File.Exists(full)) return full;
        return null;
    }

    /// <summary>All files below a folder with one of the extensions, by relative path in a fixed order.</summary>
    public IReadOnlyList<string> Files(string folder, params string[] extensions)
    {
        var files = List(folder, extensions);
        questions?.TryAdd($"{folder}*{string.Join('*', extensions)}", ChecksumOf(files));
        return files;
    }

    List<string> List(string folder, string[] extensions)
    {
        var found = new SortedSet<string>(StringComparer.Ordinal);
        foreach (string root in folders)
        {
            string below = Path.Combine(root, folder);
            if (!Directory.Exists(below)) continue;
            foreach (string file in Directory.EnumerateFiles(below, "*", SearchOption.AllDirectories))
                if (extensions.Length == 0 || extensions.Contains(Path.GetExtension(file)))
                    found.Add(Path.GetRelativePath(root, file).Replace('\\', '/'));
        }
        return [.. found];
    }

    public string Read(string path) =>
        File.ReadAllText(Find(path) ?? throw new ContentException($"The source \"{path}\" does not exist")).ReplaceLineEndings("\n");

    /// <summary>What is asked of the sources from now on, each question with the mark of its answer.</summary>
    public IReadOnlyDictionary<string, string> Watch() => questions = new();

    /// <summary>Whether a watched question would get the same answer today.</summary>
    public bool StillAnswers(string question, string mark) =>
        mark == (question.Split('*') is [var folder, .. var extensions] && extensions.Length > 0
            ? ChecksumOf(List(folder, extensions.Where(e => e.Length > 0).ToArray())) : ChecksumOf(Locate(question)));

    string ChecksumOf(string? file) =>
        file == null ? "" : checksums.GetOrAdd(file, f => Convert.ToHexStringLower(SHA256.HashData(File.ReadAllBytes(f))));

    static string ChecksumOf(List<string> files) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', files))));
}
