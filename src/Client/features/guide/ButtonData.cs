/*
 * Holds the buttons of the function bar with their child entries and icon overrides. Objects are
 * filled from configuration XML or from a binary stream, and serialize writes that stream. The
 * stream carries no field names, so in each class serialize and unSerialize must handle the same
 * fields with the same types in the same order; a change to one side needs the same change on the
 * other, and streams written before it no longer fit. A button writes its operation and children
 * inline by calling their own serialize methods.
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
public sealed class ButtonData
{
    public int id;
    public string icon = "";
    public int funID;
    /// <summary>
    /// A missing attribute also gives int.MaxValue, which keeps "not configured" apart from a
    /// configured 0.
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
    /// Absence is -1 here and in the XML constructor, so 0 remains usable as a configured value.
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
        // GetAttribute gives "" for a missing attribute, and Split then returns one part, so
        // offset stays (0, 0). "12,-5" gives (12, -5); a lone "12" is ignored, and so is anything
        // after the second part.
        var place = xml.GetAttribute("offset").Split(',');
        if (place.Length >= 2) offset = new(ConfigXml.Float(place[0]), ConfigXml.Float(place[1]));
        // Any number except 0 turns these three flags on.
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
        // Walking backwards lets later entries win: with overrides for functions 5 and 8, in that
        // order and both open, the icon of 8 is returned. The open state is asked on each call, so
        // the result can change while the data stays the same.
        for (int i = overrideBtnImgList.Count - 1; i >= 0; i--)
            if (DataManager.getInstance().isFunctionOpen(overrideBtnImgList[i].funID)) return overrideBtnImgList[i].iconName;
        return icon;
    }

    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        // This order differs from that of the XML constructor: the effect flags come before
        // layout. Follow unSerialize when changing it.
        bw.Write(id);
        bw.Write(icon);
        bw.Write(funID);
        bw.Write(hideSelfLv);
        bw.Write(showEffect);
        bw.Write(showEffectOnce);
        bw.Write(layout);
        bw.Write(layoutIdx);
        // The flag tells the reader whether an operation follows; without it a null could not be
        // told from the next field.
        bw.Write(opt != null);
        opt?.serialize(bw);
        DataSerializeUtils.serializeVector2(offset, bw);
        bw.Write(isShowlabel);
        bw.Write(iosVerfiyingDisable);
        bw.Write(plat);
        bw.Write(hoverTipsId);
        // The count comes before the entries because the stream has no end mark for a list.
        bw.Write(childBtnList.Count);
        foreach (var child in childBtnList) child.serialize(bw);
        bw.Write(overrideBtnImgList.Count);
        foreach (var image in overrideBtnImgList)
        {
            bw.Write(image.funID);
            bw.Write(image.iconName);
        }
        bw.Write(comebackSerFlag);
        bw.Write(childIsShowIconWay);
    }

    [LuaHidden]
    public void unSerialize(BinaryReader br)
    {
        id = br.ReadInt32();
        icon = br.ReadString();
        funID = br.ReadInt32();
        hideSelfLv = br.ReadInt32();
        showEffect = br.ReadBoolean();
        showEffectOnce = br.ReadBoolean();
        layout = br.ReadInt32();
        layoutIdx = br.ReadInt32();
        // Reset first, so an object that is read a second time does not keep its earlier
        // operation.
        opt = null;
        if (br.ReadBoolean())
        {
            opt = new CommonOptVo();
            opt.unSerialize(br);
        }
        DataSerializeUtils.unSerializeVector2(br, out offset);
        isShowlabel = br.ReadBoolean();
        iosVerfiyingDisable = br.ReadBoolean();
        plat = br.ReadString();
        hoverTipsId = br.ReadInt32();
        // The list is readonly and refilled in place: whoever holds it sees the new entries. A
        // count of 0 leaves it empty.
        childBtnList.Clear();
        for (int count = br.ReadInt32(); count > 0; count--)
        {
            var child = new ChildButtonData();
            child.unSerialize(br);
            childBtnList.Add(child);
        }
        overrideBtnImgList.Clear();
        // Initializers run in the order written, so funID is read before iconName, as serialize
        // wrote them. Swapping the two would misread the stream.
        for (int count = br.ReadInt32(); count > 0; count--)
            overrideBtnImgList.Add(new OverrideButtonImgVo { funID = br.ReadInt32(), iconName = br.ReadString() });
        // These two sit behind both lists, at the end of the record.
        comebackSerFlag = br.ReadInt32();
        childIsShowIconWay = br.ReadInt32();
    }
}

/// <summary>One entry of the group that a bar button opens.</summary>
[LuaVisible]
public sealed class ChildButtonData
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
        // "3,7" adds 3 and 7. A missing or empty attribute is skipped, because Split would
        // otherwise hand one empty part to the number parser.
        if (xml.GetAttribute("triggerId") is { Length: > 0 } triggers)
            foreach (var trigger in triggers.Split(',')) triggerIDList.Add(ConfigXml.Int(trigger));
        label = xml.GetAttribute("label");
        opt = new CommonOptVo(xml.Need("opt"));
        funPromptStr = xml.GetAttribute("funPrompts");
        icon = xml.GetAttribute("icon");
    }

    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        bw.Write(id);
        bw.Write(btnID);
        bw.Write(funID);
        DataSerializeUtils.serialize(triggerIDList, bw);
        bw.Write(label);
        bw.Write(funPromptStr);
        bw.Write(opt != null);
        opt?.serialize(bw);
        bw.Write(icon);
    }

    [LuaHidden]
    public void unSerialize(BinaryReader br)
    {
        id = br.ReadInt32();
        btnID = br.ReadInt32();
        funID = br.ReadInt32();
        triggerIDList.Clear();
        // Reads by hand what serialize wrote through DataSerializeUtils, so that helper's layout
        // has to stay an Int32 count followed by the ids.
        for (int count = br.ReadInt32(); count > 0; count--) triggerIDList.Add(br.ReadInt32());
        label = br.ReadString();
        funPromptStr = br.ReadString();
        opt = null;
        if (br.ReadBoolean())
        {
            opt = new CommonOptVo();
            opt.unSerialize(br);
        }
        icon = br.ReadString();
    }
}
