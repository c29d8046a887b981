namespace ContentTool;

/// <summary>The source folders laid over each other: of two files with one path the one in the later folder counts.</summary>
public sealed class SourceTree
{
    readonly IReadOnlyList<string> folders;

    public SourceTree(IReadOnlyList<string> folders)
    {
        this.folders = folders;
        foreach (string folder in folders)
            if (!Directory.Exists(folder)) throw new ContentException($"The source folder \"{folder}\" does not exist");
    }

    /// <summary>The full path of a file, or null; nothing outside the folders is found.</summary>
    public string? Find(string path)
    {
        if (Path.IsPathRooted(path) || path.Split('/', '\\').Contains("..")) return null;
        for (int i = folders.Count - 1; i >= 0; i--)
            if (Path.Combine(folders[i], path) is var full && File.Exists(full)) return full;
        return null;
    }

    /// <summary>All files below a folder with one of the extensions, by relative path in a fixed order.</summary>
    public IReadOnlyList<string> Files(string folder, params string[] extensions)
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
}
