namespace Client;

/// <summary>Drives one window. Every step also calls the function of the same name in the bound script table.</summary>
public class UIControllerBase : UIBehaviour
{
    public delegate void OnBtnClick(SceneObject button);

    readonly Dictionary<(byte Cmd, byte Param), MessageEventsMgr.EventListener> netListenList = [];
    Transform?[]? clickCloseTransforms;
    bool regestClickClose;

    [LuaVisible] public bool isFirst { get; set; } = true;
    [LuaVisible] public string uiName = "";

    /// <summary>Whoever presses through a talk goes on with what it shows next, so that every press on it counts.</summary>
    protected internal virtual bool IsTalk => false;

    /// <summary>Once, at the first showing.</summary>
    [LuaVisible]
    public virtual void Init() => CallScript("Init");

    [LuaVisible]
    public virtual void AddNetListen() => CallScript("AddNetListen");

    [LuaVisible]
    public override void Show(object? data)
    {
        base.Show(data);
        CallScript("Show", data);
    }

    /// <summary>The window was asked for while it is visible. One that is about something shows what it is asked for now.</summary>
    [LuaVisible]
    public virtual void onUpdate(object? data) => CallScript("onUpdate", data);

    public override void onClose()
    {
        SetClickCallBackRegest(false);
        removeAllNetListen();
    }

    [LuaVisible]
    public virtual void Close()
    {
        if (uiName.Length > 0) UIManager.getInstance().Close(uiName);
    }

    /// <summary>The first listener of a command stays.</summary>
    public void registNetListen(byte cmd, byte param, MessageEventsMgr.EventListener listener)
    {
        if (netListenList.TryAdd((cmd, param), listener)) MessageEventsMgr.getInstance().addEventListener(cmd, param, listener);
    }

    public void removeAllNetListen()
    {
        foreach (var (key, listener) in netListenList) MessageEventsMgr.getInstance().removeEventListener(key.Cmd, key.Param, listener);
        netListenList.Clear();
    }

    public void registerBtnClick(string childname, OnBtnClick clickdelgate)
    {
        if (Transform.Part<Button>(childname) is { } button) button.OnClick.Add(() => clickdelgate(button.Owner));
    }

    /// <summary>Does nothing for a part that the window's template doesn't have.</summary>
    protected static void SetActive(SceneObject? part, bool active) => part.OrNull()?.Active = active;

    [LuaVisible]
    public void registClickOutSideCloseUI() => regestMonseButtonDownClose([Transform]);

    /// <summary>A press outside all of these, and of those that the script names, closes the window.</summary>
    public void regestMonseButtonDownClose(Transform?[]? transforms)
    {
        var inside = new List<Transform?>();
        foreach (var value in CallScript("buttonDownCloseTransforms") ?? [])
            if (value is Transform part) inside.Add(part);
        if (transforms != null) inside.AddRange(transforms);
        if (inside.Count == 0) return;
        clickCloseTransforms = [.. inside];
        SetClickCallBackRegest(true);
    }

    public void SetClickCallBackRegest(bool regest)
    {
        if (regestClickClose == regest) return;
        regestClickClose = regest;
        if (regest) GameMain.onUIClickCallBack += onClickClose;
        else GameMain.onUIClickCallBack -= onClickClose;
    }

    void onClickClose()
    {
        if (clickCloseTransforms == null) return;
        foreach (var area in clickCloseTransforms)
            if (area.Alive() && area.Owner.Active && UIManager.getInstance().IsPointerOverUIObject(area, null)) return;
        onClickRegestTransformCallBack();
    }

    public virtual void onClickRegestTransformCallBack()
    {
        CallScript("onClickRegestTransformCallBack");
        Close();
    }
}
