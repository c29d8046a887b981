/*
 * Describes the buttons of the function bar and their child entries, with a single Fields method
 * for both the stream and the XML configuration. Each call names a field together with its
 * attribute, or with a function that reads it from the element. For XML the names decide, but for
 * the stream the order of the calls does, so they must not be rearranged. The XML constructor only
 * wraps its element and runs Fields.
 */
using System.Xml;

namespace Client;

/// <summary>An icon that takes over while its function is open.</summary>
public struct OverrideButtonImgVo
{
    public int funID;
    public string iconName;
}

/// <summary>One button of the function bar.</summary>
[LuaVisible]
public sealed class ButtonData : IStreamRecord
{
    public int id;
    public string icon = "";
    public int funID;
    public int hideSelfLv = int.MaxValue;
    public int layout;
    public int layoutIdx;
    public CommonOptVo? opt;
    public Vector2 offset;
    public bool showEffect;
    public bool showEffectOnce;
    public bool isShowlabel;
    /// <summary>What the label says now.</summary>
    [LuaHidden] internal string Label = "";
    public bool iosVerfiyingDisable;
    public int comebackSerFlag = -1;
    public string plat = "";
    public int hoverTipsId;
    public int childIsShowIconWay;
    public readonly List<ChildButtonData> childBtnList = [];
    [LuaHidden] public readonly List<OverrideButtonImgVo> overrideBtnImgList = [];

    public ButtonData() { }

    /// <summary>
    /// The field initialisers have run by now, so the lists exist before Fields fills them.
    /// </summary>
    public ButtonData(XmlElement xml) => Fields(new(xml));

    public bool isHaveChildBtn => childBtnList.Count > 0;

    /// <summary>The last override whose function is open, else the button's own icon.</summary>
    public string getIconName()
    {
        // The search starts at the end: if the overrides at index 0 and 2 are both open, the one
        // at 2 gives the icon.
        for (int i = overrideBtnImgList.Count - 1; i >= 0; i--)
            if (DataManager.getInstance().isFunctionOpen(overrideBtnImgList[i].funID)) return overrideBtnImgList[i].iconName;
        return icon;
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref id, "id");
        s.Field(ref icon, "icon");
        s.Field(ref funID, xml => xml.IntIfPresent("funID"));
        // An attribute that may be missing is read by a function, which can supply its own
        // default; here that is the largest int, not 0.
        s.Field(ref hideSelfLv, xml => xml.IntIfPresent("hideSelfLv", int.MaxValue));
        s.Field(ref showEffect, xml => xml.IntIfPresent("showEffect") != 0);
        s.Field(ref showEffectOnce, xml => xml.IntIfPresent("showEffectOnce") != 0);
        s.Field(ref layout, "layout");
        s.Field(ref layoutIdx, xml => xml.IntIfPresent("layoutIdx"));
        s.Optional(ref opt, xml => new CommonOptVo(xml.Need("opt")));
        // "12,-5,9" gives (12, -5), as the pattern takes the first two parts and lets the rest go.
        // A single part matches nothing and gives a zero offset.
        s.Field(ref offset, xml => xml.GetAttribute("offset").Split(',') is [var x, var y, ..] ? new(ConfigXml.Float(x), ConfigXml.Float(y)) : default);
        s.Field(ref isShowlabel, xml => xml.IntIfPresent("isShowlabel") != 0);
        s.Field(ref iosVerfiyingDisable, "iosVerfiyingDisable");
        s.Field(ref plat, "plat");
        s.Field(ref hoverTipsId, xml => xml.IntIfPresent("hoverTipsId"));
        // A child has no constructor for XML, so its values come from its own Fields.
        s.All(childBtnList, "childBtn");
        // The first function handles one override in the stream, by ref because it is a struct;
        // the last builds all of them from XML. There the attribute is spelled "funId", while the
        // button's own is "funID".
        s.All(overrideBtnImgList, (ref image) =>
        {
            s.Field(ref image.funID);
            s.Field(ref image.iconName);
        }, xml => xml.Children("overrideImg").Select(image => new OverrideButtonImgVo { funID = image.Int("funId"), iconName = image.GetAttribute("icon") }));
        s.Field(ref comebackSerFlag, xml => xml.IntIfPresent("comebackSerFlag", -1));
        s.Field(ref childIsShowIconWay, xml => xml.IntIfPresent("childIsShowIconWay"));
    }
}

/// <summary>One entry of the group that a bar button opens.</summary>
[LuaVisible]
public sealed class ChildButtonData : IStreamRecord
{
    public int id;
    public int btnID;
    public int funID;
    public readonly List<int> triggerIDList = [];
    public string label = "";
    public CommonOptVo? opt;
    public string funPromptStr = "";
    public string icon = "";

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref id, "id");
        s.Field(ref btnID, xml => xml.IntIfPresent("btnID"));
        s.Field(ref funID, xml => xml.IntIfPresent("funID"));
        // "3,7" gives 3 and 7. The length check matters because splitting an empty text yields one
        // empty piece, which is no number.
        s.All(triggerIDList, (ref trigger) => s.Field(ref trigger),
            xml => xml.GetAttribute("triggerId") is { Length: > 0 } triggers ? triggers.Split(',').Select(ConfigXml.Int) : []);
        s.Field(ref label, "label");
        // The attribute has another name than the field.
        s.Field(ref funPromptStr, "funPrompts");
        s.Optional(ref opt, xml => new CommonOptVo(xml.Need("opt")));
        s.Field(ref icon, "icon");
    }
}
