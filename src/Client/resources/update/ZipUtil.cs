/*
 * Writes zip archives, either from a list of names or from a whole directory tree. Both ways open
 * a fresh archive through Create, pass one file after another to compressFile and close the
 * archive on leaving, which is when the zip's table of entries is completed.
 */
using System.IO.Compression;

namespace Client;

/// <summary>Packs files of this device into archives.</summary>
public static class ZipUtil
{
    public delegate void OnZipProgress(int current, int total, object? param);

    public static bool IsDirectory(string path) => path.EndsWith('/');

    public static void compressFileList(IReadOnlyList<string> names, string fileprefix, string targetZipFilePath, OnZipProgress? progressFunc = null, object? param = null)
    {
        using var zip = Create(targetZipFilePath);
        var folder = Path.GetDirectoryName(targetZipFilePath) ?? "";
        for (var i = 0; i < names.Count; i++)
        {
            // Told before the file is packed: of three files the calls are 1/3, 2/3 and 3/3, and
            // 3/3 means that the last one is about to begin.
            progressFunc?.Invoke(i + 1, names.Count, param);
            compressFile(fileprefix.Length == 0 ? names[i] : $"{fileprefix}/{names[i]}", zip, folder);
        }
    }

    public static void compressDirectory(string directory, string targetZipFilePath)
    {
        using var zip = Create(targetZipFilePath);
        var target = Path.GetFullPath(targetZipFilePath);
        // The archive may lie inside the directory and is already open here, so it must not pack
        // itself. Ordinal order keeps the sequence of entries independent of culture and file
        // system.
        foreach (var file in Directory.GetFiles(directory, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            if (Path.GetFullPath(file) != target) compressFile(file, zip, directory);
    }

    static ZipArchive Create(string path)
    {
        if (File.Exists(path))
        {
            File.Delete(path);
            Util.LogFormat("删除原来的{0}", path);
        }
        return new ZipArchive(File.Create(path), ZipArchiveMode.Create);
    }

    /// <summary>The entry's name is the path without the trim path, and never begins with a separator.</summary>
    public static void compressFile(string file, ZipArchive zip, string trimpath)
    {
        var name = (trimpath.Length > 0 ? file.Replace(trimpath, "") : file).Replace('\\', '/').TrimStart('/');
        var entry = zip.CreateEntry(name, CompressionLevel.Optimal);
        entry.LastWriteTime = GameTime.LocalNow;
        using var source = File.OpenRead(file);
        using var target = entry.Open();
        source.CopyTo(target);
    }
}
