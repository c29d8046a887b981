namespace Client;

// While the warehouse is open, a double click moves the item: a single one waits whether a second follows.
public partial class UIItemRender
{
    const float intervalTime = 0.3f;

    /// <summary>The one cell whose tooltip is open.</summary>
    static UIItemRender? currentClickItemRender;

    [NotStored] public Vector3 mouseClickPos;
    /// <summary>This cell never carries the mark of an open tooltip.</summary>
    [NotStored] public bool disableShowToolTipsMark;

    float lastClickTime;
    int clickCount;

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (!DataManager.IsWarehouseOpen || propVo == null || paramVo is { respondClick: true })
        {
            mouseClickPos = new(e.Position, 0);
            onClick();
            return;
        }
        if (++clickCount <= 1)
        {
            lastClickTime = GameTime.RealNow;
            mouseClickPos = new(e.Position, 0);
            CallLater(nameof(onClick), intervalTime);
            return;
        }
        if (GameTime.RealNow - lastClickTime <= intervalTime)
        {
            CancelCalls(nameof(onClick));
            Script("onDoubleClick");
        }
        clickCount = 0;
    }

    void onClick()
    {
        clickCount = 0;
        lastClickTime = 0;
        onClickDown?.Invoke(Owner);
        if (onBuyClick != null && isAddBtnActive()) onBuyClick(BaseData);
        else Script("onClick");
    }

    /// <summary>A click on the plus tells where to get the item.</summary>
    public void AddBuyLineClick() =>
        AddBuyLinkEventListen(_ => GuidQuickBuyManager.getInstance().openLinkGuide(getPropID(), Owner.FindAbove<UIControllerBase>()));

    /// <summary>Whoever has too few of the shown item finds a plus on it, as long as there are ways to get more.</summary>
    public void MarkLack(bool lacks)
    {
        lacks = lacks && GuidQuickBuyManager.getInstance().guideHasThisPropvoId(getPropID());
        setAddState(lacks);
        if (lacks) AddBuyLineClick();
        else AddBuyLinkEventListen(null);
    }

    /// <summary>Moves the mark of an open tooltip; null takes it away.</summary>
    public static void showTipsShowMark(UIItemRender? itemRender)
    {
        if (itemRender.Alive() && itemRender.disableShowToolTipsMark) return;
        if (currentClickItemRender.Alive()) currentClickItemRender.setTipsShowMarkImgActive(false);
        currentClickItemRender = itemRender.OrNull();
        currentClickItemRender?.setTipsShowMarkImgActive(true);
    }
}
