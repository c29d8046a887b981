using System.Numerics;

namespace Client;

/// <summary>
/// What flies in over everything has a place between the parts of the HUD, which keep to the upper edge, and one above what windows hold, which
/// keep to the middle; it gives way to those that open later, too. Both are told from the middle of the lowest canvas.
/// </summary>
public sealed class NoticePlace : Component
{
    const float LowestCanvas = 640;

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
        float taller = Transform.Parent is RectNode canvas ? Math.Max(0, canvas.Height / 2 - LowestCanvas / 2) : 0;
        Transform.LocalPosition = new(hasWindow ? overWindows : overMap with { Y = overMap.Y + taller }, 0);
    }
}
