namespace Client;

/// <summary>An item to choose: it tells its list that it was clicked, and shows a check mark when the list says so.</summary>
[LuaVisible]
public sealed class PropBagSelRender : UIItemRender
{
    [NotStored] public Action<int>? onSelClickDown;

    public override void Init()
    {
        base.Init();
        setSelectImage("UITexture/common/checkSelect.png");
    }

    public void AddSelClickEventListen(Action<int>? listener) => onSelClickDown = listener;
    public void setImageState(bool state) => setSelectImageActive(state);

    [LuaHidden] public override void OnPointerClick(PointerEvent e) => onSelClickDown?.Invoke(ItemIndex);
}
