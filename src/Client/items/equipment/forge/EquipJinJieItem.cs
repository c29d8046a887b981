/*
 * A slot cell that shows either its piece with a cancel button or a text for the empty slot, and
 * passes a press on that button, with the cell's own index, to the listener set by
 * AddClickEventListen.
 */
namespace Client;

/// <summary>One of the three places for pieces that are to become one.</summary>
[LuaVisible]
public sealed class EquipJinJieItem : EquipGem
{
    public delegate void OnCanselClickDown(int index);

    [NotStored] public OnCanselClickDown? onClickDown;
    [NotStored] public int index;

    SceneObject? btnGameObj, txtGameObj;

    public override void onInit()
    {
        base.onInit();
        btnGameObj = this.Part("btnCansel");
        txtGameObj = this.Part("Text");
        btnGameObj.OrNull()?.Active = false;
        // The handler reads onClickDown and index at the moment of the press, so both can be set
        // after onInit.
        if (btnGameObj.OrNull()?.GetComponent<Button>() is { } cancel) cancel.OnClick.Add(() => onClickDown?.Invoke(index));
    }

    public void AddClickEventListen(OnCanselClickDown? listener) => onClickDown = listener;

    public override void setData(object? record, object? parameter)
    {
        base.setData(record, parameter);
        btnGameObj.OrNull()?.Active = record != null;
        txtGameObj.OrNull()?.Active = record == null;
    }
}
