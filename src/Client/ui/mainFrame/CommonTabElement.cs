namespace Client;

/// <summary>A tab of a window's own strip: a list cell on a toggle, with a red dot.</summary>
[LuaVisible]
public sealed class CommonTabElement : UIRenderBase
{
    public delegate void OnClickDown(object? data);

    [NotStored] public OnClickDown? onItemClickDown;

    SceneObject? promp;
    OnClickDown? oldListener;

    public override void Init()
    {
        base.Init();
        GetComponent<Toggle>()?.OnChanged.Add(onValueChanged);
        promp = Util.Child(Owner, "markIcon");
    }

    public object? getDataBase() => baseData;

    public void setPrompActive(bool b) => promp.OrNull()?.Active = b;

    /// <summary>Takes the place of the listener that came this way before.</summary>
    public void AddCommonEventListen(OnClickDown listener)
    {
        onItemClickDown -= oldListener;
        onItemClickDown += listener;
        oldListener = listener;
    }

    void onValueChanged(bool isOn)
    {
        if (!isOn) return;
        onClickDown?.Invoke(Owner);
        onItemClickDown?.Invoke(baseData);
    }
}
