namespace Client;

/// <summary>A holder that makes one item cell from its template and shows an item in it. It may be filled before it first appears.</summary>
[LuaVisible]
public class EquipGem : Component
{
    public ObjectTemplate? ItemPrefab;

    [NotStored] public UIRenderBase? itemBase;
    [NotStored] public bool isInit;

    [LuaHidden]
    public override void OnCreated()
    {
        if (!isInit) onInit();
    }

    public virtual void onInit()
    {
        isInit = true;
        if (ItemPrefab?.Create(Transform.Find("content") ?? Transform) is not { } cell) return;
        cell.Name = "item";
        cell.Transform.LocalPosition = default;
        itemBase = cell.GetComponent<UIRenderBase>();
        itemBase?.AddClickEventListen(onItemClick);
    }

    public virtual void setData(object? record, object? parameter)
    {
        if (!isInit) onInit();
        itemBase.OrNull()?.SetData(0, record, parameter);
    }

    public virtual void Clear() => itemBase.OrNull()?.Clear();

    public Transform getSelfTransForm() => Transform;

    public virtual void onItemClick(SceneObject obj) { }
}
