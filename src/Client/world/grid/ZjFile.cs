namespace Client;

/// <summary>Text files by folder and name; without a folder they lie in the game's own.</summary>
public static class ZjFile
{
    public static void CreateFile(string strName, string strInfo)
    {
        try
        {
            Storage.Write(StorageRoot.Persistent, strName, strInfo + Environment.NewLine);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Util.LogError("CreateFile error." + e.Message);
        }
    }

    /// <summary>Adds a line; the first one creates the file.</summary>
    public static void CreateFile(string strPath, string strName, string strInfo) =>
        File.AppendAllText(Path.Combine(strPath, strName), strInfo + Environment.NewLine);

    /// <summary>The first line; null without a file.</summary>
    public static string? LoadFile(string strname) => Storage.ReadText(StorageRoot.Persistent, strname)?.Split('\n')[0].TrimEnd('\r');

    public static List<string>? LoadFile(string strpath, string strname)
    {
        try
        {
            return [.. File.ReadLines(Path.Combine(strpath, strname))];
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Util.LogError(e.Message);
            return null;
        }
    }

    public static void DeleteFile(string strname) => Storage.Delete(StorageRoot.Persistent, strname);
    public static void DeleteFile(string strPath, string strName) => File.Delete(Path.Combine(strPath, strName));
    public static bool CheckFile(string strName) => Storage.Exists(StorageRoot.Persistent, strName);
}

/// <summary>Writes the numbers of the grid files, little-endian. The old file stays until the new one is whole.</summary>
public sealed class ZjFileSerializer
{
    readonly MemoryStream content = new();
    readonly BinaryWriter bw;
    string path = "";

    public ZjFileSerializer() => bw = new(content);

    public void CreateFile(string strFullPath)
    {
        path = strFullPath;
        content.SetLength(0);
    }

    public void write(uint value) => bw.Write(value);
    public void write(int value) => bw.Write(value);
    public void write(short value) => bw.Write(value);
    public void write(byte value) => bw.Write(value);
    public void write(float value) => bw.Write(value);
    public void write(double value) => bw.Write(value);

    public void CloseFile() => Storage.WriteWhole(path, content.GetBuffer().AsSpan(0, (int)content.Length));
}
