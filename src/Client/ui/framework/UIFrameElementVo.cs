/*
 * Holds the settings of one main-frame tab and moves them between two forms: ReadXml takes them
 * from the configuration, serialize writes them as binary data and unSerialize reads that back.
 * UIFrameVo creates the elements and calls these methods for each tab of a frame. The binary form
 * holds neither names nor a version, so serialize and unSerialize have to keep the same order and
 * types. A new setting needs its line in all three methods, and data written before such a change
 * can't be read afterwards.
 */
using System.Xml;

namespace Client;

/// <summary>One tab of a main frame: its button, its page, its title bar and its lock conditions.</summary>
public sealed class UIFrameElementVo
{
    public int tabID { get; set; }
    public int funID { get; set; }
    public string titleName { get; set; } = "";
    public string tabName { get; set; } = "";
    public string tabPrefab { get; set; } = "";
    public int tabPrefabOffestX { get; set; }
    public string tabSelImg { get; set; } = "";
    public string tabNormalImg { get; set; } = "";
    public string sortTabName { get; set; } = "";
    public string prefabName { get; set; } = "";
    public string className { get; set; } = "";
    public string bg { get; set; } = "";
    public string bgColor { get; set; } = "";
    public string bgColorAni { get; set; } = "";
    public bool isMaterialBg { get; set; }
    public int bgRotationY { get; set; }
    public bool useLuaScript { get; set; }
    public bool hideMoneyGroup { get; set; }
    public bool showGuildMoneyGroup { get; set; }
    public bool showOfflineHook { get; set; }
    public string promptName { get; set; } = "";
    public string promptNameEx { get; set; } = "";
    public string barTitleBg { get; set; } = "";
    public bool hideBaseFrame { get; set; }
    public int needReincarnateLevel { get; set; }
    public bool overrideTable;
    public bool hideCloseBtn { get; set; }
    public bool forceShowBtn { get; set; }
    public bool iosVerfiyingDisable { get; set; }
    public int needLandOpenDay { get; set; }
    public int funcExcludeId { get; set; }

    /// <summary>
    /// Some attributes are named differently from what they fill: pName goes to prefabName, useLua
    /// to useLuaScript, barBg to barTitleBg, reincarnateLevel to needReincarnateLevel and
    /// tabPreOffestX to tabPrefabOffestX. Look for both names before you rename one.
    /// </summary>
    public void ReadXml(XmlElement xml)
    {
        tabID = xml.Int("tabId");
        funID = xml.IntOr("funID");
        // GetAttribute gives an empty text for a missing attribute, not null. The texts can
        // therefore go to BinaryWriter, which throws on null.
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
        // Any positive number switches a flag of this kind on: 2 gives true, 0 and -1 give false.
        // The flags read with IsOne follow the rule of that helper instead.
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

    public void serialize(BinaryWriter bw)
    {
        // An int takes four bytes, a bool one, and a text is written after its length. One value
        // out of place would therefore shift all that follow.
        bw.Write(tabID);
        bw.Write(funID);
        bw.Write(titleName);
        bw.Write(tabName);
        bw.Write(tabPrefab);
        bw.Write(tabPrefabOffestX);
        bw.Write(tabSelImg);
        bw.Write(tabNormalImg);
        bw.Write(sortTabName);
        bw.Write(prefabName);
        bw.Write(className);
        // The background values come before the prompt names here and after them in ReadXml. That
        // does no harm, as only unSerialize has to follow this order.
        bw.Write(bg);
        bw.Write(bgColor);
        bw.Write(bgColorAni);
        bw.Write(isMaterialBg);
        bw.Write(bgRotationY);
        bw.Write(useLuaScript);
        bw.Write(hideMoneyGroup);
        bw.Write(showGuildMoneyGroup);
        bw.Write(showOfflineHook);
        bw.Write(promptName);
        bw.Write(promptNameEx);
        bw.Write(barTitleBg);
        bw.Write(hideBaseFrame);
        bw.Write(needReincarnateLevel);
        bw.Write(overrideTable);
        bw.Write(hideCloseBtn);
        bw.Write(forceShowBtn);
        bw.Write(iosVerfiyingDisable);
        bw.Write(needLandOpenDay);
        bw.Write(funcExcludeId);
    }

    /// <summary>
    /// Overwrites every setting of this object and leaves the reader just behind the element, where
    /// UIFrameVo goes on with the next one. Data that ends too early throws EndOfStreamException
    /// and leaves the remaining settings as they were.
    /// </summary>
    public void unSerialize(BinaryReader br)
    {
        tabID = br.ReadInt32();
        funID = br.ReadInt32();
        titleName = br.ReadString();
        tabName = br.ReadString();
        tabPrefab = br.ReadString();
        tabPrefabOffestX = br.ReadInt32();
        tabSelImg = br.ReadString();
        tabNormalImg = br.ReadString();
        sortTabName = br.ReadString();
        prefabName = br.ReadString();
        className = br.ReadString();
        bg = br.ReadString();
        bgColor = br.ReadString();
        bgColorAni = br.ReadString();
        isMaterialBg = br.ReadBoolean();
        bgRotationY = br.ReadInt32();
        useLuaScript = br.ReadBoolean();
        hideMoneyGroup = br.ReadBoolean();
        showGuildMoneyGroup = br.ReadBoolean();
        showOfflineHook = br.ReadBoolean();
        promptName = br.ReadString();
        promptNameEx = br.ReadString();
        barTitleBg = br.ReadString();
        hideBaseFrame = br.ReadBoolean();
        needReincarnateLevel = br.ReadInt32();
        overrideTable = br.ReadBoolean();
        hideCloseBtn = br.ReadBoolean();
        forceShowBtn = br.ReadBoolean();
        iosVerfiyingDisable = br.ReadBoolean();
        needLandOpenDay = br.ReadInt32();
        funcExcludeId = br.ReadInt32();
    }
}
