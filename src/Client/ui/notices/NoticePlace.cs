using System.Numerics;

namespace Client;

/// <summary>What flies in over everything has a place between the parts of the HUD, and one above what windows hold, also those that open later.</summary>
public sealed class NoticePlace : Component
{
    Vector2 overMap, overWindows;

    public override void OnCreated() => EventManager.getInstance().Add(UIEvent.WIN_OPEN, onWindowOpen);
    public override void OnDestroyed() => EventManager.getInstance().Rem(UIEvent.WIN_OPEN, onWindowOpen);

    public void Set(Vector2 overMap, Vector2 overWindows)
    {
        (this.overMap, this.overWindows) = (overMap, overWindows);
        Take();
    }

    bool onWindowOpen(string eventName, object? data)
    {
        if (Owner.ActiveInScene) Take();
        return true;
    }

    void Take()
    {
        var ui = UIManager.getInstance();
        var hasWindow = ui.HasWindow((int)UICanvasType.FrameCanvas) || ui.HasWindow((int)UICanvasType.PopupCanvas);
        Transform.LocalPosition = new(hasWindow ? overWindows : overMap, 0);
    }
}
