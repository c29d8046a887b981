namespace Client;

/// <summary>Shows or hides its object as the publisher asks, else by the flag for a store's review.</summary>
public sealed class SDKSetUIElementVisibleCom : Component
{
    /// <summary>The component acts at all.</summary>
    public bool androidEnable;
    public bool iosEnable = true;
    public bool visible_Normal = true;
    /// <summary>Visible during a review.</summary>
    public bool visible_Verfiying = true;

    public override void OnCreated()
    {
        EventManager.getInstance().Add(UIEvent.UIElementVisibleChange, OnVisibleChange);
        refresh();
    }

    public override void OnEnabled() => refresh();
    public override void OnDestroyed() => EventManager.getInstance().Rem(UIEvent.UIElementVisibleChange, OnVisibleChange);

    bool OnVisibleChange(string eventName, object? data)
    {
        refresh();
        return true;
    }

    public void refresh()
    {
        if (androidEnable) Owner.Active = UIManager.getInstance().UIElementVisible ?? (AppConst.iosVerfiying ? visible_Verfiying : visible_Normal);
    }
}
