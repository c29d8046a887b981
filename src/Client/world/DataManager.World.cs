/*
 * Holds settings of the world's maps and the fishing state. ReadMapGlobals takes two sections by
 * name and answers false for others, so that its caller can tell whether a section was used here.
 */
using System.Xml;

namespace Client;

public sealed partial class DataManager
{
    const uint FishingMap = 937;

    public string? birthMapFileName;
    float mapGuaJiTime;
    bool _isInFishing;
    public bool m_isMirrorLoading;
    public Dictionary<uint, ReplaceMapVo> iosVerfiyingMapReplaceDict = [];
    public uint iosVerfiyingRealMapId;
    public uint bossFirstMapId = 551;

    /// <summary>
    /// A stored flag; isInfishing, whose name differs in case alone, compares the current map's id
    /// instead.
    /// </summary>
    public bool isInFishing { get => _isInFishing; set => _isInFishing = value; }
    /// <summary>Whether the current map is the fishing map.</summary>
    public bool isInfishing() => GameMain.getInstance()?.currMapVo?.mapId == FishingMap;

    bool ReadMapGlobals(XmlElement section)
    {
        switch (section.Name)
        {
            case "birthMap": birthMapFileName = section.GetAttribute("fileName"); return true;
            case "mapGuaJi": mapGuaJiTime = section.Float("times"); return true;
            default: return false;
        }
    }
}
