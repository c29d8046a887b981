/*
 * Passes its data on to an inner UIItemRender found through a UIItemPrefabCom below it, then
 * writes the coloured name into its own label if the item's table row is of one of two types.
 */
namespace Client;

/// <summary>An item cell that tells the name of runes.</summary>
[LuaVisible]
public sealed class RunePropItemRender : UIRenderBase
{
    const int Rune = 89, RuneEssence = 90;

    Text? label;
    UIItemPrefabCom? holder;

    public override void Init()
    {
        base.Init();
        label = this.OptionalPart<Text>("label");
        holder = Owner.FindBelow<UIItemPrefabCom>(true);
    }

    public override void SetData(int index, object? data, object? otherParam)
    {
        base.SetData(index, data, otherParam);
        if (getItemRender() is not { } cell) return;
        cell.SetData(index, data, otherParam);
        // The item is read back from the inner cell, so this has to come after the cell's SetData.
        // An item without a table row ends here too.
        if (cell.getShowPropBase() is not { } item || GameTblManager.getInstance().getPropBaseVo(item.propId) is not { propType: Rune or RuneEssence } row) return;
        label.OrNull()?.Value = row.getNameWithQualityColor(false, "", "");
        setLabelActive(true);
    }

    public void setLabelActive(bool active) => label.OrNull()?.Owner.Active = active;
    public UIItemRender? getItemRender() => holder.OrNull()?.getItemRender();
    public void fitSize() => holder.OrNull()?.fitSize();
}
