namespace Client;

// Effect rows, read when they are first needed and then kept.
public sealed partial class DataManager
{
    readonly Dictionary<int, MagicData> magicDataDict = [];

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
