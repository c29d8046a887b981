using System.Xml;

namespace Client;

/// <summary>One tab of a main frame: its button, its page, its title bar and its lock conditions.</summary>
public sealed class UIFrameElementVo : IStreamRecord
{
    public int tabID;
    public int funID;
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
    public bool forceShowBtn;
    public bool iosVerfiyingDisable;
    public int needLandOpenDay;
    public int funcExcludeId;

    public void ReadXml(XmlElement xml)
    {
        tabID = xml.Int("tabId");
        funID = xml.IntOr("funID");
        titleName = xml.GetAttribute("titleName");
        tabName = xml.GetAttribute("tabName");
        tabPrefab = xml.GetAttribute("tabPrefab");
        tabPrefabOffestX = xml.IntOr("tabPreOffestX");
        tabSelImg = xml.GetAttribute("tabSelImg");
        tabNormalImg = xml.GetAttribute("tabNormalImg");
        sortTabName = xml.GetAttribute("sortTabName");
        prefabName = xml.GetAttribute("pName");
        className = xml.GetAttribute("className");
        promptName = xml.GetAttribute("promptName");
        promptNameEx = xml.GetAttribute("promptNameEx");
        bg = xml.GetAttribute("bg");
        bgColor = xml.GetAttribute("bgColor");
        bgColorAni = xml.GetAttribute("bgColorAni");
        isMaterialBg = xml.IntOr("isMaterialBg") > 0;
        bgRotationY = xml.IntOr("bgRotationY");
        useLuaScript = xml.IsOne("useLua");
        hideMoneyGroup = xml.IsOne("hideMoneyGroup");
        showGuildMoneyGroup = xml.IsOne("showGuildMoneyGroup");
        showOfflineHook = xml.IsOne("showOfflineHook");
        barTitleBg = xml.GetAttribute("barBg");
        hideBaseFrame = xml.IsOne("hideBaseFrame");
        needReincarnateLevel = xml.IntOr("reincarnateLevel");
        overrideTable = xml.IntOr("overrideTable") > 0;
        hideCloseBtn = xml.IntOr("hideCloseBtn") > 0;
        forceShowBtn = xml.IntOr("forceShowBtn") > 0;
        iosVerfiyingDisable = xml.IntOr("iosVerfiyingDisable") > 0;
        needLandOpenDay = xml.IntOr("needLandOpenDay");
        funcExcludeId = xml.IntOr("funcExcludeId");
    }

    public void Fields(StreamFields s)
    {
        s.Field(ref tabID);
        s.Field(ref funID);
        s.Field(ref titleName);
        s.Field(ref tabName);
        s.Field(ref tabPrefab);
        s.Field(ref tabPrefabOffestX);
        s.Field(ref tabSelImg);
        s.Field(ref tabNormalImg);
        s.Field(ref sortTabName);
        s.Field(ref prefabName);
        s.Field(ref className);
        s.Field(ref bg);
        s.Field(ref bgColor);
        s.Field(ref bgColorAni);
        s.Field(ref isMaterialBg);
        s.Field(ref bgRotationY);
        s.Field(ref useLuaScript);
        s.Field(ref hideMoneyGroup);
        s.Field(ref showGuildMoneyGroup);
        s.Field(ref showOfflineHook);
        s.Field(ref promptName);
        s.Field(ref promptNameEx);
        s.Field(ref barTitleBg);
        s.Field(ref hideBaseFrame);
        s.Field(ref needReincarnateLevel);
        s.Field(ref overrideTable);
        s.Field(ref hideCloseBtn);
        s.Field(ref forceShowBtn);
        s.Field(ref iosVerfiyingDisable);
        s.Field(ref needLandOpenDay);
        s.Field(ref funcExcludeId);
    }
}
