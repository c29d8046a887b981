/*
 * Holds the settings of one tab as they are read from its record. Fields passes each member by
 * reference to StreamFields, with either a name or a function that reads the XML. UIFrameVo
 * gathers these objects in its elementList, from which the frame takes title, money groups,
 * background and lock conditions.
 */
namespace Client;

/// <summary>One tab of a main frame: its button, its page, its title bar and its lock conditions.</summary>
[LuaVisible]
public sealed class UIFrameElementVo : IStreamRecord
{
    public int tabID;
    public int funID;
    /// <summary>
    /// Names the picture under ui_title; when empty, the title picture and its background are
    /// hidden.
    /// </summary>
    public string titleName = "";
    public string tabName = "";
    public string tabPrefab = "";
    public int tabPrefabOffestX;
    public string tabSelImg = "";
    public string tabNormalImg = "";
    public string sortTabName = "";
    public string prefabName = "";
    public string className = "";
    public string bg = "";
    public string bgColor = "";
    public string bgColorAni = "";
    public bool isMaterialBg;
    public int bgRotationY;
    public bool useLuaScript;
    /// <summary>
    /// Covers gold, money and runes only; guild contribution and the offline time have their own
    /// flags below.
    /// </summary>
    public bool hideMoneyGroup;
    public bool showGuildMoneyGroup;
    public bool showOfflineHook;
    public string promptName = "";
    public string promptNameEx = "";
    public string barTitleBg = "";
    public bool hideBaseFrame;
    public int needReincarnateLevel;
    public bool overrideTable;
    public bool hideCloseBtn;
    /// <summary>
    /// Keeps the button of a locked tab visible under its mask, except where the reason is
    /// FuncExclude.
    /// </summary>
    public bool forceShowBtn;
    public bool iosVerfiyingDisable;
    public int needLandOpenDay;
    public int funcExcludeId;

    /// <summary>
    /// The quoted names belong to the data and sometimes differ from the members: prefabName comes
    /// from "pName", barTitleBg from "barBg", needReincarnateLevel from "reincarnateLevel".
    /// Renaming a member must leave the string alone.
    /// </summary>
    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref tabID, "tabId");
        s.Field(ref funID, xml => xml.IntOr("funID"));
        s.Field(ref titleName, "titleName");
        s.Field(ref tabName, "tabName");
        s.Field(ref tabPrefab, "tabPrefab");
        s.Field(ref tabPrefabOffestX, xml => xml.IntOr("tabPreOffestX"));
        s.Field(ref tabSelImg, "tabSelImg");
        s.Field(ref tabNormalImg, "tabNormalImg");
        s.Field(ref sortTabName, "sortTabName");
        s.Field(ref prefabName, "pName");
        s.Field(ref className, "className");
        s.Field(ref bg, "bg");
        s.Field(ref bgColor, "bgColor");
        s.Field(ref bgColorAni, "bgColorAni");
        // Read as a number, unlike useLua: 1 or 2 gives true, 0 or -1 gives false.
        s.Field(ref isMaterialBg, xml => xml.IntOr("isMaterialBg") > 0);
        s.Field(ref bgRotationY, xml => xml.IntOr("bgRotationY"));
        s.Field(ref useLuaScript, "useLua");
        s.Field(ref hideMoneyGroup, "hideMoneyGroup");
        s.Field(ref showGuildMoneyGroup, "showGuildMoneyGroup");
        s.Field(ref showOfflineHook, "showOfflineHook");
        s.Field(ref promptName, "promptName");
        s.Field(ref promptNameEx, "promptNameEx");
        s.Field(ref barTitleBg, "barBg");
        s.Field(ref hideBaseFrame, "hideBaseFrame");
        s.Field(ref needReincarnateLevel, xml => xml.IntOr("reincarnateLevel"));
        s.Field(ref overrideTable, xml => xml.IntOr("overrideTable") > 0);
        s.Field(ref hideCloseBtn, xml => xml.IntOr("hideCloseBtn") > 0);
        s.Field(ref forceShowBtn, xml => xml.IntOr("forceShowBtn") > 0);
        s.Field(ref iosVerfiyingDisable, xml => xml.IntOr("iosVerfiyingDisable") > 0);
        s.Field(ref needLandOpenDay, xml => xml.IntOr("needLandOpenDay"));
        s.Field(ref funcExcludeId, xml => xml.IntOr("funcExcludeId"));
    }
}
