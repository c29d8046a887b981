/*
 * Wraps a UIItemRender that it creates itself as a child object, so no template has to be
 * assigned. SetData makes the cell if necessary, fills it and then calls refreshNumEnough, which
 * compares the player's stock with the needed number. Clicks on the cell come back through
 * onRenderClick to the one listener in onClickDown. Most other methods pass straight to the cell
 * and do nothing while there is none.
 */
namespace Client;

/// <summary>An item slot that stands by itself and can show how many of the needed items the player holds.</summary>
[LuaVisible]
public class UIBaseItemRender : Component, IPointerClick
{
    public delegate void OnItemClickDown(SceneObject obj);

    [NotStored] public OnItemClickDown? onClickDown;
    /// <summary>The default options, made on first need.</summary>
    [NotStored] public ItemRenderParam? otherParam;
    /// <summary>
    /// Copied into the options at each SetData, so set it before.
    /// </summary>
    public bool paramOptate;

    UIItemRender? itemBase;
    Transform? numTxt;
    bool _isShowNum, _isShowBg = true;
    int needNum;

    // A slot below a hidden page may have been filled before.
    [LuaHidden]
    public override void OnCreated()
    {
        // SetData may have built the cell already; a second onInit would add another one.
        if (itemBase == null) onInit();
    }

    [LuaHidden]
    public virtual void onInit()
    {
        var place = new SceneObject("item", typeof(RectNode)) { Layer = Owner.Layer };
        place.Transform.SetParent(Transform, false);
        place.Transform.LocalPosition = default;
        itemBase = place.AddComponent<UIItemPrefabCom>().getItemRender();
        itemBase?.AddClickEventListen(onRenderClick);
    }

    [LuaHidden]
    public void onRenderClick(SceneObject? obj)
    {
        // A click reported without a living object is passed on with the cell's own object
        // instead.
        if ((obj.OrNull() ?? itemBase.OrNull()?.Owner) is { } clicked) onClickDown?.Invoke(clicked);
    }

    public void AddClickEventListen(OnItemClickDown? listener) => onClickDown = listener;

    public void SetData(int index, object? data, object? param, int _needNum)
    {
        if (itemBase == null) onInit();
        if (!itemBase.Alive()) return;
        var options = (ItemRenderParam)(param ?? (otherParam ??= ItemRenderParam.CreateDefealtItemRenderParam((int)UICanvasType.PopupCanvas, true)));
        // Written into the caller's record when one was given, so cells sharing that record share
        // this value.
        options.CanOperate = paramOptate;
        needNum = _needNum;
        itemBase.SetData(index, data, options);
        // Looked up once the cell has its data; the visibility chosen through isShowNum is applied
        // here.
        numTxt = itemBase.Transform.Find("itemInfoGroup/numTxt_parant");
        numTxt.OrNull()?.Owner.Active = _isShowNum;
        itemBase.setGridBgVisible(_isShowBg);
        itemBase.setIconVisible(true);
        // Comes last because it reads the item's id from the filled cell and uses the needNum
        // stored above.
        refreshNumEnough();
    }

    /// <summary>Shows held/needed, red while it is too few; true when it is enough.</summary>
    public bool refreshNumEnough()
    {
        // Also the answer before the first SetData, when there is no cell yet.
        if (!itemBase.Alive()) return false;
        var number = PropManager.getInstance().getPropNumByPropId(itemBase.getPropID());
        var enough = number >= needNum;
        itemBase.setPropNumText($"{UIMiscUtils.numberFormat(number, false)}/{needNum}", enough ? "e3e6e7ff" : "ff0000ff");
        // With nothing needed, the lack mark is left untouched. Holding 3 of 5 marks the lack,
        // colours the number red and returns false; holding 5 is enough.
        if (needNum > 0) itemBase.MarkLack(!enough);
        return enough;
    }

    public void setNumTxtSize(int size) => itemBase.OrNull()?.setNumTextSize(size);
    public void setParam(ItemRenderParam? p) => itemBase.OrNull()?.paramVo = p;
    public void setAddState(bool b) => itemBase.OrNull()?.setAddState(b);
    public void UpdateData(object? data) => itemBase.OrNull()?.UpdateData(data);
    public void OnPointerClick(PointerEvent eventData) => itemBase.OrNull()?.OnPointerClick(eventData);
    public void SetSelectState(bool state) => itemBase.OrNull()?.SetSelectState(state);
    public void setCompareImageVisible(bool b) => itemBase.OrNull()?.setCompareImageVisible(b);
    public void Clear() => itemBase.OrNull()?.Clear();

    /// <summary>Counts from the next data on.</summary>
    public void isShowNum(bool b) => _isShowNum = b;

    public void isShowItemBg(bool b)
    {
        // Remembered as well as applied, because SetData sets the background again from this
        // field.
        _isShowBg = b;
        itemBase.OrNull()?.setGridBgVisible(b);
    }

    public void setTempName(string name) => itemBase.OrNull()?.Owner.Name = name;
    public UIItemRender? getUIItemRender() => itemBase.OrNull();
}
