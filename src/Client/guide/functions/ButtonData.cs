/*
 * Describes the buttons of the function bar with their child entries and replacement icons. A
 * record is filled in one of two ways: the XML constructor reads the configuration by attribute
 * name, or the empty constructor makes a blank one for Fields to fill from a stream. Fields passes
 * no names, so the order of its calls is the format itself. A new member has to be added to both
 * ways.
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
    /// <summary>
    /// The largest int stands for "not configured", so a missing attribute is not taken for level
    /// 0.
    /// </summary>
    public int hideSelfLv = int.MaxValue;
    public int layout;
    public int layoutIdx;
    public CommonOptVo? opt;
    public Vector2 offset;
    public bool showEffect;
    public bool showEffectOnce;
    public bool isShowlabel;
    public bool iosVerfiyingDisable;
    /// <summary>
    /// Here −1 means that the attribute is missing, which leaves 0 free as a configured value.
    /// </summary>
    public int comebackSerFlag = -1;
    public string plat = "";
    public int hoverTipsId;
    public int childIsShowIconWay;
    public readonly List<ChildButtonData> childBtnList = [];
    [LuaHidden] public readonly List<OverrideButtonImgVo> overrideBtnImgList = [];

    public ButtonData() { }

    public ButtonData(XmlElement xml)
    {
        id = xml.Int("id");
        icon = xml.GetAttribute("icon");
        funID = xml.IntIfPresent("funID");
        hideSelfLv = xml.IntIfPresent("hideSelfLv", int.MaxValue);
        layout = xml.Int("layout");
        layoutIdx = xml.IntIfPresent("layoutIdx");
        opt = new CommonOptVo(xml.Need("opt"));
        string[] place = xml.GetAttribute("offset").Split(',');
        // "12,-5" gives (12, -5). With fewer than two parts the offset stays zero, and further
        // parts are ignored.
        if (place.Length >= 2) offset = new(ConfigXml.Float(place[0]), ConfigXml.Float(place[1]));
        // Any number except 0 switches these three flags on.
        showEffect = xml.IntIfPresent("showEffect") != 0;
        showEffectOnce = xml.IntIfPresent("showEffectOnce") != 0;
        isShowlabel = xml.IntIfPresent("isShowlabel") != 0;
        iosVerfiyingDisable = xml.IsOne("iosVerfiyingDisable");
        comebackSerFlag = xml.IntIfPresent("comebackSerFlag", -1);
        plat = xml.GetAttribute("plat");
        hoverTipsId = xml.IntIfPresent("hoverTipsId");
        childIsShowIconWay = xml.IntIfPresent("childIsShowIconWay");
        foreach (var child in xml.Children("childBtn")) childBtnList.Add(new ChildButtonData(child));
        foreach (var image in xml.Children("overrideImg"))
            overrideBtnImgList.Add(new OverrideButtonImgVo { funID = image.Int("funId"), iconName = image.GetAttribute("icon") });
    }

    public bool isHaveChildBtn => childBtnList.Count > 0;

    /// <summary>The last override whose function is open, else the button's own icon.</summary>
    public string getIconName()
    {
        // Going backwards lets the later override win: with overrides for functions 30 and 57,
        // both open, the icon of 57 is returned. An override for function 0 always applies once it
        // is reached, since isFunctionOpen(0) is true.
        for (int i = overrideBtnImgList.Count - 1; i >= 0; i--)
            if (DataManager.getInstance().isFunctionOpen(overrideBtnImgList[i].funID)) return overrideBtnImgList[i].iconName;
        return icon;
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref id);
        s.Field(ref icon);
        s.Field(ref funID);
        s.Field(ref hideSelfLv);
        s.Field(ref showEffect);
        s.Field(ref showEffectOnce);
        s.Field(ref layout);
        s.Field(ref layoutIdx);
        // A button made by the empty constructor has no operation, so opt may be null here, while
        // the XML constructor asks for its element with Need.
        s.Optional(ref opt);
        s.Field(ref offset);
        s.Field(ref isShowlabel);
        s.Field(ref iosVerfiyingDisable);
        s.Field(ref plat);
        s.Field(ref hoverTipsId);
        s.All(childBtnList);
        // The override is a struct, so it comes by ref; on a copy the values read would be lost.
        s.All(overrideBtnImgList, (ref image) =>
        {
            s.Field(ref image.funID);
            s.Field(ref image.iconName);
        });
        // These two come after the lists, unlike in the declarations; moving them up would shift
        // all that follows in the stream.
        s.Field(ref comebackSerFlag);
        s.Field(ref childIsShowIconWay);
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

    public ChildButtonData() { }

    public ChildButtonData(XmlElement xml)
    {
        id = xml.Int("id");
        btnID = xml.IntIfPresent("btnID");
        funID = xml.IntIfPresent("funID");
        // "3,7" gives the triggers 3 and 7. Splitting an empty text still yields one empty piece,
        // so the length is checked before anything reaches ConfigXml.Int.
        if (xml.GetAttribute("triggerId") is { Length: > 0 } triggers)
            foreach (string trigger in triggers.Split(',')) triggerIDList.Add(ConfigXml.Int(trigger));
        label = xml.GetAttribute("label");
        opt = new CommonOptVo(xml.Need("opt"));
        funPromptStr = xml.GetAttribute("funPrompts");
        icon = xml.GetAttribute("icon");
    }

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref id);
        s.Field(ref btnID);
        s.Field(ref funID);
        s.All(triggerIDList, (ref trigger) => s.Field(ref trigger));
        s.Field(ref label);
        // In the stream the prompt comes before the operation, although the constructor reads them
        // the other way round.
        s.Field(ref funPromptStr);
        s.Optional(ref opt);
        s.Field(ref icon);
    }
}
