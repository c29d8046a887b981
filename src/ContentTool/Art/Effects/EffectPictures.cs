/*
 * Draws the pictures that particles show, each made by a function that is kept under the picture's
 * name. EffectBuilder.Build runs each function in All and writes the result as a PNG with an
 * additive and a blending material; an Emitter's Texture picks one of these by the same name. Most
 * pictures are formulas that Light evaluates for each pixel as the alpha of white. The others
 * paint shapes or text on a Painter, where what comes later lies over what came before.
 */
using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>The textures that effects share, white unless they show something of their own.</summary>
static class EffectPictures
{
    const int Size = 128;
    /// <summary>
    /// Made from Size, while Mark gives its canvas as 128: the two must agree for the sign to be
    /// centred.
    /// </summary>
    static readonly Vector2 Middle = new(Size / 2f);

    /// <summary>
    /// Goes smoothly from 0 at from to 1 at to, and is level beyond both. With from greater than to
    /// it falls instead, as smoke uses it. The two must differ, or the division is by zero.
    /// </summary>
    static float Soft(float from, float to, float x)
    {
        float t = Math.Clamp((x - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }

    /// <summary>
    /// Hands the formula a point from -1 to 1 on each axis, whatever the picture's size: in 256 by
    /// 64, x = 128 and y = 32 give (0, 0). Results are clamped, so formulas may add up to more than
    /// 1.
    /// </summary>
    static Painter Light(Func<Vector2, float> light, int width = Size, int height = Size)
    {
        var painter = new Painter(width, height);
        painter.Each(p => Color.White.WithAlpha(Math.Clamp(light(p / new Vector2(width, height) * 2 - Vector2.One), 0, 1)));
        return painter;
    }

    /// <summary>
    /// The key becomes part of the file names, so renaming one breaks the emitters that name it. A
    /// key given twice raises no error here: the later function replaces the earlier.
    /// </summary>
    public static readonly SortedDictionary<string, Func<Painter>> All = new()
    {
        ["dot"] = () => Light(p => MathF.Pow(Math.Max(0, 1 - p.Length()), 1.8f)),
        // Four long rays and four short ones.
        ["star"] = () => Light(p =>
        {
            var (x, y) = (MathF.Abs(p.X), MathF.Abs(p.Y));
            // Distances to the two diagonals, as x and y are distances to the upright and the
            // level axis.
            var (u, v) = (MathF.Abs(p.X + p.Y) * 0.7071f, MathF.Abs(p.X - p.Y) * 0.7071f);
            float fade = Math.Max(0, 1 - p.Length());
            // Light grows near an axis, up to 0.05 / 0.02 = 2.5; the added 0.02 prevents a
            // division by zero on it. These rays fade with the square and the diagonal ones with
            // the fourth power, 0.25 against 0.06 at half the radius, which makes the latter
            // short.
            float rays = fade * fade * (0.05f / (x + 0.02f) + 0.05f / (y + 0.02f)) * 0.7f;
            return rays + MathF.Pow(fade, 4) * (0.05f / (u + 0.03f) + 0.05f / (v + 0.03f)) * 0.5f + MathF.Pow(fade, 5);
        }),
        // A thin line with a glow inside.
        ["ring"] = () => Light(p =>
        {
            float from = p.Length();
            // The glow stops abruptly at 0.84, but there the line alone is already 1, so the clamp
            // in Light hides the step.
            return MathF.Exp(-MathF.Pow((from - 0.84f) / 0.055f, 2)) + 0.35f * Soft(0.25f, 0.82f, from) * (from < 0.84f ? 1 : 0);
        }),
        ["wave"] = () => Light(p => Soft(0.35f, 0.92f, p.Length()) * (1 - Soft(0.92f, 1, p.Length()))),
        ["circle"] = Circle,
        ["select"] = Select,
        // A blade's way through the air: bright at the front, torn behind. Across: the outer edge is the sharp one.
        ["slash"] = () => Light(p =>
        {
            var (along, across) = ((p.X + 1) / 2, (p.Y + 1) / 2);
            // The noise moves on by only 0.35 over the whole length, which draws it out into
            // streaks along the way.
            float torn = 0.75f + 0.5f * Noise.Tiled(along * 0.35f, across, 9, 3);
            return MathF.Pow(along, 1.6f) * (1 - Soft(0.94f, 1, along)) * Soft(0, 0.75f, across) * (1 - Soft(0.9f, 1, across)) * torn * 1.4f;
        }, 256, 64),
        ["streak"] = () => Light(p => MathF.Pow(Math.Max(0, 1 - MathF.Abs(p.X)), 2) * Soft(-1, 0.5f, p.Y) * (1 - Soft(0.75f, 1, p.Y)), 32, 128),
        // The same for pictures that stand upright, which are as wide as they are high.
        ["wisp"] = () => Light(p => MathF.Pow(Math.Max(0, 1 - MathF.Abs(p.X) * 9), 1.5f) * Soft(-1, 0.3f, p.Y) * (1 - Soft(0.5f, 1, p.Y)), 128, 128),
        ["beam"] = () => Light(p =>
        {
            float glow = MathF.Exp(-MathF.Pow(p.Y / 0.28f, 2)) * (0.7f + 0.3f * Noise.Tiled((p.X + 1) / 2, (p.Y + 1) / 2, 8, 5));
            // The narrow core is 1 on the axis whatever the noise does, so only the wider glow
            // flickers.
            return glow + MathF.Exp(-MathF.Pow(p.Y / 0.1f, 2));
        }, 128, 64),
        ["column"] = () => Light(p =>
        {
            // Stands on a round foot, so that its lower end isn't cut straight.
            var (x, y) = (p.X / 0.42f, (p.Y + 1) / 2);
            // The lower edge is at 0 in the middle and rises to 0.06 at the sides, where x is 1.
            // Max keeps the root from a negative number outside the column.
            float foot = 0.06f * (1 - MathF.Sqrt(Math.Max(0, 1 - x * x)));
            float light = MathF.Pow(Math.Max(0, 1 - MathF.Abs(x)), 0.8f) * MathF.Pow(1 - y, 1.3f) * Soft(foot, foot + 0.08f, y);
            return light * (0.5f + 0.8f * Noise.Tiled((p.X + 1) / 2, y * 0.1f, 22, 8));
        }, 128, 128),
        ["smoke"] = () => Light(p =>
        {
            float puff = Noise.Tiled((p.X + 1) / 2, (p.Y + 1) / 2, 5, 11) * 0.6f + Noise.Tiled((p.X + 1) / 2, (p.Y + 1) / 2, 11, 12) * 0.4f;
            // The noise moves the edge: a puff of 0 adds 0.25 to the distance, so the smoke ends
            // at 0.7 instead of 0.95.
            return Soft(0.95f, 0.25f, p.Length() + (0.5f - puff) * 0.5f) * (0.45f + puff * 0.6f);
        }),
        ["petal"] = () => Light(p =>
        {
            // Half the width at this height: 0.55 in the middle, about 0.39 at y = 0.5 and 0.56 at
            // y = -0.5, so one end is fuller.
            float width = 0.55f * MathF.Sqrt(Math.Max(0, 1 - p.Y * p.Y)) * (1 - p.Y * 0.35f);
            return 1 - Soft(0.9f, 1.02f, MathF.Abs(p.X) / (width + 0.001f));
        }, 64, 64),
        ["flake"] = () =>
        {
            var painter = new Painter(64, 64);
            for (int i = 0; i < 6; i++)
            {
                var way = new Vector2(MathF.Sin(i * MathF.Tau / 6), MathF.Cos(i * MathF.Tau / 6));
                // At a right angle to the arm; its sign puts one twig on either side.
                var side = new Vector2(way.Y, -way.X);
                painter.Fill(Shapes.Line(new(32), new Vector2(32) + way * 27, 3.4f), Color.White);
                foreach (float s in new[] { -1f, 1f })
                    painter.Fill(Shapes.Line(new Vector2(32) + way * 15, new Vector2(32) + way * 23 + side * s * 7, 2.6f), Color.White);
            }
            return painter;
        },
        ["mark1"] = () => Mark("?", new(1, 0.82f, 0.25f)),
        ["mark2"] = () => Mark("!", new(1, 0.82f, 0.25f)),
        ["mark3"] = () => Mark("?", new(0.74f, 0.78f, 0.84f)),
    };

    /// <summary>Two rings, a star between them and signs on the rim.</summary>
    static Painter Circle()
    {
        var painter = new Painter(256, 256);
        var c = painter.Center;
        foreach (var (radius, thick) in new[] { (122f, 4f), (98f, 2.5f), (60f, 2.5f) }) painter.Outline(Shapes.Circle(c, radius), thick, Color.White);
        for (int i = 0; i < 6; i++)
        {
            Vector2 At(int k, float r) => c + new Vector2(MathF.Sin(k * MathF.Tau / 6), MathF.Cos(k * MathF.Tau / 6)) * r;
            // Joining each point to the next but one gives two triangles, which make the star.
            // Points past the fifth come round again: At(6) is At(0).
            painter.Fill(Shapes.Line(At(i, 97), At(i + 2, 97), 2.4f), Color.White);
        }
        for (int i = 0; i < 18; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 18);
            var at = c + new Vector2(sin, cos) * 110;
            // The signs sit at 110, midway between the rings at 98 and 122. Each third one is a
            // dot, and so lies in line with a point of the star.
            painter.Fill(i % 3 == 0 ? Shapes.Circle(at, 4.5f) : Shapes.Line(at - new Vector2(sin, cos) * 5, at + new Vector2(sin, cos) * 5, 2.6f), Color.White);
        }
        return painter;
    }

    /// <summary>A ring of four arcs that point inwards.</summary>
    static Painter Select()
    {
        var painter = new Painter(256, 256);
        var c = painter.Center;
        painter.Each(p =>
        {
            float r = (p - c).Length() / 128;
            return Color.White.WithAlpha(0.3f * MathF.Exp(-MathF.Pow((r - 0.74f) / 0.12f, 2)) + 0.1f * Math.Clamp(1 - r / 0.8f, 0, 1));
        });
        var arcs = Shapes.Cut(Shapes.Circle(c, 104), Shapes.Circle(c, 93));
        for (int i = 0; i < 4; i++)
        {
            // The half step puts the gaps on the diagonals, at 45 degrees and each quarter turn
            // from there.
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / 4);
            Vector2 way = new(sin, cos), side = new(cos, -sin);
            var gap = Shapes.Line(c, c + way * 140, 26);
            // Each round cuts one more gap, so the arcs can be filled only after the loop. The
            // arrowheads are filled at once and stay whole.
            arcs = Shapes.Cut(arcs, gap);
            // The tip is at 82, nearer the centre than the wings at 108; 102 is the notch. The
            // wings span 26, as wide as the gap.
            painter.Fill(Shapes.Polygon(c + way * 82, c + way * 108 + side * 13, c + way * 102, c + way * 108 - side * 13), Color.White);
        }
        painter.Fill(arcs, Color.White);
        return painter;
    }

    static Painter Mark(string sign, Color color)
    {
        var painter = new Painter(128, 128);
        // The outlined sign comes first, because the shaded one, slightly shifted, has to lie over
        // it.
        painter.Text(sign, Middle, 88, color, new Color(0.25f, 0.13f, 0.05f), 0.26f);
        painter.Text(sign, Middle + new Vector2(-1, 3), 88, Tint.Shade(color, 0.55f), null, 0.09f);
        return painter;
    }
}
