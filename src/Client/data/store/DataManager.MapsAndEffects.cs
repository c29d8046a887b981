namespace Client;

/// <summary>Data that is read when it is first needed and then kept: what stands on a map, and effect rows.</summary>
public sealed partial class DataManager
{
    public Dictionary<uint, MapElementVo> mapElementDataDict = [];
    readonly Dictionary<int, MagicData> magicDataDict = [];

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

    /// <summary>The row of a top-level effect with its children. Rows are shared: change none.</summary>
    public MagicData? GetMagicDataById(int magicId)
    {
        if (readMagicData(magicId, false) is not { } magic)
        {
            Util.Log("maigcData no exist:" + magicId);
            return null;
        }
        // A row that was first read as somebody's child gets its own children now.
        if (magic.childDatas != null || magic.childMagic is not { Count: > 0 }) return magic;
        magic.childDatas = [];
        foreach (var text in magic.childMagic)
            if (readMagicData(ConfigXml.Int(text ?? ""), true) is { } child) magic.childDatas.Add(child);
        return magic;
    }

    public void ResetMagicData(int magicId, int subMagicId) { }

    MagicData? readMagicData(int magicId, bool isChild)
    {
        if (magicDataDict.TryGetValue(magicId, out var magic)) return magic;
        magic = ConfigStreams.Record<MagicData>((isChild ? "stream/binary/magic/childMagic/" : "stream/binary/magic/") + magicId);
        if (magic == null) return null;
        magic.magicId = magicId;
        magicDataDict.Add(magicId, magic);
        return magic;
    }
}
