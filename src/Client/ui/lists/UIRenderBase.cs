namespace Client;

/// <summary>A list cell: draws one record and reports clicks. Lists fill it again with other records.</summary>
[LuaVisible]
public class UIRenderBase : Component
{
    public delegate void OnItemClickDown(SceneObject obj);
    public delegate void addLink(object? data);

    [NotStored] public OnItemClickDown? onClickDown;
    [NotStored] public addLink? onBuyClick;
    [NotStored] public object? baseData;

    [NotStored] public int ItemIndex { get; set; }
    public object? BaseData => baseData;

    protected bool isInit;

    // A list below a hidden page may have filled the cell before.
    [LuaHidden]
    public override void OnCreated()
    {
        if (!isInit) Init();
    }

    public virtual void Init() => isInit = true;

    public virtual void SetData(int index, object? data, object? otherParam)
    {
        if (!isInit) Init();
        ItemIndex = index;
        if (baseData != null && !ReferenceEquals(baseData, data)) PressGuard.MakesRoom(Owner);
        baseData = data;
    }

    public virtual void UpdateData(object? data) => baseData = data;

    public virtual void SetSelectState(bool state) { }

    public virtual void Clear()
    {
        onClickDown = null;
        onBuyClick = null;
    }

    public void AddClickEventListen(OnItemClickDown? listener) => onClickDown = listener;
    public void AddBuyLinkEventListen(addLink? listener) => onBuyClick = listener;
}
