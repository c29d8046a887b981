/*
 * Declares members of UIControllerBase that are marked NotBuilt: the methods have empty bodies, so
 * a call changes nothing, and only the fields hold state.
 */
namespace Client;

public partial class UIControllerBase : Component
{
    /// <summary>
    /// HostedWindows clears it after Init, so that Init runs once for each window.
    /// </summary>
    [NotBuilt] public bool isFirst = true;
    [NotBuilt] public string uiName = "";
    [NotBuilt] public UIManager.uiBindInfo bindInfo;

    [NotBuilt] public virtual void onAddEventListen() { }
    [NotBuilt] public virtual void Init() { }
    [NotBuilt] public virtual void AddNetListen() { }
    [NotBuilt] public virtual void Show(object? data) { }
    [NotBuilt] public virtual void onUpdate(object? data) { }
    [NotBuilt] public virtual void onClose() { }
    [NotBuilt] public virtual void onClickRegestTransformCallBack() { }
    [NotBuilt] public void AddEventListen() { }
    [NotBuilt] public void CloseUI() { }
    [NotBuilt] public void Close() { }
}
