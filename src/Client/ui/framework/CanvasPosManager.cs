namespace Client;

/// <summary>Remembers where the primary button was pressed last, in screen pixels.</summary>
[LuaVisible]
public sealed class CanvasPosManager : Component
{
    public Vector2 canvasPos;

    public override void OnFrame()
    {
        if (Input.ButtonDown(0)) canvasPos = Input.PointerPosition;
    }
}
