using Engine;

namespace ContentTool;

/// <summary>Light and shadow of models. Shadows are violet rather than black.</summary>
static class Tint
{
    /// <summary>Towards black below 0, towards white above.</summary>
    public static Color Shade(Color color, float by) => Color.Lerp(color, by < 0 ? new(0.08f, 0.05f, 0.16f) : Color.White, Math.Abs(by)).WithAlpha(color.A);
}
