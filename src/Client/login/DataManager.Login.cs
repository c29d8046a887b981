/*
 * Reads the configuration sections for login, store and role creation, and answers lookups from
 * them. ReadLoginConfig and ReadLoginGlobals pick the section by name and return false for a name
 * they don't know. The sections fill the fields here and, for the animation rules, a dictionary of
 * SelectRoleModelShow. Lookups made before a section was read find the defaults, such as an empty
 * string or null.
 */
using System.Xml;

namespace Client;

// The way to the server, the store and the role.
public sealed partial class DataManager
{
    public static int MAX_CREATEUSER_NUM = 4;
    /// <summary>
    /// Each inner list is one range of zones, of which the first and the last number count.
    /// </summary>
    public List<List<uint>> ComebackSerIdLimit = [];
    readonly Dictionary<int, GameProtocolCfg> gameProtocolCfg = [];
    readonly Dictionary<uint, string> iosChargeAppDict = [];
    public string iosUpdateSelfAddr = "";
    public uint appProductId;
    public Dictionary<string, ChargeGoodsItem> ChargeGoodsInfoDict = [];
    public string? LoginSceneResource;
    public SelectUserInfo[]? createUserList;
    public bool inTransferZoneState;
    public Dictionary<string, string> iosCfgParams = [];
    /// <summary>
    /// Stays -1 until the store section names an index.
    /// </summary>
    public int IosVerfiyingCreatePlayerIndex = -1;
    public uint LoginSceneLightId;
    public float LoginScenePlaySoundDelay = -1;
    public bool serverNotifyUpdate;
    public bool showComeBackServer;

    /// <summary>Whether the current zone lies in one of the ranges of zones without buttons for returning players.</summary>
    public bool isInComebackSerLimitZone()
    {
        uint zone = (uint)AppConst.zone;
        // Both ends belong to the range, so 100 to 200 covers zone 200. A list with one number
        // covers that zone alone, and an empty one is skipped because it has no first element.
        foreach (var range in ComebackSerIdLimit)
            if (range.Count > 0 && range[0] <= zone && zone <= range[^1]) return true;
        return false;
    }

    void ReadStore(XmlElement section)
    {
        iosUpdateSelfAddr = section.GetAttribute("selfUrl");
        // A missing attribute means 0 and is caught before the number is parsed.
        appProductId = section.HasAttribute("productId") ? section.UInt("productId") : 0;
        // TryAdd keeps the first entry for an id; a repeated id, or a second reading of the
        // section, doesn't replace it.
        if (section["charge"] is { } goods)
            foreach (var child in goods.Elements()) iosChargeAppDict.TryAdd(child.UInt("id"), child.GetAttribute("applePid"));
        if (section["iosVerfiying"] is { } review && review.HasAttribute("createPlayerIndex"))
            IosVerfiyingCreatePlayerIndex = review.IntOrZero("createPlayerIndex");
    }

    /// <summary>
    /// An unknown key gives an empty string, so callers need no null check; the same holds for the
    /// product lookup below.
    /// </summary>
    public string getIosCfgParam(string makey) => iosCfgParams.GetValueOrDefault(makey, "");
    public string getAppChargeProductId(uint productId) => iosChargeAppDict.GetValueOrDefault(productId, "");

    /// <summary>The agreement document for this publisher, or for this game.</summary>
    [LuaHidden]
    public string? getProtocolFileNameByPID(int type, bool useGid)
    {
        // Null comes back for an unknown type, and also when no document lists the id.
        if (!gameProtocolCfg.TryGetValue(type, out var documents)) return null;
        // The same id sets serve both kinds of number, and useGid decides which one is looked up.
        uint id = (uint)(useGid ? AppConst.getGID() : AppConst.getPID());
        // When several documents list the id, the first in configuration order is taken.
        return documents.protocolFileList.Find(file => file.IdSet.Contains(id))?.fileName;
    }

    public bool currIsComeBackServer() => ServerListDataManager.getInstance().isComebackServer((uint)AppConst.zone);

    bool ReadLoginConfig(XmlElement section)
    {
        switch (section.Name)
        {
            case "gameProtocolCfg_New":
                gameProtocolCfg.Refill(section, (documents, xml) => documents.LoadXmlConfig(xml), documents => documents.type);
                return true;
            case "ComebackSerIdLimit":
                // Emptied first, because the loop below appends and a second reading would double
                // the ranges.
                ComebackSerIdLimit.Clear();
                // "1-50;200-260" gives two lists, one with 1 and 50 and one with 200 and 260.
                foreach (var range in section.GetAttribute("zoneSection").Split(';'))
                {
                    var zones = new List<uint>();
                    zones.AddUInts(range, '-');
                    ComebackSerIdLimit.Add(zones);
                }
                return true;
            default: return false;
        }
    }

    /// <summary>
    /// True means that the name was recognised, not that something was stored.
    /// </summary>
    bool ReadLoginGlobals(XmlElement section)
    {
        switch (section.Name)
        {
            case "ios": ReadStore(section); return true;
            case "ChargeGoodsInfo":
                ChargeGoodsInfoDict.Refill(section, (goods, xml) =>
                {
                    goods.id = xml.GetAttribute("id");
                    goods.typeName = xml.GetAttribute("typeName");
                }, goods => goods.id);
                return true;
            case "LoginSceneResource":
                // The section counts as handled here, but the scene fields keep their values.
                if (AppConst.isPzGame()) return true;
                LoginSceneResource = section.InnerText;
                // The light and the sound delay change only when their attributes are present;
                // otherwise the former value stays, at first 0 and -1.
                if (section.HasAttribute("lightID")) LoginSceneLightId = section.UIntOrZero("lightID");
                if (section.HasAttribute("playSoundDelay")) LoginScenePlaySoundDelay = section.FloatOrZero("playSoundDelay");
                return true;
            case "aniSetTimeScaleCfg":
                // Must be emptied before the loop, since Add throws on a job that is already
                // there. For the same reason a section may hold one rule for each job.
                SelectRoleModelShow.aniSetTimeScaleCfgDict.Clear();
                foreach (var child in section.Elements())
                {
                    var rule = new AniSetTimeScaleVo
                    {
                        job = child.Int("job"),
                        aniName = child.GetAttribute("aniName"),
                        startAniFrame = child.Float("startFrame"),
                        endAniFrame = child.Float("endFrame"),
                        timeScaleVal = child.Float("timeScale"),
                    };
                    SelectRoleModelShow.aniSetTimeScaleCfgDict.Add(rule.job, rule);
                }
                return true;
            default: return false;
        }
    }
}
