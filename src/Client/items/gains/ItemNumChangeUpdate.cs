namespace Client;

/// <summary>Keeps the number on an item cell that of the items which the player holds: green above what is needed, else red.</summary>
[LuaVisible]
public sealed class ItemNumChangeUpdate : Component
{
    const string Enough = "00FF07FF", TooFew = "FF0000FF";

    /// <summary>On, it doesn't listen to the bag by itself.</summary>
    public bool linster;
    public UIItemRender? itemRender;

    [NotStored] public uint propID;
    [NotStored] public int needCount;
    [NotStored] public Action<Transform>? propNumChange;

    uint propNum = uint.MaxValue;

    [LuaHidden]
    public override void OnFirstFrame()
    {
        if (propID == 0 && Cell is { } cell) SetPropID(cell.getPropID());
    }

    UIItemRender? Cell
    {
        get
        {
            if (!itemRender.Alive()) itemRender = GetComponent<UIItemPrefabCom>()?.getItemRender() ?? GetComponent<UIItemRender>();
            return itemRender.OrNull();
        }
    }

    public void SetPropID(uint id)
    {
        // The cell shows something else now, of which there may be as many.
        if (id != propID) propNum = uint.MaxValue;
        propID = id;
        if (id != 0 && !linster)
        {
            EventManager.getInstance().Add(PropEvent.DELETE_PROP, onPropEventHandle);
            EventManager.getInstance().Add(PropEvent.UPDATE_PROP_NUM, onPropEventHandle);
        }
        onRefreshPropNum();
    }

    public uint GetPropNum() => propNum;

    public bool onPropEventHandle(string eventName, object? param) => Refresh((param as PropVo)?.propId);
    public bool onOpropAddEventHandle(string eventName, object? param) => Refresh((param as stItemAddUserCmd)?.propVo.propId);

    bool Refresh(uint? changed)
    {
        if (changed is { } id && id != propID) return false;
        onRefreshPropNum();
        return true;
    }

    void onRefreshPropNum()
    {
        if (propID == 0) return;
        uint held = PropManager.getInstance().getPropNumByPropId(propID);
        if (held == propNum) return;
        propNum = held;
        Cell?.setPropNumText(held.ToString(), held > needCount ? Enough : TooFew);
        propNumChange?.Invoke(Transform);
    }

    [LuaHidden]
    public override void OnDestroyed()
    {
        EventManager.getInstance().Rem(PropEvent.DELETE_PROP, onPropEventHandle);
        EventManager.getInstance().Rem(PropEvent.UPDATE_PROP_NUM, onPropEventHandle);
    }
}
