/*
 * Adds a name to what EquipGem draws: onInit finds the text once, and setData writes it after the
 * base has run, blanking it for a record that isn't a PropVo.
 */
namespace Client;

/// <summary>An item with its name in the colour of its quality.</summary>
[LuaVisible]
public sealed class GetItemShowRender : EquipGem
{
    Text? runeName;

    public override void onInit()
    {
        base.onInit();
        runeName = Transform.Part<Text>("name");
    }

    public override void setData(object? record, object? parameter)
    {
        base.setData(record, parameter);
        if (!runeName.Alive()) return;
        if (record is not PropVo item) runeName.Value = "";
        else if (GameTblManager.getInstance().getPropBaseVo(item.propId) is { } definition) runeName.Value = definition.getNameWithQualityColor(false, "", "");
    }
}
