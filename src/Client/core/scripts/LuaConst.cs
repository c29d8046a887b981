namespace Client;

/// <summary>Where script files lie. Loose files count only while scripts don't come from the bundle.</summary>
public static class LuaConst
{
    /// <summary>The folder of the scripts among the project's assets, in the bundle as well.</summary>
    public const string scriptFolder = "Assets/Lua/";
    public const string osDir = "Android";

    public static string luaDir => Storage.DataPath + "/Lua";
    public static string luaResDir => $"{Storage.PersistentPath}/{osDir}/Lua";
    public static string luaDirInOS => Storage.StreamingPath + "/" + AppConst.GetOS();

    internal static byte[]? ReadLoose(string path) =>
        Storage.ReadBytes(StorageRoot.Data, "Lua/" + path)
        ?? Storage.ReadBytes(StorageRoot.Persistent, $"{osDir}/Lua/{path}")
        ?? Storage.ReadBytes(StorageRoot.Streaming, $"{AppConst.GetOS()}/{path}");
}
