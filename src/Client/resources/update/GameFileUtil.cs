/*
 * Wraps Storage and File for the update code. Methods with Persist in their name that read, write
 * or test take a name inside the folder; isFileExist, DeleteFile and the two WithPath or ToPath
 * writers take a complete path, such as getPersistFilePath returns.
 */
namespace Client;

/// <summary>Files of the persistent and the streaming folder. A name can't lead out of its folder.</summary>
public static class GameFileUtil
{
    public static string getPersistFilePath(string filename) => Storage.PathOf(StorageRoot.Persistent, filename);
    public static string getStreamFilePath(string filename) => Storage.PathOf(StorageRoot.Streaming, filename);
    public static string getStreamFilePathForWWW(string filename) => "file://" + getStreamFilePath(filename);
    public static bool isFileExist(string path) => File.Exists(path);
    public static bool isFileExistInPersist(string filename) => Storage.Exists(StorageRoot.Persistent, filename);

    /// <summary>
    /// A missing file raises an error here, so callers for whom it may be absent ask
    /// isFileExistInPersist first.
    /// </summary>
    public static string readTextFromPersist(string filename) =>
        Storage.ReadText(StorageRoot.Persistent, filename) ?? throw new FileNotFoundException(filename);

    public static void writeTextToPersist(string text, string filename) => Storage.Write(StorageRoot.Persistent, filename, text);
    public static void writeTextToPath(string text, string path) => Storage.WriteWhole(path, System.Text.Encoding.UTF8.GetBytes(text));
    public static void writeBytesToLocalWithPath(ReadOnlySpan<byte> bytes, string path) => Storage.WriteWhole(path, bytes);

    public static void DeleteFile(string path)
    {
        // The test also covers a missing folder, for which File.Delete would throw.
        if (File.Exists(path)) File.Delete(path);
    }
}
