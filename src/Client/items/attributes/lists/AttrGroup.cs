namespace Client;

/// <summary>One fixed line of a window: an attribute's name and its value.</summary>
[LuaVisible]
public sealed class AttrGroup(Transform root)
{
    public Transform BaseRoot = root;
    public Text? attrName = root.Part<Text>("attrName");
    public Text? attrValue = root.Part<Text>("attrVal");

    /// <summary>The number shows as it is, with "+" and "%" where asked for.</summary>
    public void SetAttrInfo(string name, uint val, bool isPercent, bool needJia) => SetAttrInfo(name, $"{(needJia ? "+" : "")}{val}{(isPercent ? "%" : "")}");

    public void SetAttrInfo(string name, string val)
    {
        attrName.OrNull()?.Value = name;
        attrValue.OrNull()?.Value = val;
    }

    public void SetAttrActive(bool state)
    {
        attrName.OrNull()?.Owner.Active = state;
        SetAttrValueActive(state);
    }

    public void SetAttrValueActive(bool state) => attrValue.OrNull()?.Owner.Active = state;
    public void SetAttrNameColor(Color color) => attrName.OrNull()?.Color = color;
    public void SetAttrValColor(Color color) => attrValue.OrNull()?.Color = color;
}
