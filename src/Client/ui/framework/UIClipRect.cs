namespace Client;

/// <summary>A visible rectangle, as shaders take it.</summary>
[LuaVisible]
public sealed class UIClipRect(float l, float t, float r, float b)
{
    public Vector4 rect = new(l, t, r, b);

    public Vector4 getVector() => rect;
}
