/*
 * Draws a stored piece or an exchange offer in a warehouse cell. In destroy mode a click flips the
 * mark first and then calls onClickDown, where GuildWarehouse reads the new state.
 */
namespace Client;

/// <summary>A piece in the guild's warehouse. While pieces are chosen for all at once, a click marks it.</summary>
[LuaVisible]
public sealed class GuildWarehouseItemRender : UIItemRender
{
    bool isInitFinish;

    [NotStored] public GuildWarehouseItemInfo? itemInfo { get; private set; }

    public bool isWarehouseItemSelect() => getSelectImageActiveState();
    public void setSelectImageState(bool state) => setSelectImageActive(state);

    public override void SetData(int index, object? data, object? otherParam)
    {
        SetItemRenderData(index, data, otherParam);
        Draw();
    }

    void Draw()
    {
        if (!isInitFinish)
        {
            if (!isInit) Init();
            isInitFinish = true;
        }
        if (baseData == null)
        {
            itemInfo = null;
            // Kept across Clear, so an emptied cell still reports clicks once it holds a piece
            // again.
            var listener = onClickDown;
            Clear();
            onClickDown = listener;
            setLockImgActive(paramVo is { IsLock: true });
            return;
        }
        setSelectImageState(false);
        itemInfo = baseData as GuildWarehouseItemInfo;
        // A piece equal to the one already drawn isn't drawn again, though its mark is off by now.
        if ((itemInfo?.propVo ?? baseData as PropVo) is not { } item || item.EqualPropVo(propVo)) return;
        // baseData is the bare PropVo while setItemInfo runs, and the warehouse entry goes back
        // afterwards.
        baseData = item;
        setItemInfo();
        baseData = itemInfo ?? (object)item;
    }

    public override void OnPointerClick(PointerEvent e)
    {
        if (baseData == null) return;
        if (!GuildWarehouse.IsDestroyState) base.OnPointerClick(e);
        else if (itemInfo is { isClientExchangeItem: true }) UIManager.getInstance().ShowHintMsg(GuildTexts.PieceNotForChoice);
        else
        {
            setSelectImageState(!isWarehouseItemSelect());
            onClickDown?.Invoke(Owner);
        }
    }
}
