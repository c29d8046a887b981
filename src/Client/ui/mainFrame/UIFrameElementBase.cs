namespace Client;

/// <summary>Drives one page of the main frame. Every step also calls the function of the same name in the bound script table.</summary>
public class UIFrameElementBase : UIBehaviour
{
    public delegate void OnBtnClick(SceneObject button);

    [LuaVisible] public string uiName = "";
    /// <summary>From the first showing until the frame is closed.</summary>
    [LuaVisible] public UIFrame? parentFrame { get; set; }
    [LuaVisible] public bool IsFirstShow { get; private set; } = true;

    /// <summary>Once, at the first showing.</summary>
    [LuaVisible]
    public virtual void Init()
    {
        IsFirstShow = false;
        CallScript("Init");
    }

    [LuaVisible]
    public void SetUIFrame(UIFrame frame)
    {
        parentFrame = frame;
        CallScript("SetUIFrame", frame);
    }

    [LuaVisible]
    public void AddNetListen() => CallScript("AddNetListen");

    /// <summary>Whenever its tab is entered.</summary>
    [LuaVisible]
    public virtual void OnShow(object? data)
    {
        AddNetListen();
        AddEventListen();
        CallScript("OnShow", data);
    }

    /// <summary>The tab was asked for while it is shown.</summary>
    [LuaVisible]
    public virtual void OnUpdate(object? data) => CallScript("OnUpdate", data);

    [LuaVisible]
    public virtual void OnHide() => End("OnHide");

    /// <summary>Before the frame lets go of the page.</summary>
    [LuaVisible]
    public virtual void OnCloseMainFrame()
    {
        parentFrame = null;
        End("OnCloseMainFrame");
    }

    /// <summary>The frame begins to close.</summary>
    [LuaVisible]
    public virtual void CloseOperation() => End("CloseOperation");

    [LuaVisible]
    public virtual void onCloseBtnClick() => CallScript("onCloseBtnClick");

    void End(string step)
    {
        removeAllEventListen();
        CallScript(step);
    }

    public void registerBtnClick(string childname, OnBtnClick clickdelgate)
    {
        if (Util.Get<Button>(this, childname) is { } button) button.OnClick.Add(() => clickdelgate(button.Owner));
    }
}
