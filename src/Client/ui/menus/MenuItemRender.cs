namespace Client;

/// <summary>One entry of the menu.</summary>
[LuaVisible]
public sealed class MenuItemRender : UIRenderBase, IPointerClick
{
    [NotStored] public Text? menuLabel;

    public override void Init()
    {
        base.Init();
        menuLabel = Util.Get<Text>(Transform, "Text");
    }

    public void setInfo(string nameSuffix, string label, string icon)
    {
        // The menu is filled before it shows.
        if (!isInit) Init();
        menuLabel.OrNull()?.Value = label;
        Owner.Name = nameSuffix;
    }

    public void OnPointerClick(PointerEvent e) => onClickDown?.Invoke(Owner);
}
