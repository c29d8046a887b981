/*
 * Paints a person's texture, 128 by 256 pixels with y running upwards, and tells meshes which spot
 * of it to show. Place and OnCoat map points of the head and the coat to texture coordinates from
 * 0 to 1; Pixel and PaintCoat turn the same measures into pixels, so a drawing lands where the
 * mesh looks it up. Paint lays down the ground colours, then the coat's front, then the face, and
 * later fills cover earlier ones. Mapping and painting share the border constants, so moving a
 * border moves both.
 */
using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>Paints the texture of a person: the face above, the front of the coat below it, and a white strip for everything else.</summary>
static class FacePainter
{
    const int Size = 128, Tall = 256;
    // The part of the head that is painted, in head sizes above its joint.
    const float Left = -0.16f, Wide = 0.32f, Low = -0.02f, High = 0.3f;
    /// <summary>
    /// Shares of the texture's height: white up to 0.045 (11.52 pixels), coat up to 0.5 (pixel
    /// 128), face above. OnCoat stays 0.015 away from both borders and so yields 0.06 to 0.485.
    /// </summary>
    const float Strip = 0.045f, Middle = 0.5f;
    /// <summary>The part of the coat that is painted, above the hips.</summary>
    public const float Belt = 0.09f, Collar = 0.375f;

    /// <summary>Whether a piece of the head belongs to the face.</summary>
    public static bool Shows(float height, float depth) => depth > 0.045f && height < High - 0.02f;

    /// <summary>
    /// The clamps keep points beyond the painted part inside the face's half: at height -0.02 the
    /// share rises from 0 to 0.02, which gives 0.51 and not the border at 0.5.
    /// </summary>
    public static Vector2 Place(Vector2 at) =>
        new(Math.Clamp((at.X - Left) / Wide, 0.01f, 0.99f), Middle + Math.Clamp((at.Y - Low) / (High - Low), 0.02f, 0.99f) * (1 - Middle));

    /// <summary>The place of a point of the coat: its height above the hips, and its side from −1 to 1.</summary>
    public static Vector2 OnCoat(float side, float height) =>
        new(Math.Clamp(0.5f + side * 0.48f, 0.01f, 0.99f), Strip + 0.015f + Math.Clamp((height - Belt) / (Collar - Belt), 0, 1) * (Middle - Strip - 0.03f));

    /// <summary>
    /// Like Place, but in pixels and without clamps. Both directions come to 400 pixels a head size
    /// (128 / 0.32), so circles stay round on the head; changing one measure alone would stretch
    /// the face.
    /// </summary>
    static Vector2 Pixel(float x, float y) => new((x - Left) / Wide * Size, (Middle + (y - Low) / (High - Low) * (1 - Middle)) * Tall);

    /// <summary>The colour of the coat over its height: darker at the belt.</summary>
    public static Color Coat(Color top, float height) =>
        Tint.Shade(top, height < 0.2f ? -0.12f + (height - Belt) / 0.11f * 0.12f : Math.Min(0.12f, (height - 0.2f) / 0.175f * 0.12f));

    public static Painter Paint(HumanLook look)
    {
        var (skin, eyes, hair, woman, beard) = (look.Skin, look.Eyes, look.HairColor, look.Woman, look.Beard != "");
        var painter = new Painter(Size, Tall);
        painter.Each(p =>
        {
            if (p.Y < Strip * Tall) return Color.White;
            // Undoes OnCoat to get the height above the hips that Coat shades by: row 69.76 is
            // 0.2725 of the texture, half of the coat's range, and so height 0.2325.
            return p.Y < Middle * Tall ? Coat(look.Top, Belt + (p.Y / Tall - Strip - 0.015f) / (Middle - Strip - 0.03f) * (Collar - Belt)) : skin;
        });
        PaintCoat(painter, look);
        // The coat's drawings begin less than four pixels above the strip, and broad lines can
        // spill into it. White must therefore be laid again after them, as everything without a
        // drawing of its own takes its colour there.
        painter.Fill(p => p.Y - Strip * Tall, Color.White);
        const float unit = Size / Wide;
        var dark = new Color(0.16f, 0.1f, 0.14f);
        // Offsets multiplied by side are mirrored, so that "inner" is towards the nose and "outer"
        // away from it on both halves.
        foreach (float side in new[] { -1f, 1f })
        {
            var cheek = Pixel(side * 0.085f, 0.082f);
            // The blush fades from an opacity of 0.3 in the middle to 0 at its radius of 12
            // pixels, so it has no visible edge.
            painter.Fill(p => (p - cheek).Length() - 0.03f * unit,
                p => new Color(0.95f, 0.42f, 0.36f, 0.3f * Math.Clamp(1 - (p - cheek).Length() / (0.03f * unit), 0, 1)));
            var eye = Pixel(side * 0.058f, 0.142f);
            float wide = 0.027f * unit, high = (woman ? 0.037f : 0.033f) * unit;
            Func<Vector2, float> Oval(Vector2 center, float w, float h) => p =>
            {
                // Negative inside, 0 on the rim, as Fill expects. Scaled by the smaller radius it
                // is roughly a distance in pixels; only the rim itself is exact.
                var d = (p - center) / new Vector2(w, h);
                return (d.Length() - 1) * Math.Min(w, h);
            };
            painter.Fill(Oval(eye, wide, high), new Color(1, 1, 1));
            var iris = eye + new Vector2(-side * 0.003f * unit, -0.001f * unit);
            // Light below and dark above: the mix is 0.5 at the iris's middle and grows with the
            // height.
            painter.Fill(Oval(iris, wide * 0.74f, high * 0.86f),
                p => Color.Lerp(Tint.Shade(eyes, 0.3f), Tint.Shade(eyes, -0.55f), (p.Y - iris.Y) / high * 0.9f + 0.5f));
            painter.Fill(Oval(iris, wide * 0.34f, high * 0.44f), dark);
            // The glint's offset is not multiplied by side, so both eyes catch the light from the
            // same direction.
            painter.Fill(Shapes.Circle(iris + new Vector2(wide * 0.26f, high * 0.38f), 0.0085f * unit), Color.White);
            // The upper lid, thicker towards the outer corner.
            var inner = eye + new Vector2(-side * wide * 1.02f, high * 0.5f);
            var top = eye + new Vector2(0, high * 1.06f);
            var outer = eye + new Vector2(side * wide * 1.2f, high * 0.42f);
            painter.Fill(Shapes.Line(inner, top, 0.008f * unit), dark);
            painter.Fill(Shapes.Line(top, outer, 0.011f * unit), dark);
            if (woman) painter.Fill(Shapes.Line(outer, outer + new Vector2(side * 0.011f, 0.009f) * unit, 0.007f * unit), dark);
            var brow = Tint.Shade(hair, -0.35f);
            painter.Fill(Shapes.Line(Pixel(side * 0.028f, 0.199f), Pixel(side * 0.062f, 0.21f), (woman ? 0.008f : 0.013f) * unit), brow);
            painter.Fill(Shapes.Line(Pixel(side * 0.062f, 0.21f), Pixel(side * 0.09f, 0.199f), (woman ? 0.006f : 0.01f) * unit), brow);
        }
        // With a beard no mouth is painted; everything before this line still is.
        if (beard) return painter;
        var lips = woman ? new Color(0.83f, 0.35f, 0.35f) : Tint.Shade(skin, -0.5f);
        // Two strokes meet at 0.045, a little below their ends at 0.05, which makes a slight
        // smile.
        painter.Fill(Shapes.Line(Pixel(-0.02f, 0.05f), Pixel(0, 0.045f), 0.0075f * unit), lips);
        painter.Fill(Shapes.Line(Pixel(0, 0.045f), Pixel(0.02f, 0.05f), 0.0075f * unit), lips);
        return painter;
    }

    /// <summary>
    /// Draws the front that the look names, in coordinates of its own: side from -1 to 1, height
    /// from 0 at the belt to 1 at the collar. An empty name leaves the plain coat; an unknown one
    /// throws.
    /// </summary>
    static void PaintCoat(Painter painter, HumanLook look)
    {
        var (trim, dark) = (look.Trim, Tint.Shade(look.Top, -0.5f));
        // Goes through OnCoat, so its clamps hold here too: a height of 1.02 lands at 1. In
        // pixels, y is 15.36 + 108.8 * height.
        Vector2 At(float side, float height) => OnCoat(side, Belt + height * (Collar - Belt)) * new Vector2(Size, Tall);
        void Line(float x, float y, float tx, float ty, float wide, Color color) => painter.Fill(Shapes.Line(At(x, y), At(tx, ty), wide), color);
        void Spot(string shape, float x, float y, float size, Color color) => painter.Fill(Shapes.Symbol(shape, At(x, y), size)!, color);
        switch (look.Front)
        {
            case "": break;
            case "plate":
                // A breastplate with a rim and a sign.
                var steel = Tint.Shade(new(0.72f, 0.76f, 0.84f), 0.05f);
                var plate = Shapes.Polygon(At(-0.78f, 0.98f), At(0.78f, 0.98f), At(0.84f, 0.6f), At(0.5f, 0.2f), At(0, 0.08f), At(-0.5f, 0.2f), At(-0.84f, 0.6f));
                // The same outline grown by 3 pixels. It has to come before the plate, which
                // covers all but the rim.
                painter.Fill(p => plate(p) - 3, Tint.Shade(trim, -0.1f));
                // Brighter towards the top, and 0.12 darker on the right half, which suggests a
                // ridge down the middle.
                painter.Fill(plate, p => Tint.Shade(steel, (p.Y - At(0, 0.5f).Y) / 60 - (p.X > Size / 2f ? 0.12f : 0)));
                Spot("diamond", 0, 0.62f, 11, Tint.Shade(trim, -0.25f));
                Spot("diamond", 0, 0.63f, 8, Tint.Shade(trim, 0.3f));
                break;
            case "strap":
                Line(-0.2f, 1, 0.02f, 0.62f, 4, dark);
                Line(0.2f, 1, -0.02f, 0.62f, 4, dark);
                for (int i = 0; i < 3; i++) Line(-0.13f + i * 0.035f, 0.92f - i * 0.1f, 0.13f - i * 0.035f, 0.86f - i * 0.1f, 2.2f, trim);
                Line(0.95f, 1, -0.95f, 0.02f, 13, Tint.Shade(look.Boots, -0.3f));
                Line(0.95f, 1, -0.95f, 0.02f, 9, Tint.Shade(look.Boots, 0.12f));
                // Sits on the strap as a buckle: at height 0.32 the strap's middle is at about
                // -0.37.
                Spot("square", -0.36f, 0.32f, 7, trim);
                break;
            case "band":
                Line(0, 0, 0, 1, 24, Tint.Shade(trim, -0.15f));
                Line(0, 0, 0, 1, 18, Tint.Shade(look.Top, -0.35f));
                for (int i = 0; i < 4; i++) Spot(i % 2 == 0 ? "star" : "diamond", 0, 0.16f + i * 0.24f, 6.5f, Tint.Shade(trim, 0.15f));
                break;
            case "lace":
                painter.Fill(Shapes.Polygon(At(-0.42f, 1), At(0.42f, 1), At(0.14f, 0.1f), At(-0.14f, 0.1f)), Tint.Shade(trim, 0.25f));
                for (int i = 0; i < 4; i++)
                {
                    // The crossings widen with the opening: at height 0.2 x is 0.17, where the
                    // opening's edge is at 0.171.
                    var (y, x) = (0.2f + i * 0.2f, 0.17f + i * 0.055f);
                    Line(-x, y, x, y + 0.11f, 2.6f, dark);
                    Line(x, y, -x, y + 0.11f, 2.6f, dark);
                }
                break;
            case "buttons":
                Line(0, 0, 0, 1, 2, dark);
                foreach (float x in new[] { -0.2f, 0.2f })
                    for (int i = 0; i < 4; i++)
                    {
                        // A dark disc first, then a smaller light one 1.6 pixels higher, so that a
                        // shadow remains below.
                        Spot("circle", x, 0.12f + i * 0.24f, 5, Tint.Shade(trim, -0.35f));
                        Spot("circle", x, 0.135f + i * 0.24f, 3.6f, Tint.Shade(trim, 0.25f));
                    }
                painter.Fill(Shapes.Polygon(At(-0.5f, 1.02f), At(0, 1.02f), At(0, 0.7f)), Tint.Shade(look.Top, 0.28f));
                painter.Fill(Shapes.Polygon(At(0.5f, 1.02f), At(0, 1.02f), At(0, 0.7f)), Tint.Shade(look.Top, 0.2f));
                break;
            default: throw new ArgumentException($"There is no front \"{look.Front}\" (plate, strap, band, lace, buttons)");
        }
    }
}
