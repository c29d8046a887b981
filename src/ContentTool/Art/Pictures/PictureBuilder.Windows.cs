/*
 * Paints the pieces that windows are put together from: panels, frames, title strips, buttons,
 * bars, symbols and lettering. Each method reads its values from the rule, lays shapes over one
 * another on a new Painter, and returns it, in several cases with a "border" setting for the
 * import. The shapes are distance functions, so adding to one draws its outline inwards and
 * subtracting lets it grow. Y grows upwards, which is why shades that rise with p.Y look lit from
 * above.
 */
using System.Numerics;
using Engine;

namespace ContentTool;

// Parts of windows. They are grey where templates give them their colour.
static partial class PictureBuilder
{
    static Picture Panel(ArtRule rule)
    {
        var (width, height) = rule.Size(64, 64);
        var painter = new Painter(width, height);
        var (color, radius, line) = (rule.Color("colour", "#26324A"), rule.Number("radius", 10), rule.Number("line", 2));
        // Without an edge of its own the rim is the panel's colour taken 35% towards white, handed
        // over as hex text because the rule parses its defaults.
        var edge = rule.Color("edge", "#" + Shade(color, 0.35f).ToHex());
        var shape = Shapes.Box(painter.Center, new(width, height), radius);
        // A little darker than its colour, so that the rim stands out on white panels too.
        painter.Fill(shape, p => Shade(color, -0.1f + (p.Y / height - 0.5f) * 0.14f));
        // A dark line just within the rim, drawn in by the rim's width. Its opacity follows the
        // colour, so a translucent panel gets a fainter one.
        painter.Outline(p => shape(p) + line, 1, Shade(color, -0.3f).WithAlpha(color.A * 0.7f));
        painter.Outline(shape, line, edge);
        // The border must hold the whole rounded corner; radius 10 gives 14 on each side.
        return new(painter, Border(radius + 4));
    }

    /// <summary>The body of a window: a metal rim with studs in its corners.</summary>
    static Picture Frame(ArtRule rule)
    {
        var (width, height) = rule.Size(96, 96);
        var painter = new Painter(width, height);
        var (color, metal) = (rule.Color("colour", "#222E47"), rule.Color("edge", "#D2A85E"));
        const float radius = 10;
        // One pixel smaller on each side than the dark box painted next, which therefore shows as
        // a thin outer edge.
        var shape = Shapes.Box(painter.Center, new(width - 2, height - 2), radius);
        painter.Fill(Shapes.Box(painter.Center, new(width, height), radius + 1), Night);
        painter.Fill(shape, p => Shade(metal, (p.Y / height - 0.55f) * 0.7f));
        // Draws the body's outline in by some pixels: metal shows down to 3.2, a dark groove to
        // 4.4, and the coloured body fills the rest.
        Func<Vector2, float> Inside(float by) => p => shape(p) + by;
        painter.Fill(Inside(3.2f), Night);
        painter.Fill(Inside(4.4f), p => Color.Lerp(Shade(color, -0.28f), Shade(color, 0.05f), p.Y / height).WithAlpha(color.A));
        painter.Outline(Inside(7), 1, Shade(metal, -0.35f).WithAlpha(0.45f));
        foreach (float x in new[] { 11f, width - 11f })
            foreach (float y in new[] { 11f, height - 11f })
            {
                // The name is one that Shapes.Symbol knows, so the result is not null. A stud
                // reaches from 3 to 19 pixels off the edge.
                painter.Fill(Shapes.Symbol("diamond", new(x, y), 8)!, Night);
                painter.Fill(Shapes.Symbol("diamond", new(x, y), 6.2f)!, p => Shade(metal, (p.Y - y) * 0.08f + 0.1f));
            }
        // Wider than the 19 pixels the studs reach, so they stay whole within the corners.
        return new(painter, Border(24));
    }

    /// <summary>A plate with a round opening in a metal ring: what moves below it seems to be round.</summary>
    static Picture Porthole(ArtRule rule)
    {
        var (width, height) = rule.Size(344, 344);
        var painter = new Painter(width, height);
        var (color, metal) = (rule.Color("colour", "#1A2438"), rule.Color("edge", "#D2A85E"));
        // Both follow the width alone: 344 gives a radius of 151.4 and a line of 7.6.
        float radius = rule.Number("radius", width * 0.44f), line = width * 0.022f;
        var hole = Shapes.Circle(painter.Center, radius);
        var plate = Shapes.Cut(Shapes.Box(painter.Center, new(width, height), width * 0.08f), hole);
        painter.Fill(plate, p => Color.Lerp(Shade(color, -0.3f), Shade(color, 0.08f), p.Y / height).WithAlpha(color.A));
        painter.Outline(Shapes.Box(painter.Center, new(width, height), width * 0.08f), line * 0.5f, Shade(metal, -0.35f));
        // This and the next fill leave out the hole, so the opening stays unpainted. The dark ring
        // reaches 1.6 lines out and the metal covers the first 1.1, leaving a dark outer edge.
        painter.Fill(Shapes.Cut(Shapes.Circle(painter.Center, radius + line * 1.6f), hole), Night);
        painter.Fill(Shapes.Cut(Shapes.Circle(painter.Center, radius + line * 1.1f), hole), p => Shade(metal, (p.Y / height - 0.55f) * 0.7f));
        return new(painter);
    }

    /// <summary>A strip behind a title, which fades at both ends.</summary>
    static Picture Title(ArtRule rule)
    {
        var (width, height) = rule.Size(256, 40);
        var painter = new Painter(width, height);
        var (color, metal) = (rule.Color("colour", "#131A2B"), rule.Color("edge", "#D2A85E"));
        painter.Each(p =>
        {
            float fade = Math.Clamp(Math.Min(p.X, width - p.X) / (width * 0.3f), 0, 1);
            // Smooths the ramp so that it starts and ends gently: 0.25 becomes 0.16, 0.5 stays
            // 0.5.
            fade = fade * fade * (3 - 2 * fade);
            bool line = p.Y < 2 || p.Y > height - 2;
            return (line ? metal : Shade(color, p.Y / height * 0.1f)).WithAlpha(fade * (line ? 0.9f : 0.85f));
        });
        // At 256 the side borders are 85 pixels, which contain the fades of 76.8; top and bottom
        // hold just the metal lines.
        return new(painter, ("border", $"{width / 3},2,{width / 3},2"));
    }

    static Picture Button(ArtRule rule)
    {
        var (width, height) = rule.Size(64, 48);
        var painter = new Painter(width, height);
        var (color, radius) = (rule.Color("colour", "#4A6FA5"), rule.Number("radius", 10));
        painter.Fill(Shapes.Box(painter.Center, new(width, height), radius), Shade(color, -0.72f));
        var low = Shapes.Box(painter.Center, new(width - 3, height - 3), radius - 1.5f);
        painter.Fill(low, p => Shade(color, -0.42f));
        // Three pixels shorter than the layer below and moved up by 1.5, so the upper edges meet
        // and a strip of 3 pixels stays visible underneath as the button's thickness.
        var face = Shapes.Box(painter.Center + new Vector2(0, 1.5f), new(width - 3, height - 6), radius - 2);
        painter.Fill(face, p => Shade(color, -0.24f + p.Y / height * 0.26f));
        // Light on the upper edge.
        painter.Fill(Shapes.Cut(face, p => face(p + new Vector2(0, 1.6f))), Shade(color, 0.42f));
        return new(painter, Border(radius + 4));
    }

    static Picture Bar(ArtRule rule)
    {
        var (width, height) = rule.Size(32, 16);
        var painter = new Painter(width, height);
        var color = rule.Color("colour", "#D94A3A");
        // The cap keeps the radius within half the height: a bar 6 pixels high gets 3.
        float radius = rule.Number("radius", Math.Min(4, height / 2f));
        var shape = Shapes.Box(painter.Center, new(width, height), radius);
        painter.Fill(shape, p =>
        {
            float y = p.Y / height;
            // A glossy look in three bands: a bright top, a narrow middle one, and a lower half
            // that rises from -0.16 to -0.01.
            return Shade(color, y > 0.62f ? 0.34f : y > 0.5f ? 0.16f : -0.16f + y * 0.3f);
        });
        return new(painter, Border(radius));
    }

    static Picture Symbol(ArtRule rule)
    {
        var (width, height) = rule.Size(32, 32);
        var painter = new Painter(width, height);
        float radius = Math.Min(width, height) * 0.42f;
        var color = rule.Color("colour", "#FFFFFF");
        var shape = Shape(rule, "check", painter.Center, radius);
        // A soft shadow, 0.8 pixels lower and 0.9 wider, which fades along with a translucent
        // colour.
        painter.Fill(p => shape(p + new Vector2(0, 0.8f)) - 0.9f, new Color(0, 0, 0, 0.35f * color.A));
        painter.Fill(shape, p => Shade(color, (p.Y / height - 0.6f) * 0.35f));
        return new(painter);
    }

    /// <summary>A round button with an arrow.</summary>
    static Picture Arrow(ArtRule rule)
    {
        var (width, height) = rule.Size(36, 36);
        var painter = new Painter(width, height);
        int size = Math.Min(width, height);
        Plate(painter, rule, rule.Color("colour", "#34506E"));
        // The rule's "shape" can replace the arrow with any name that Shapes.Symbol knows.
        var shape = Shape(rule, "right", painter.Center, size * 0.22f);
        painter.Fill(shape, rule.Color("ink", "#F7E8BC"));
        return new(painter);
    }

    static Picture Label(ArtRule rule)
    {
        string text = rule.Text("text", "?");
        int height = (int)rule.Number("height", 32);
        // Only the width is wanted here, in units of the letter size, because the picture must be
        // made to fit before anything is drawn.
        Letters.Strokes(text, out float wide);
        float size = height * 0.66f;
        // The extra 0.36 of the height leaves room for the rim at the ends. With height 32 and
        // wide 3, this is 63.36 + 11.52, rounded up to 75.
        var painter = new Painter((int)Math.Ceiling(wide * size + height * 0.36f), height);
        var color = rule.Color("colour", "#FFFFFF");
        painter.Text(text, painter.Center, size, Shade(color, -0.1f), rule.Color("rim", "#201008"), 0.18f);
        // A lighter core gives the letters a round look.
        painter.Text(text, painter.Center + new Vector2(0, size * 0.03f), size, Shade(color, 0.28f), null, 0.08f);
        return new(painter);
    }
}
