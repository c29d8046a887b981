namespace Client;

/// <summary>Shows frame time, frame rate and network delay in the corner of the screen.</summary>
public sealed class FPSDisplay : Component
{
    float deltaTime;
    Rect rect;
    OverlayStyle style = new();

    public override void OnFirstFrame()
    {
        var height = Screen.Height * 4 / 100;
        rect = new Rect(0, 0, Screen.Width, height);
        style = new OverlayStyle(height) { Color = new Color(0, 0, 0.5f, 1) };
    }

    public override void OnFrame() => deltaTime += (GameTime.Delta - deltaTime) * 0.1f;

    public override void OnOverlay()
    {
        if (deltaTime > 0)
            Overlay.Label(rect, $"{deltaTime * 1000:0.0} ms ({1 / deltaTime:0.} fps  netDelay {MessageEventsMgr.NetDelay * 1000:0.} ms)", style);
    }
}
