using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One corner of an interface mesh, laid out as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct UiVertex
{
    public Vector3 Position;
    public Color32 Color;
    public Vector2 Uv0;
    public Vector2 Uv1;
    public Vector3 Normal;

    /// <summary>White, at the origin, facing the viewer.</summary>
    public static UiVertex Default => new() { Color = new(255, 255, 255), Normal = -Vector3.UnitZ };
}
