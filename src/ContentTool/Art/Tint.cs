using Engine;

namespace ContentTool;

/// <summary>Light and shadow of models. Shadows are violet rather than black.</summary>
static class Tint
{
    /// <summary>Towards black below 0, towards white above.</summary>
    public static Color Shade(Color color, float by) => Color.Lerp(color, by < 0 ? new(0.08f, 0.05f, 0.16f) : Color.White, Math.Abs(by)).WithAlpha(color.A);

    /// <summary>A colour as a statue has it. White stays: it lies below what is painted.</summary>
    public static Color Carve(Color material, Color color) =>
        color == Color.White ? color : Shade(material, (0.3f * color.R + 0.59f * color.G + 0.11f * color.B - 0.5f) * 0.8f).WithAlpha(color.A);
}
