/*
 * Holds one row of the map table and answers questions about it, such as which camera to use,
 * which marks are set and which tasks to hide. Read fills the plain fields once per row, and the
 * methods below derive their answers from them on demand. GameTblManager keeps the rows by map id
 * and is the way to reach them.
 */
namespace Client;

/// <summary>One map as the map table describes it.</summary>
[LuaVisible]
public sealed class MapCfgVo : TableRow
{
    /// <summary>
    /// The order gives the numbers that showMapType holds, 0 to 2, so moving a member changes the
    /// label of existing rows.
    /// </summary>
    public enum EMapShowType { Noamal, PK, Activity }

    public uint mapId;
    public string mapName = "";
    public string mapFileName = "";
    public int mapType;
    public int enterLevel;
    public string xmlfile = "";
    public string mapIcon = "";
    public int showMapType;
    public int fatigueType;
    public string fatigueNpcType = "";
    public int cameraID;
    public int iosVerfiyingCameraID;
    public int assistantCameraID;
    public int iosVerfiyingAssistantCameraID;
    public int mapLimitMark;
    public int lightIntensity;
    public int loadPriority;
    public int loadingType;
    public int localMapListShowType;
    public int localMapTitle;
    public float localMapOffX;
    public float localMapOffY;
    public bool hideNpcInfoGroup;
    public int linkOptId;
    public int localRotation;
    public int mapSpecialMark;
    public int isKuaFu;
    public int enterMapPlayMagicId;
    public int leaveMapPlayMagicId;
    public int loadingId;
    public bool isHideStrategy;
    public string ignoreShowTasksStr = "";
    /// <summary>
    /// Stays null until ignoreShowTasks has split a text that is not empty.
    /// </summary>
    List<uint>? _ignoreShowTasks;

    /// <summary>
    /// Columns are found by the names of the fields, so renaming a field also changes the column it
    /// is read from.
    /// </summary>
    protected override void Read(RowFields row)
    {
        mapId = row.UInt(nameof(mapId));
        mapName = row.Text(nameof(mapName));
        mapFileName = row.Text(nameof(mapFileName));
        mapType = (int)row.UInt(nameof(mapType));
        enterLevel = row.Int(nameof(enterLevel));
        xmlfile = row.Text(nameof(xmlfile));
        mapIcon = row.Text(nameof(mapIcon));
        showMapType = row.Int(nameof(showMapType));
        fatigueType = row.Int(nameof(fatigueType));
        fatigueNpcType = row.Text(nameof(fatigueNpcType));
        cameraID = row.Int(nameof(cameraID));
        iosVerfiyingCameraID = row.Int(nameof(iosVerfiyingCameraID));
        assistantCameraID = row.Int(nameof(assistantCameraID));
        iosVerfiyingAssistantCameraID = row.Int(nameof(iosVerfiyingAssistantCameraID));
        mapLimitMark = row.Int(nameof(mapLimitMark));
        lightIntensity = row.Int(nameof(lightIntensity));
        loadPriority = row.Int(nameof(loadPriority));
        loadingType = row.Int(nameof(loadingType));
        localMapListShowType = row.Int(nameof(localMapListShowType));
        localMapTitle = row.Int(nameof(localMapTitle));
        localMapOffX = row.Int(nameof(localMapOffX));
        localMapOffY = row.Int(nameof(localMapOffY));
        // Only 1 hides the group, while isHideStrategy below takes any number other than 0 as
        // true.
        hideNpcInfoGroup = row.Int(nameof(hideNpcInfoGroup)) == 1;
        linkOptId = row.Int(nameof(linkOptId));
        localRotation = row.Int(nameof(localRotation));
        mapSpecialMark = row.Int(nameof(mapSpecialMark));
        isKuaFu = row.Int(nameof(isKuaFu));
        enterMapPlayMagicId = row.Int(nameof(enterMapPlayMagicId));
        leaveMapPlayMagicId = row.Int(nameof(leaveMapPlayMagicId));
        loadingId = row.Int(nameof(loadingId));
        isHideStrategy = row.Int(nameof(isHideStrategy)) != 0;
        ignoreShowTasksStr = row.Text(nameof(ignoreShowTasksStr));
    }

    public int luaMapType => mapType;

    /// <summary>
    /// The mark is the position of a bit and not a mask: EMapOptMark.HidePet asks for bit 11.
    /// </summary>
    public bool checkMapOptMark(int mark) => BitStateUtil.IsBitUse(mapLimitMark, mark);
    public bool checkMapSpecialMark(int mark) => BitStateUtil.IsBitUse(mapSpecialMark, mark);

    /// <summary>
    /// The special camera needs both the iosVerfiying switch and an id above 0 in the row. A row
    /// with 0 there keeps cameraID even while the switch is on.
    /// </summary>
    public int getCameraID() => AppConst.iosVerfiying && iosVerfiyingCameraID > 0 ? iosVerfiyingCameraID : cameraID;

    public int getAssistantCameraID() =>
        AppConst.iosVerfiying && iosVerfiyingAssistantCameraID > 0 ? iosVerfiyingAssistantCameraID : assistantCameraID;

    /// <summary>
    /// A showMapType outside the enum gives an empty text instead of an error.
    /// </summary>
    public string getShowTypeStr() => (EMapShowType)showMapType switch
    {
        EMapShowType.Noamal => UITexts.Peace,
        EMapShowType.PK => WorldTexts.Fighting,
        EMapShowType.Activity => WorldTexts.Event,
        _ => "",
    };

    /// <summary>Tasks that are not shown on this map; null when there are none.</summary>
    public List<uint>? ignoreShowTasks
    {
        // The text is split at the first read only. Later reads return the same list object, so a
        // caller that changes it changes it for everybody.
        get
        {
            if (ignoreShowTasksStr.Length == 0) return _ignoreShowTasks;
            var tasks = new List<uint>();
            tasks.AddUInts(ignoreShowTasksStr, ',');
            // The emptied text is the sign that the list has been built, so nobody can read the
            // raw text from ignoreShowTasksStr after this.
            ignoreShowTasksStr = "";
            return _ignoreShowTasks = tasks;
        }
    }
}

public sealed partial class GameTblManager
{
    readonly TblDataInfo<uint, MapCfgVo> Map_c_Dict = Table<uint, MapCfgVo>(ETabType.Map_c, "Map_c", row => row.mapId);

    /// <summary>
    /// The result can be null for an unknown id, and callers such as MapVo.getMapShowName have
    /// their own answer for that.
    /// </summary>
    public MapCfgVo? getMapBaseConfig(uint key) => Map_c_Dict.getValue(key);
    public List<MapCfgVo> getAllMapCfgs() => Map_c_Dict.getAllValues();
}
