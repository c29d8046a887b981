namespace Client;

/// <summary>Data of a map that is read when it is first needed and then kept.</summary>
public sealed partial class DataManager
{
    public Dictionary<uint, MapElementVo> mapElementDataDict = [];

    public MapElementVo? getMapElementDataById(uint mapId)
    {
        if (GameTblManager.getInstance().getMapBaseConfig(mapId) is not { } map) return null;
        if (mapElementDataDict.TryGetValue(map.mapId, out var elements)) return elements;
        elements = ConfigStreams.Record<MapElementVo>("stream/binary/map/" + map.xmlfile);
        if (elements != null) mapElementDataDict.Add(map.mapId, elements);
        return elements;
    }

    /// <summary>Converts a map document into the stream of the same map. A failure is logged, and the old file stays.</summary>
    [LuaHidden]
    public void TransitionMapXml(string xmlText, string targetFilePath)
    {
        try
        {
            ConfigStreams.WriteFile(targetFilePath, MapElementVo.FromDocument(xmlText).serialize);
        }
        catch (Exception e)
        {
            EngineLog.Error($"地图文件格式错误:{targetFilePath}  Error:{e.Message}");
        }
    }
}
