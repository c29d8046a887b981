namespace Client;

public sealed partial class DataManager
{
    /// <summary>Opens a configuration stream; the caller closes it.</summary>
    [LuaHidden]
    public static BinaryReader getConfigBinaryReader(string filePath) => ConfigStreams.Open(filePath);

    /// <summary>The store's own sources. The global settings come after the game configuration, whose values they replace.</summary>
    [LuaHidden]
    public void LoadDataManagerConfig()
    {
        unSerializeUIConfig();
        unSerializeGameConfig();
        InitGlobalXML();
        InitModelLightConfig();
    }
}
