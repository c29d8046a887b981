/*
 * Draws interface and scene pictures in code, from window parts and icons to landscapes and ground
 * tiles. A drawing method reads its size and colours from an ArtRule with defaults, lays fills on
 * a Painter from back to front, and returns that painter with settings such as a border or wrap
 * mode. A shape is a function from a point to a distance, negative inside, so adding to it shrinks
 * the shape and subtracting grows it. Y grows upwards, so a shade that rises with p.Y is lighter
 * at the top. Plate and Caption draw the parts that icon-like pictures share, while Give loads
 * held things into a ModelPainter before it draws.
 */
using System.Globalization;
using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>How each kind of picture is drawn. Parts of windows are grey where templates give them their colour.</summary>
static partial class PictureBuilder
{
    /// <summary>
    /// Night is the dark underlay that separates rims from faces; Gold tints the rims of plates and
    /// edges the card.
    /// </summary>
    static readonly Color Night = new(0.06f, 0.07f, 0.12f), Gold = new(0.86f, 0.69f, 0.38f);

    /// <summary>
    /// Looks up the rule's shape, or the given default, by name. Shapes.Symbol answers null for a
    /// name it doesn't know, and that becomes an error tied to the rule.
    /// </summary>
    static Func<Vector2, float> Shape(ArtRule rule, string otherwise, Vector2 center, float radius) =>
        Shapes.Symbol(rule.Text("shape", otherwise), center, radius) ?? throw rule.Wrong($"There is no shape \"{rule.Text("shape")}\"");

    /// <summary>
    /// The sign of "by" picks the direction and its size the amount: -0.3 goes 30% of the way to
    /// black, 0.35 goes 35% of the way to white. The alpha is put back afterwards, so that shading
    /// never changes how see-through a colour is.
    /// </summary>
    static Color Shade(Color color, float by) => Color.Lerp(color, by < 0 ? Color.Black : Color.White, Math.Abs(by)).WithAlpha(color.A);

    /// <summary>
    /// Gives one width to all four sides. The invariant culture matters because a decimal comma
    /// would look like a separator: 6.5 must not be written as "6,5".
    /// </summary>
    static (string, string)[] Border(float width) => [("border", string.Create(CultureInfo.InvariantCulture, $"{width},{width},{width},{width}"))];

    /// <summary>
    /// Draws a body, a thin dark line just inside the rim, then the rim itself. The inner line
    /// comes from adding the rim's width to the distance, which moves the edge inwards by that
    /// much.
    /// </summary>
    static (Painter, (string, string)[]) Panel(ArtRule rule)
    {
        var (width, height) = rule.Size(64, 64);
        var painter = new Painter(width, height);
        var (color, radius, line) = (rule.Color("colour", "#26324A"), rule.Number("radius", 10), rule.Number("line", 2));
        // The default edge follows the chosen colour, 35% lighter. It goes through hex text
        // because rule.Color takes its default as text.
        var edge = rule.Color("edge", "#" + Shade(color, 0.35f).ToHex());
        // The shade used with this shape runs from -0.17 at the bottom to -0.03 at the top, so it
        // stays below zero.
        var shape = Shapes.Box(painter.Center, new(width, height), radius);
        // A little darker than its colour, so that the rim stands out on white panels too.
        painter.Fill(shape, p => Shade(color, -0.1f + (p.Y / height - 0.5f) * 0.14f));
        painter.Outline(p => shape(p) + line, 1, Shade(color, -0.3f).WithAlpha(color.A * 0.7f));
        painter.Outline(shape, line, edge);
        // The border reaches 4 beyond the corner radius, so the rounded corners lie inside it: a
        // radius of 10 gives 14.
        return (painter, Border(radius + 4));
    }

    /// <summary>The body of a window: a metal rim with studs in its corners.</summary>
    static (Painter, (string, string)[]) Frame(ArtRule rule)
    {
        var (width, height) = rule.Size(96, 96);
        var painter = new Painter(width, height);
        var (color, metal) = (rule.Color("colour", "#222E47"), rule.Color("edge", "#D2A85E"));
        const float radius = 10;
        // One pixel smaller on each side than the picture, which leaves a dark line of Night
        // around the metal.
        var shape = Shapes.Box(painter.Center, new(width - 2, height - 2), radius);
        painter.Fill(Shapes.Box(painter.Center, new(width, height), radius + 1), Night);
        painter.Fill(shape, p => Shade(metal, (p.Y / height - 0.55f) * 0.7f));
        // Moves the edge inwards by the given distance. With 3.2 and 4.4 the metal stays visible
        // for 3.2 pixels, then comes a dark seam of 1.2, then the body.
        Func<Vector2, float> Inside(float by) => p => shape(p) + by;
        painter.Fill(Inside(3.2f), Night);
        // Only the body takes the alpha of the rule's colour; the rim keeps that of the metal.
        painter.Fill(Inside(4.4f), p => Color.Lerp(Shade(color, -0.28f), Shade(color, 0.05f), p.Y / height).WithAlpha(color.A));
        painter.Outline(Inside(7), 1, Shade(metal, -0.35f).WithAlpha(0.45f));
        // Studs sit 11 pixels from the sides with a radius of 8, so they reach to 19 and stay
        // within the border of 24 given below. Change these numbers together.
        foreach (var x in new[] { 11f, width - 11f })
            foreach (var y in new[] { 11f, height - 11f })
            {
                // The null-forgiving mark relies on "diamond" being a name that Shapes.Symbol
                // knows; unlike Shape, nothing here turns a null into an error.
                painter.Fill(Shapes.Symbol("diamond", new(x, y), 8)!, Night);
                painter.Fill(Shapes.Symbol("diamond", new(x, y), 6.2f)!, p => Shade(metal, (p.Y - y) * 0.08f + 0.1f));
            }
        return (painter, Border(24));
    }

    /// <summary>A strip behind a title, which fades at both ends.</summary>
    static (Painter, (string, string)[]) Title(ArtRule rule)
    {
        var (width, height) = rule.Size(256, 40);
        var painter = new Painter(width, height);
        var (color, metal) = (rule.Color("colour", "#131A2B"), rule.Color("edge", "#D2A85E"));
        painter.Each(p =>
        {
            // Rises from 0 at either end to 1 at 30% of the width, which is 76.8 pixels of 256.
            // The next step eases it, so 0.25 becomes about 0.16 and 0.5 stays 0.5.
            var fade = Math.Clamp(Math.Min(p.X, width - p.X) / (width * 0.3f), 0, 1);
            fade = fade * fade * (3 - 2 * fade);
            // Two rows of metal at the top and bottom, which fade along with the strip.
            var line = p.Y < 2 || p.Y > height - 2;
            return (line ? metal : Shade(color, p.Y / height * 0.1f)).WithAlpha(fade * (line ? 0.9f : 0.85f));
        });
        // A whole-number third of the width, 85 of 256, is more than the 76.8 pixels of the fade,
        // so both fades lie inside the side borders. The 2 matches the height of the metal lines.
        return (painter, [("border", $"{width / 3},2,{width / 3},2")]);
    }

    /// <summary>
    /// Stacks a dark outline, a lower body and a raised face. The light line keeps those points of
    /// the face from which a step of 1.6 upwards leaves it, so it follows the rounded top corners.
    /// </summary>
    static (Painter, (string, string)[]) Button(ArtRule rule)
    {
        var (width, height) = rule.Size(64, 48);
        var painter = new Painter(width, height);
        var (color, radius) = (rule.Color("colour", "#4A6FA5"), rule.Number("radius", 10));
        painter.Fill(Shapes.Box(painter.Center, new(width, height), radius), Shade(color, -0.72f));
        // Inset by 1.5 on each side, which leaves the dark outline visible; the corner radius
        // shrinks by the same amount to stay parallel.
        var low = Shapes.Box(painter.Center, new(width - 3, height - 3), radius - 1.5f);
        painter.Fill(low, p => Shade(color, -0.42f));
        // Shorter than the lower body by 3 and moved up by 1.5, so the tops meet and the lower
        // body shows as a lip. At a height of 48 the face spans 4.5 to 46.5 and the body 1.5 to
        // 46.5.
        var face = Shapes.Box(painter.Center + new Vector2(0, 1.5f), new(width - 3, height - 6), radius - 2);
        painter.Fill(face, p => Shade(color, -0.24f + p.Y / height * 0.26f));
        // Light on the upper edge.
        painter.Fill(Shapes.Cut(face, p => face(p + new Vector2(0, 1.6f))), Shade(color, 0.42f));
        return (painter, Border(radius + 4));
    }

    /// <summary>
    /// Imitates gloss with three bands that change only with height, so the picture can be
    /// stretched sideways without the bands bending.
    /// </summary>
    static (Painter, (string, string)[]) Bar(ArtRule rule)
    {
        var (width, height) = rule.Size(32, 16);
        var painter = new Painter(width, height);
        var color = rule.Color("colour", "#D94A3A");
        // The default radius is at most half the height, so a bar 6 high gets corners of 3 instead
        // of 4.
        var radius = rule.Number("radius", Math.Min(4, height / 2f));
        var shape = Shapes.Box(painter.Center, new(width, height), radius);
        painter.Fill(shape, p =>
        {
            var y = p.Y / height;
            // The upper 38% is brightest, a narrow band down to the middle is softer, and the
            // lower half climbs from -0.16 to -0.01.
            return Shade(color, y > 0.62f ? 0.34f : y > 0.5f ? 0.16f : -0.16f + y * 0.3f);
        });
        return (painter, Border(radius));
    }

    /// <summary>The plate of an icon: light in the middle, a metal rim.</summary>
    static Func<Vector2, float> Plate(Painter painter, ArtRule rule, Color color)
    {
        // The box form uses the full width and height, while the round form and the rim's
        // thickness go by the shorter side.
        var (width, height) = (painter.Width, painter.Height);
        var size = Math.Min(width, height);
        var round = rule.Text("plate", "square") == "round";
        // Builds the plate's outline moved inwards by "less". The box's corner radius falls by 0.6
        // of that: at size 80 it is 12 outside and 8.64 at an inset of 5.6.
        Func<Vector2, float> Form(float less) => round
            ? Shapes.Circle(painter.Center, size / 2f - less)
            : Shapes.Box(painter.Center, new Vector2(width, height) - new Vector2(less * 2), size * 0.15f - less * 0.6f);
        // At size 80 the rim unit is 2.8, so the metal begins at 1.4, the dark seam at 4.48 and
        // the face at 5.6. The floor of 1.6 applies to plates smaller than about 46, whose rim
        // would otherwise become too thin.
        var rim = Math.Max(1.6f, size * 0.035f);
        painter.Fill(Form(0), Night);
        painter.Fill(Form(rim * 0.5f), p => Shade(Color.Lerp(color, Gold, 0.45f), (p.Y / height - 0.35f) * 0.8f));
        painter.Fill(Form(rim * 1.6f), Night);
        var face = Form(rim * 2);
        painter.Fill(face, p =>
        {
            // Distance from a point 8% of the size above the middle, in parts of the size. The
            // shade is 0.24 there, reaches zero at about 0.21 and is about -0.34 at 0.5.
            var far = (p - painter.Center - new Vector2(0, size * 0.08f)).Length() / size;
            return Shade(color, 0.24f - far * 1.15f);
        });
        return face;
    }

    /// <summary>
    /// Writes the rule's label near the bottom, or nothing when it is empty. At 80 by 80 the text
    /// is centred 15.2 above the lower edge with a size of 13.6 and 64 pixels of room.
    /// </summary>
    static void Caption(Painter painter, ArtRule rule)
    {
        var label = rule.Text("label");
        var size = Math.Min(painter.Width, painter.Height);
        if (label.Length > 0) painter.Text(label, new(painter.Width / 2f, size * 0.19f), size * 0.17f, painter.Width * 0.8f, Color.White, new Color(0, 0, 0, 0.85f));
    }

    /// <summary>
    /// Order matters, as later fills cover earlier ones: plate, shadow, symbol, light on its edges,
    /// then the label on top.
    /// </summary>
    static (Painter, (string, string)[]) Icon(ArtRule rule)
    {
        var (width, height) = rule.Size(80, 80);
        var painter = new Painter(width, height);
        var size = Math.Min(width, height);
        var (color, ink) = (rule.Color("colour", "#34506E"), rule.Color("ink", "#F7E8BC"));
        Plate(painter, rule, color);
        // A label moves the symbol up by 8% of the size and shrinks it, to make room for the text
        // below: at 80 that is 6.4 up and a radius of 20.8 instead of 24.8.
        var center = painter.Center + new Vector2(0, rule.Has("label") ? size * 0.08f : 0);
        var radius = size * (rule.Has("label") ? 0.26f : 0.31f);
        var shape = Shape(rule, "star", center, radius);
        // Sampling the shape above the point moves its image down, and subtracting makes it wider.
        // At size 80 the shadow lies 2.4 lower and reaches 2 further out.
        painter.Fill(p => shape(p + new Vector2(0, size * 0.03f)) - size * 0.025f, Shade(color, -0.75f).WithAlpha(0.8f));
        // The symbol runs from "low" at its bottom to "high" at its top. The low tone takes in
        // some of the plate's colour, so the ink seems to belong to the plate.
        Color low = Shade(Color.Lerp(ink, color, 0.35f), -0.05f), high = Shade(ink, 0.25f);
        painter.Fill(shape, p => Color.Lerp(low, high, Math.Clamp((p.Y - center.Y) / radius * 0.5f + 0.5f, 0, 1)));
        // The upper edges catch the light.
        painter.Fill(Shapes.Cut(shape, p => shape(p + new Vector2(-size * 0.012f, size * 0.022f))), Color.White.WithAlpha(0.55f));
        Caption(painter, rule);
        return (painter, []);
    }

    /// <summary>A generated model on a plate: the head of somebody, or a whole thing.</summary>
    static (Painter, (string, string)[]) Portrait(ArtRule rule)
    {
        var (width, height) = rule.Size(80, 80);
        var painter = new Painter(width, height);
        var size = Math.Min(width, height);
        // Only plate=none leaves the plate out; other values go on to Plate, where anything but
        // "round" gives a box.
        if (rule.Text("plate") != "none") Plate(painter, rule, rule.Color("colour", "#40608A"));
        var path = rule.Text("model");
        var model = rule.Model(path);
        var drawing = new ModelPainter();
        drawing.Add(model, rule.Text("clip"), rule.Number("at", 0));
        var (yaw, pitch, roll) = (rule.Number("yaw", 155), rule.Number("pitch", 8), rule.Number("roll", 0));
        var inset = size * 0.1f;
        // Without a "part", a model whose skeleton has the hair bone shows its head and anything
        // else shows whole. A model with no skeleton compares null with 0, which is false, and so
        // also shows whole.
        var part = rule.Text("part", model.Skeleton?.IndexOf(HumanFrame.Hair) >= 0 ? "head" : "all");
        if (part == "head" && model.Skeleton is { } skeleton)
        {
            // IndexOf is negative for a missing bone, so the larger index is whichever of the
            // human and beast heads exists.
            var bone = Math.Max(skeleton.IndexOf(HumanFrame.Head), skeleton.IndexOf(BeastFrame.Head));
            if (bone < 0) throw rule.Wrong($"{path} has no head");
            // The head is placed by the rest pose and not by the clip, so the framing stays the
            // same whichever clip or moment is drawn.
            var head = skeleton.RestPose()[bone].Translation;
            // Aims above the head bone by "up", so that the view isn't centred on the bone itself.
            var middle = head + new Vector3(0, rule.Number("up", 0.17f), 0);
            var edge = new Vector2(inset * 0.8f);
            drawing.Draw(painter, new(yaw, pitch), middle, rule.Number("show", 0.66f), edge, new Vector2(width, height) - edge, size * 0.016f, roll);
        }
        else drawing.Draw(painter, new(yaw, pitch), null, 1, new(inset * 1.2f), new(width - inset * 1.2f, height - inset * 1.2f), size * 0.018f, roll);
        Caption(painter, rule);
        return (painter, []);
    }

    /// <summary>Puts things into the hands of a model: "weapon/sword@R,weapon/bow@L".</summary>
    static void Give(string things, ModelPainter drawing, ArtRule rule, MadeModel model, Matrix4x4[] pose)
    {
        // Empty entries are dropped, so an empty text gives nothing to hold.
        foreach (var held in things.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            // Needs exactly one "@" and a skeleton with the matching bone: "weapon/sword@R" looks
            // for "wuqiZDR". Every other case ends as -1 and is reported below.
            var hand = model.Skeleton is { } skeleton && held.Split('@') is [_, var side] ? skeleton.IndexOf("wuqiZD" + side) : -1;
            if (hand < 0) throw rule.Wrong($"\"{held}\" is in no hand of that model; a thing is held so: weapon/sword@R");
            // Places the thing by the matrix of the posed hand, so it follows the clip. The pose
            // must come from the same model, since the bone's index is used in both.
            drawing.Add(rule.Model(held.Split('@')[0]), at: pose[hand]);
        }
    }

    /// <summary>Somebody at full height beside a title and a few words.</summary>
    static (Painter, (string, string)[]) Card(ArtRule rule)
    {
        var (width, height) = rule.Size(360, 220);
        var painter = new Painter(width, height);
        var color = rule.Color("colour", "#34506E");
        var shape = Shapes.Box(painter.Center, new(width, height), 12);
        // The gradient runs from left to right, lighter behind the figure and darker behind the
        // words. It uses only 5% to 95% of the way between the two tones.
        painter.Fill(shape, p => Color.Lerp(Shade(color, 0.12f), Shade(color, -0.7f), p.X / width * 0.9f + 0.05f).WithAlpha(0.94f));
        for (var i = 0; i < 5; i++)
        {
            // Rays behind the figure.
            var from = new Vector2(height * 0.45f, height * 0.4f);
            // The five rays point at -1, -0.5, 0, 0.5 and 1 radians from straight up.
            var turn = (i - 2) * 0.5f;
            // Sine goes to x and cosine to y, so an angle of 0 points up and a positive one leans
            // right.
            Vector2 End(float angle) => from + new Vector2(MathF.Sin(angle), MathF.Cos(angle)) * height;
            var ray = Shapes.Polygon(from, End(turn - 0.09f), End(turn + 0.09f));
            // The larger of two distances is negative only where both are, so each ray is cut off
            // at the card's rounded edge.
            painter.Fill(p => Math.Max(shape(p), ray(p)), Color.White.WithAlpha(0.07f));
        }
        painter.Outline(shape, 2.5f, Gold);
        var drawing = new ModelPainter();
        var model = rule.Model(rule.Text("model"));
        // Add returns the pose that Give needs, and both must run before Draw so that the figure
        // and its things are drawn together.
        var pose = drawing.Add(model, rule.Text("clip", "idle_fight"), rule.Number("at", 0));
        Give(rule.Text("holds"), drawing, rule, model, pose);
        drawing.Draw(painter, new(rule.Number("yaw", 150), 6), null, 1, new(8, 8), new(height * 0.95f, height - 8), 2);
        var lines = rule.Text("text").Split('|');
        // The figure takes a strip 0.92 of the height wide and the words are centred in the rest.
        // At 360 by 220 the middle is 281.2 and the room 137.6, with 10 spare on each side. The
        // card must be wide enough to keep the room above zero.
        var (middle, room) = ((width + height * 0.92f) / 2, width - height * 0.92f - 20);
        painter.Text(rule.Text("title"), new(middle, height * 0.72f), 24, room, new(1, 0.9f, 0.62f), new Color(0, 0, 0, 0.7f));
        // Lines are split at "|" and go down by 20 from half the height: 110, 90, 70 on a card 220
        // high. Nothing limits their number.
        for (var i = 0; i < lines.Length; i++)
            painter.Text(lines[i], new(middle, height * 0.5f - i * 20), 10, room, new(0.92f, 0.94f, 1), new Color(0, 0, 0, 0.5f), 0.15f);
        return (painter, []);
    }

    static (Painter, (string, string)[]) Symbol(ArtRule rule)
    {
        var (width, height) = rule.Size(32, 32);
        var painter = new Painter(width, height);
        var radius = Math.Min(width, height) * 0.42f;
        var color = rule.Color("colour", "#FFFFFF");
        var shape = Shape(rule, "check", painter.Center, radius);
        // A shadow 0.8 lower and 0.9 wider than the symbol. Its alpha is scaled by the colour's,
        // so a faint symbol gets an equally faint shadow.
        painter.Fill(p => shape(p + new Vector2(0, 0.8f)) - 0.9f, new Color(0, 0, 0, 0.35f * color.A));
        painter.Fill(shape, p => Shade(color, (p.Y / height - 0.6f) * 0.35f));
        return (painter, []);
    }

    /// <summary>A round button with an arrow.</summary>
    static (Painter, (string, string)[]) Arrow(ArtRule rule)
    {
        var (width, height) = rule.Size(36, 36);
        var painter = new Painter(width, height);
        var size = Math.Min(width, height);
        Plate(painter, rule, rule.Color("colour", "#34506E"));
        var shape = Shape(rule, "right", painter.Center, size * 0.22f);
        painter.Fill(shape, rule.Color("ink", "#F7E8BC"));
        return (painter, []);
    }

    /// <summary>
    /// The picture's width comes from the text and its height from the rule; there is no size to
    /// give.
    /// </summary>
    static (Painter, (string, string)[]) Label(ArtRule rule)
    {
        var text = rule.Text("text", "?");
        var height = (int)rule.Number("height", 32);
        // Only the measured width is wanted here, in units of the text size, because the painter
        // must be made before anything can be written on it.
        Letters.Strokes(text, out var wide);
        var size = height * 0.66f;
        // Leaves 0.18 of the height free at each side, or 5.76 pixels at a height of 32, for the
        // thick strokes and their rim.
        var painter = new Painter((int)Math.Ceiling(wide * size + height * 0.36f), height);
        var color = rule.Color("colour", "#FFFFFF");
        painter.Text(text, painter.Center, size, Shade(color, -0.1f), rule.Color("rim", "#201008"), 0.18f);
        // A lighter core gives the letters a round look.
        painter.Text(text, painter.Center + new Vector2(0, size * 0.03f), size, Shade(color, 0.28f), null, 0.08f);
        return (painter, []);
    }

    /// <summary>Hills before a sky, by a number that chooses their form; somebody may stand on the last one.</summary>
    static (Painter, (string, string)[]) Background(ArtRule rule)
    {
        var (width, height) = rule.Size(1136, 640);
        var painter = new Painter(width, height);
        var (top, low, land) = (rule.Color("sky", "#2B4A78"), rule.Color("horizon", "#F2B77A"), rule.Color("land", "#16242E"));
        var form = rule.Number("form", 1);
        // The sun stands between 30% and 70% of the width. Noise.At drops the fraction of "form",
        // so 1.2 and 1.9 give the same place, though hills and clouds differ.
        var sun = new Vector2(width * (0.3f + Noise.At(form, 3) * 0.4f), height * 0.6f);
        float Ridge(float x, int hill)
        {
            // Nearer hills have a higher number and a lower base: 0.52, 0.40, 0.28 and 0.16 of the
            // height. Broad waves add up to a tenth of the height either way, and finer ones up to
            // 0.0175.
            var ground = height * (0.52f - hill * 0.12f)
                + (Noise.Smooth(x / width * (3 + hill * 2) + form * 17 + hill * 5, hill) - 0.5f) * height * 0.2f
                + (Noise.Smooth(x / width * (14 + hill * 9) + form * 7, hill + 9) - 0.5f) * height * 0.035f;
            if (hill < 2) return ground;
            // Firs stand on the nearer hills.
            var place = x * (0.05f - hill * 0.006f);
            // Each unit of "place" holds one pointed tree, highest in its middle. The noise of the
            // whole part gives each tree its own height, up to 35.2 pixels at 640. Trees are about
            // 26 pixels apart on hill 2 and 31 on hill 3.
            return ground + MathF.Max(0, 1 - MathF.Abs(place % 1 - 0.5f) * 3.4f) * Noise.Smooth(MathF.Floor(place) * 1.7f, 31 + hill) * height * 0.055f;
        }
        // A ridge depends only on the column, so it is worked out once per column, at the pixel's
        // centre, and not again for each pixel.
        var ridges = new float[4][];
        for (var hill = 0; hill < 4; hill++) ridges[hill] = [.. Enumerable.Range(0, width).Select(x => Ridge(x + 0.5f, hill))];
        painter.Each(p =>
        {
            // Stays at the horizon's colour at a third of the height and reaches the sky's at the
            // top. The first ridge never falls below about 0.40 of the height, so what this gives
            // further down is painted over by hills.
            var color = Color.Lerp(low, top, p.Y / height * 1.5f - 0.5f);
            var far = (p - sun).Length() / height;
            // The glow fades with distance, about 0.44 at a tenth of the height, and the disc
            // within 0.055 adds a full 1. Clamping keeps the sum in range.
            color = Color.Lerp(color, new(1, 0.97f, 0.86f), Math.Clamp(MathF.Exp(-far * 6) * 0.8f + (far < 0.055f ? 1 : 0), 0, 1));
            if (p.Y > height * 0.55f)
            {
                // Long clouds, lit from below.
                var drift = p.X / width * 0.45f + form * 0.13f;
                // Tiled wants its coordinates from 0 up to 1, hence the remainders. Height is
                // scaled far more than width, which stretches the clouds sideways.
                var cloud = Noise.Tiled(drift % 1, p.Y / height * 2.6f % 1, 7, 40) * 0.62f + Noise.Tiled(drift * 2 % 1, p.Y / height * 5 % 1, 9, 41) * 0.38f;
                // Noise below 0.5 is clear sky and from 0.75 the cloud has its full 0.6. The
                // second factor lets clouds come in gradually between 0.55 and 0.675 of the
                // height, without a hard edge.
                var thick = Math.Clamp((cloud - 0.5f) * 2.4f, 0, 0.6f) * Math.Clamp((p.Y / height - 0.55f) * 8, 0, 1);
                color = Color.Lerp(color, Color.Lerp(low, Color.White, 0.45f), thick);
            }
            // Goes from the farthest hill to the nearest. A hill replaces the colour instead of
            // mixing with it, so the nearest one that covers the pixel wins.
            for (var hill = 0; hill < 4; hill++)
            {
                var ridge = ridges[hill][(int)p.X];
                if (p.Y >= ridge) continue;
                // Far hills have more of the sky's colour.
                color = Color.Lerp(Color.Lerp(low, land, 0.38f + hill * 0.2f), land, Math.Clamp((ridge - p.Y) / height * (1.2f + hill * 0.8f), 0, 1));
            }
            return color.WithAlpha(1);
        });
        // "who" names models with pose, held things, place, height and direction: character/101:cool:weapon/sword@R:300:420:150
        foreach (var entry in rule.Text("who").Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            // Empty parts are kept here, so a figure with empty hands still has six:
            // character/101:cool::300:420:150.
            var parts = entry.Split(':');
            if (parts.Length != 6 || !int.TryParse(parts[3], out var x) || !int.TryParse(parts[4], out var tall) || !int.TryParse(parts[5], out var yaw))
                throw rule.Wrong("\"who\" is written model:clip:thing@hand:x:height:yaw");
            var drawing = new ModelPainter();
            var model = rule.Model(parts[0]);
            var pose = drawing.Add(model, parts[1], 0.5f);
            Give(parts[2], drawing, rule, model, pose);
            // The box is 1.2 times as wide as the figure is tall and stands at 4% of the height.
            // For x 300 and height 420 it spans 48 to 552. Later entries are drawn over earlier
            // ones.
            drawing.Draw(painter, new(yaw, 4), null, 1, new(x - tall * 0.6f, height * 0.04f), new(x + tall * 0.6f, height * 0.04f + tall), 2.5f);
        }
        return (painter, []);
    }

    /// <summary>A tile for the ground that fits to itself on all sides.</summary>
    static (Painter, (string, string)[]) Ground(ArtRule rule)
    {
        var (width, height) = rule.Size(128, 128);
        var painter = new Painter(width, height);
        var (color, spots) = (rule.Color("colour", "#5E8C4A"), rule.Color("spots", "#4A7440"));
        // Must be at least 1: it is cut to a whole number and Tiled takes a remainder by it. Whole
        // cell counts are also what makes the tile's sides meet.
        var grain = rule.Number("grain", 8);
        painter.Each(p =>
        {
            var (u, v) = (p.X / width, p.Y / height);
            // The second layer has three times as many cells and less weight. Below 0.35 the
            // ground keeps its own colour, and from about 0.8 it is wholly that of the spots.
            var rough = Noise.Tiled(u, v, (int)grain, 1) * 0.6f + Noise.Tiled(u, v, (int)grain * 3, 2) * 0.4f;
            return Shade(Color.Lerp(color, spots, Math.Clamp((rough - 0.35f) * 2.2f, 0, 1)), (Noise.Tiled(u, v, (int)grain * 6, 3) - 0.5f) * 0.12f).WithAlpha(1);
        });
        return (painter, [("wrap", "Repeat")]);
    }

    /// <summary>Soft light for effects: a spot, or a ring when a hollow part is given.</summary>
    static (Painter, (string, string)[]) Glow(ArtRule rule)
    {
        var (width, height) = rule.Size(64, 64);
        var painter = new Painter(width, height);
        var (color, hollow) = (rule.Color("colour", "#FFFFFF"), rule.Number("hollow", 0));
        var radius = Math.Min(width, height) / 2f;
        painter.Each(p =>
        {
            var r = (p - painter.Center).Length() / radius;
            // A ring is brightest at r = hollow and fades equally inwards and outwards: with 0.6
            // it is gone at 0.2 and at 1. The hollow must stay below 1, as 1 - hollow is the
            // divisor.
            var light = hollow > 0 ? Math.Clamp(1 - Math.Abs(r - hollow) / (1 - hollow), 0, 1) : Math.Clamp(1 - r, 0, 1);
            return color.WithAlpha(color.A * light * light * (3 - 2 * light));
        });
        return (painter, []);
    }

    /// <summary>A colour that grows from the middle towards all four edges.</summary>
    static (Painter, (string, string)[]) Rim(ArtRule rule)
    {
        var (width, height) = rule.Size(64, 64);
        var painter = new Painter(width, height);
        var color = rule.Color("colour", "#FFFFFF");
        painter.Each(p =>
        {
            // Maps each axis to 0 in the middle and 1 at the edge. The sixth power keeps the
            // middle almost clear: halfway out one axis adds 0.0125, at the edge 0.8, and corners
            // are clamped to 1.
            var edge = Vector2.Abs(p / new Vector2(width, height) * 2 - Vector2.One);
            var light = Math.Clamp((MathF.Pow(edge.X, 6) + MathF.Pow(edge.Y, 6)) * 0.8f, 0, 1);
            return color.WithAlpha(color.A * light);
        });
        return (painter, []);
    }

    /// <summary>
    /// One flat colour, alpha included, for places where only the tint matters.
    /// </summary>
    static (Painter, (string, string)[]) Plain(ArtRule rule)
    {
        var (width, height) = rule.Size(8, 8);
        var painter = new Painter(width, height);
        var color = rule.Color("colour", "#FFFFFF");
        painter.Each(_ => color);
        return (painter, []);
    }
}
