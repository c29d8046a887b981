namespace Client;

// The bag is the scripts'.
public partial class PropManager
{
    static readonly ScriptManager scripts = new("luaPropManager");

    public int getPropNumByPropId(uint propId) => (int)(scripts.Number("getPropNumByPropId", propId) ?? 0);

    /// <summary>A free slot, or less than 0 for a full grid.</summary>
    public int getNullGridIndexByGridType(uint girdType) => (int)(scripts.Number("getNullGridIndexByGridType", girdType) ?? 0);

    /// <summary>One item of that kind in the bag.</summary>
    public PropVo? getBagPropById(int propId) => scripts.Get<PropVo>("getBagPropById", propId);

    public void buyMallItem(uint propId, uint buyNum, byte mallTabId, byte buyType, bool showMsg) =>
        scripts.Call("buyMallItem", propId, buyNum, mallTabId, buyType, showMsg);
}
