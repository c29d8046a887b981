/*
 * Paints a head's texture and tells the mesh where to look in it. Shows picks the pieces that
 * carry the face, and Place turns a spot on the head into a texture coordinate. Paint uses Pixel,
 * the same mapping in pixels, to put the features where the mesh will find them, so the two must
 * change together.
 */
using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>Paints the texture of a head: the face, and a white strip below it for everything else.</summary>
static class FacePainter
{
    const int Size = 128;
    // The part of the head that is painted, in head sizes above its joint.
    const float Left = -0.16f, Wide = 0.32f, Low = -0.02f, High = 0.3f;
    /// <summary>
    /// Share of the texture's height kept white, below the face.
    /// </summary>
    const float Strip = 0.06f;

    /// <summary>Whether a piece of the head belongs to the face.</summary>
    public static bool Shows(float height, float depth) => depth > 0.045f && height < High - 0.02f;

    /// <summary>
    /// The clamps keep the face off the borders and the strip. The middle of the range, (0, 0.14),
    /// becomes (0.5, 0.53).
    /// </summary>
    public static Vector2 Place(Vector2 at) =>
        new(Math.Clamp((at.X - Left) / Wide, 0.01f, 0.99f), Strip + Math.Clamp((at.Y - Low) / (High - Low), 0.02f, 0.99f) * (1 - Strip));

    static Vector2 Pixel(float x, float y) => new((x - Left) / Wide * Size, (Strip + (y - Low) / (High - Low) * (1 - Strip)) * Size);

    public static Painter Paint(Color skin, Color eyes, Color hair, bool woman, bool beard)
    {
        var painter = new Painter(Size, Size);
        // Skin begins about a pixel before the strip's nominal edge, which keeps white out of the
        // chin.
        painter.Each(p => p.Y < Strip * Size - 1 ? Color.White : skin);
        // Pixels per head size across: 128 / 0.32 = 400.
        const float unit = Size / Wide;
        var dark = new Color(0.16f, 0.1f, 0.14f);
        foreach (var side in new[] { -1f, 1f })
        {
            var cheek = Pixel(side * 0.085f, 0.082f);
            painter.Fill(p => (p - cheek).Length() - 0.03f * unit, p => new Color(0.95f, 0.42f, 0.36f, 0.3f * Math.Clamp(1 - (p - cheek).Length() / (0.03f * unit), 0, 1)));
            var eye = Pixel(side * 0.058f, 0.142f);
            float wide = 0.027f * unit, high = (woman ? 0.037f : 0.033f) * unit;
            // A rough signed distance to an ellipse: zero on the rim, negative inside, scaled by
            // the shorter radius to come close to pixels.
            Func<Vector2, float> Oval(Vector2 center, float w, float h) => p =>
            {
                var d = (p - center) / new Vector2(w, h);
                return (d.Length() - 1) * Math.Min(w, h);
            };
            // Later fills cover earlier ones, so the order is white, iris, pupil, glint, lid.
            painter.Fill(Oval(eye, wide, high), new Color(1, 1, 1));
            // Shifted towards the nose on both sides.
            var iris = eye + new Vector2(-side * 0.003f * unit, -0.001f * unit);
            // Light below and dark towards the upper lid.
            painter.Fill(Oval(iris, wide * 0.74f, high * 0.86f), p => Color.Lerp(Tint.Shade(eyes, 0.3f), Tint.Shade(eyes, -0.55f), (p.Y - iris.Y) / high * 0.9f + 0.5f));
            painter.Fill(Oval(iris, wide * 0.34f, high * 0.44f), dark);
            painter.Fill(Shapes.Circle(iris + new Vector2(wide * 0.26f, high * 0.38f), 0.0085f * unit), Color.White);
            // The upper lid, thicker towards the outer corner.
            Vector2 inner = eye + new Vector2(-side * wide * 1.02f, high * 0.5f), top = eye + new Vector2(0, high * 1.06f), outer = eye + new Vector2(side * wide * 1.2f, high * 0.42f);
            painter.Fill(Shapes.Line(inner, top, 0.008f * unit), dark);
            painter.Fill(Shapes.Line(top, outer, 0.011f * unit), dark);
            if (woman) painter.Fill(Shapes.Line(outer, outer + new Vector2(side * 0.011f, 0.009f) * unit, 0.007f * unit), dark);
            var brow = Tint.Shade(hair, -0.35f);
            painter.Fill(Shapes.Line(Pixel(side * 0.028f, 0.199f), Pixel(side * 0.062f, 0.21f), (woman ? 0.008f : 0.013f) * unit), brow);
            painter.Fill(Shapes.Line(Pixel(side * 0.062f, 0.21f), Pixel(side * 0.09f, 0.199f), (woman ? 0.006f : 0.01f) * unit), brow);
        }
        // With a beard the mouth is left out; cheeks, eyes and brows are already painted.
        if (beard) return painter;
        var lips = woman ? new Color(0.83f, 0.35f, 0.35f) : Tint.Shade(skin, -0.5f);
        painter.Fill(Shapes.Line(Pixel(-0.02f, 0.05f), Pixel(0, 0.045f), 0.0075f * unit), lips);
        painter.Fill(Shapes.Line(Pixel(0, 0.045f), Pixel(0.02f, 0.05f), 0.0075f * unit), lips);
        return painter;
    }
}
