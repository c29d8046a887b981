/*
 * Shows an item in a list row by handing it to the cell in "itemBg" and taking its name from the
 * item table. Init has to run first, since it finds the child objects; where one is absent, the
 * methods pass over it. SetData remembers the item and skips a repeat, and Clear forgets it, so
 * the same item can be drawn again.
 */
namespace Client;

/// <summary>A list row with an item cell in "itemBg", its name and maybe a number.</summary>
[LuaVisible]
public sealed class UIListItemRender : UIRenderBase, IPointerClick
{
    public delegate void OnClickDown(object? data);

    [NotStored] public OnClickDown? onItemClickDown;

    UIItemRender? itemRender;
    Text? itemName, numTxt;
    PropVo? _propVo;
    ItemRenderParam? paramVo;

    public override void Init()
    {
        base.Init();
        itemRender = Transform.Find("itemBg")?.Owner.GetOrAdd<UIItemPrefabCom>().getItemRender();
        itemName = Util.Get<Text>(this, "Text");
        numTxt = Util.Get<Text>(this, "numTxt");
    }

    public override void SetData(int index, object? data, object? otherParam)
    {
        base.SetData(index, data, otherParam);
        if (otherParam == null) Util.LogError("UIListItemRender SetData 参数不能为Null");
        else paramVo = (ItemRenderParam)otherParam;
        if (data == null)
        {
            Clear();
            return;
        }
        var item = (PropVo)data;
        // A repeat is skipped even when index or otherParam differ; changes within the item reach
        // the cell through UpdateData.
        if (item == _propVo) return;
        _propVo = item;
        // Passes paramVo rather than otherParam, so after a null the former parameters still
        // apply.
        if (itemRender.Alive()) itemRender.SetData(index, item, paramVo);
        if (itemName.Alive() && GameTblManager.getInstance().getPropBaseVo(item.propId) is { } definition) itemName.Value = definition.name;
    }

    public override void UpdateData(object? data) => itemRender.OrNull()?.UpdateData(data);

    /// <summary>The click handlers stay.</summary>
    public override void Clear()
    {
        itemRender.OrNull()?.Clear();
        _propVo = null;
    }

    public void OnPointerClick(PointerEvent eventData)
    {
        onClickDown?.Invoke(Owner);
        onItemClickDown?.Invoke(baseData);
    }

    /// <summary>
    /// Replaces the former listener; null removes it.
    /// </summary>
    public void AddNormalEventListen(OnClickDown? listener) => onItemClickDown = listener;

    public void setNumTxt(int num)
    {
        if (numTxt.Alive()) numTxt.Value = num.ToString();
    }

    public void setNameVisible(bool b) => itemName.OrNull()?.Owner.Active = b;
}
