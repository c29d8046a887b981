namespace Client;

// What the client remembers on the device, for each role where the name doesn't say otherwise.
public static partial class UIMiscUtils
{
    public static string GetKey(string key) => $"{GameMain.getInstance().OrNull()?.m_SelfPlayer.tempId ?? 0}_{key}";

    public static float GetFloat(string key) => Preferences.GetFloat(GetKey(key));
    public static void SetFloat(string key, float value) => Preferences.SetFloat(GetKey(key), value);
    public static int GetInt(string key) => Preferences.GetInt(GetKey(key));
    public static void SetInt(string key, int value) => Preferences.SetInt(GetKey(key), value);
    public static bool HasKey(string key) => Preferences.Has(GetKey(key));
    public static string GetString(string key) => Preferences.GetString(GetKey(key));
    public static void SetString(string key, string value) => Preferences.SetString(GetKey(key), value);
    public static string GetStringByNoUserID(string key) => Preferences.GetString(key);
    public static void SetStringByNoUserID(string key, string value) => Preferences.SetString(key, value);
    public static void RemoveData(string key) => Preferences.Delete(GetKey(key));

    /// <summary>Without bytes the file is only deleted. False when nothing can be written: the old file stays then.</summary>
    public static bool writeBytesToLocal(byte[]? byteArr, string fileName) => Storage.TryWrite(fileName, () =>
    {
        if (byteArr is { Length: > 0 }) Storage.Write(StorageRoot.Persistent, fileName, byteArr);
        else Storage.Delete(StorageRoot.Persistent, fileName);
    });

    /// <summary>The path has to lie in the persistent folder: scripts come from the network.</summary>
    public static bool writeBytesToLocalWithFullPath(byte[]? byteArr, string filepath) =>
        writeBytesToLocal(byteArr, Path.GetRelativePath(Storage.PersistentPath, filepath));

    public static BytesBuffer? readBytesFromLocal(string fileName) =>
        Storage.ReadBytes(StorageRoot.Persistent, fileName) is { } bytes ? new BytesBuffer(bytes, bytes.Length) : null;

    public static string getSign(string text) => Util.md5(text + DataManager.getInstance().getUserLoginKey());

    public static string getTextSign(string text) => Util.md5(text);

    // Named by the whole address: two portraits may share their last part. No folder, since the repair deletes files only.
    static string PictureFile(string address) => "webPicture-" + Util.md5(address);
}
