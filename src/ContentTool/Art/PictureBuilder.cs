/*
 * Turns the picture rules of the art folder into PNG files. Build reads the rows, finds the
 * drawing method for a row's kind in Kinds, lets it draw from an ArtRule and writes the result
 * with its settings. The drawing methods share no changing state, so the order of the rules
 * doesn't affect a picture. Noise gives Background and Ground their irregular forms from fixed
 * integer arithmetic, so the same rule gives the same picture again. Tile stands apart from the
 * rules and draws a named grey square for its caller.
 */
using System.Globalization;
using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>
/// Draws the pictures that art/*.txt asks for, one rule a line or a whole family: path, kind, then what differs.
/// <code>UITexture/common/panel.png  panel colour=#26324A radius=12
/// UITexture/skillIcons/{101..105}.png  icon shape=burst label={n}</code>
/// Every picture is PNG data, whatever its extension says.
/// </summary>
static class PictureBuilder
{
    /// <summary>
    /// Each row runs as its own action inside build.Try, and its errors are thrown there.
    /// </summary>
    public static void Build(BuildContext build)
    {
        // Of the text files in the art folder only those whose name starts with "sprites" hold
        // picture rules; the match is case-sensitive.
        foreach (var file in build.Sources.Files("art", ".txt").Where(f => Path.GetFileName(f).StartsWith("sprites", StringComparison.Ordinal)))
            foreach (var row in TableText.Read(build.Sources.Read(file), file))
                build.Try(() =>
                {
                    // A row must have exactly two plain words; the named values are read through
                    // ArtRule.
                    if (row.Words is not [var path, var kind]) throw row.Wrong("a picture rule is a path, a kind and its values");
                    if (!Kinds.TryGetValue(kind, out var draw)) throw row.Wrong($"There is no kind of picture \"{kind}\" ({string.Join(", ", Kinds.Keys)})");
                    var rule = new ArtRule(row);
                    // Drawing comes first because it is what asks the rule for its values. End
                    // follows and Write is last, so an error in either earlier step leaves nothing
                    // written for this row.
                    var (painter, settings) = draw(rule);
                    rule.End(kind);
                    // UITexture/common/panel.png goes to Assets/UITexture/common/panel.png, while
                    // any other path goes below Assets/Resources.
                    build.Write(path.StartsWith("UITexture/", StringComparison.Ordinal) ? "Assets/" + path : "Assets/Resources/" + path, painter.ToPng(), settings);
                });
    }

    /// <summary>The stand-in for a picture that nobody has made yet.</summary>
    public static byte[] Tile(string name)
    {
        // A fixed 64 by 64 square, whatever the size of the picture it stands for.
        var painter = new Painter(64, 64);
        painter.Fill(Shapes.Box(painter.Center, new(64), 6), new Color(0.45f, 0.45f, 0.45f));
        painter.Outline(Shapes.Box(painter.Center, new(64), 6), 2, new Color(0.3f, 0.3f, 0.3f));
        // Cuts the name into pieces of 9 characters and keeps five, so anything after the 45th
        // character is not shown. An empty name gives no lines.
        var lines = name.Chunk(9).Select(c => new string(c)).Take(5).ToArray();
        // Centres the block of lines on 32, 10 apart and from the top down: three lines stand at
        // 42, 32 and 22.
        for (var i = 0; i < lines.Length; i++) painter.Text(lines[i], new(32, 32 + (lines.Length - 1) * 5 - i * 10), 7, Color.White);
        return painter.ToPng();
    }

    /// <summary>
    /// The form that a method needs to stand in Kinds: it gets a rule and returns the finished
    /// painter with the settings to write beside the picture.
    /// </summary>
    delegate (Painter, (string, string)[]) Draw(ArtRule rule);

    /// <summary>
    /// The words a rule may use as its kind. The dictionary is sorted, so the error for an unknown
    /// kind lists them in order. A new kind needs an entry here to be found by Build.
    /// </summary>
    static readonly SortedDictionary<string, Draw> Kinds = new()
    {
        ["panel"] = Panel, ["button"] = Button, ["bar"] = Bar, ["icon"] = Icon, ["symbol"] = Symbol, ["text"] = Label, ["background"] = Background,
        ["ground"] = Ground, ["glow"] = Glow, ["rim"] = Rim, ["plain"] = Plain,
    };

    /// <summary>
    /// The error is thrown through the rule, so it can be traced to the row that named the shape.
    /// </summary>
    static Func<Vector2, float> Shape(ArtRule rule, string otherwise, Vector2 center, float radius) =>
        Shapes.Symbol(rule.Text("shape", otherwise), center, radius) ?? throw rule.Wrong($"There is no shape \"{rule.Text("shape")}\"");

    /// <summary>
    /// Black for a negative amount, white otherwise; zero leaves the colour as it is. Mixing could
    /// alter the alpha, so the original one is restored.
    /// </summary>
    static Color Shade(Color color, float by) => Color.Lerp(color, by < 0 ? Color.Black : Color.White, Math.Abs(by)).WithAlpha(color.A);

    /// <summary>
    /// Written with a decimal point on every machine, because commas separate the four widths.
    /// </summary>
    static (string, string)[] Border(float width) => [("border", string.Create(CultureInfo.InvariantCulture, $"{width},{width},{width},{width}"))];

    /// <summary>
    /// The shade goes from -0.08 at the bottom to 0.08 at the top, so the middle has exactly the
    /// rule's colour. The rim is drawn last, over the fill.
    /// </summary>
    static (Painter, (string, string)[]) Panel(ArtRule rule)
    {
        var (width, height) = rule.Size(64, 64);
        var painter = new Painter(width, height);
        var (color, radius) = (rule.Color("colour", "#26324A"), rule.Number("radius", 10));
        var shape = Shapes.Box(painter.Center, new(width, height), radius);
        painter.Fill(shape, p => Shade(color, (p.Y / height - 0.5f) * 0.16f));
        painter.Outline(shape, rule.Number("line", 2), rule.Color("edge", "#" + Shade(color, 0.35f).ToHex()));
        return (painter, Border(radius + 4));
    }

    static (Painter, (string, string)[]) Button(ArtRule rule)
    {
        var (width, height) = rule.Size(64, 48);
        var painter = new Painter(width, height);
        var (color, radius) = (rule.Color("colour", "#4A6FA5"), rule.Number("radius", 9));
        // The darker base fills the whole picture; what the face leaves free of it becomes the
        // button's lower lip.
        var low = Shapes.Box(painter.Center, new(width, height), radius);
        painter.Fill(low, Shade(color, -0.45f));
        // Moved up by 2 and 5 shorter: at a height of 48 the face spans 4.5 to 47.5, so most of
        // the base shows below it.
        var face = Shapes.Box(painter.Center + new Vector2(0, 2), new(width - 2, height - 5), radius);
        painter.Fill(face, p => Shade(color, p.Y > height * 0.55f ? 0.16f : -0.02f));
        painter.Outline(face, 1.5f, Shade(color, 0.4f));
        return (painter, Border(radius + 5));
    }

    static (Painter, (string, string)[]) Bar(ArtRule rule)
    {
        var (width, height) = rule.Size(32, 16);
        var painter = new Painter(width, height);
        var color = rule.Color("colour", "#D94A3A");
        // Limits the default to half the height, since a larger corner would not fit a thin bar.
        var radius = rule.Number("radius", Math.Min(4, height / 2f));
        var shape = Shapes.Box(painter.Center, new(width, height), radius);
        // Two flat tones that meet at half height give a simple gloss.
        painter.Fill(shape, p => Shade(color, p.Y > height * 0.5f ? 0.22f : -0.12f));
        return (painter, Border(radius));
    }

    static (Painter, (string, string)[]) Icon(ArtRule rule)
    {
        var (width, height) = rule.Size(80, 80);
        var painter = new Painter(width, height);
        var size = Math.Min(width, height);
        var (color, ink) = (rule.Color("colour", "#34506E"), rule.Color("ink", "#F3E3B0"));
        var plate = rule.Text("plate", "square") == "round" ? Shapes.Circle(painter.Center, size / 2f) : Shapes.Box(painter.Center, new(width, height), size * 0.14f);
        painter.Fill(plate, p => Shade(color, (p.Y / height - 0.4f) * 0.4f));
        var label = rule.Text("label");
        // With a label the symbol moves up by 9% of the size, 7.2 pixels at 80, and its radius
        // drops from 26.4 to 21.6 to leave the text its space.
        var center = painter.Center + new Vector2(0, label.Length > 0 ? size * 0.09f : 0);
        var radius = size * (label.Length > 0 ? 0.27f : 0.33f);
        // The same shape in a dark tone, 3% of the size lower, serves as a shadow; it must be
        // filled before the symbol.
        painter.Fill(Shape(rule, "star", center - new Vector2(0, size * 0.03f), radius), Shade(color, -0.6f));
        painter.Fill(Shape(rule, "star", center, radius), p => Shade(ink, (p.Y - center.Y) / radius * 0.2f));
        painter.Outline(plate, size * 0.035f, Shade(color, 0.45f));
        // Long labels shrink to fit the width. At 80 by 80 the size is 13.6 up to six characters;
        // seven give 84 / 7 = 12.
        if (label.Length > 0) painter.Text(label, new(width / 2f, size * 0.17f), Math.Min(size * 0.17f, width * 1.05f / label.Length), Color.White, new Color(0, 0, 0, 0.8f));
        return (painter, []);
    }

    /// <summary>
    /// The fill is shaded by height over the whole picture and not over the shape, from -0.1 to
    /// 0.1.
    /// </summary>
    static (Painter, (string, string)[]) Symbol(ArtRule rule)
    {
        var (width, height) = rule.Size(32, 32);
        var painter = new Painter(width, height);
        var radius = Math.Min(width, height) * 0.44f;
        var color = rule.Color("colour", "#FFFFFF");
        painter.Fill(Shape(rule, "check", painter.Center, radius), p => Shade(color, (p.Y / height - 0.5f) * 0.2f));
        return (painter, []);
    }

    static (Painter, (string, string)[]) Label(ArtRule rule)
    {
        var text = rule.Text("text", "?");
        var height = (int)rule.Number("height", 32);
        // Counts in ninths of the height: 6 for each character and 1 more as margin, with letters
        // 7 tall. Two characters at a height of 32 need 13 * 32 / 9 = 46.2, rounded up to 47.
        var painter = new Painter((int)Math.Ceiling((text.Length * 6 + 1) * height / 9f), height);
        painter.Text(text, painter.Center, height * 7 / 9f, rule.Color("colour", "#FFFFFF"), rule.Color("rim", "#201008"));
        return (painter, []);
    }

    /// <summary>Hills before a sky, by a number that chooses their form.</summary>
    static (Painter, (string, string)[]) Background(ArtRule rule)
    {
        var (width, height) = rule.Size(1136, 640);
        var painter = new Painter(width, height);
        var (top, low, land) = (rule.Color("sky", "#20344F"), rule.Color("horizon", "#D9A066"), rule.Color("land", "#1B2B33"));
        var form = rule.Number("form", 1);
        // Keeps the sun between a quarter and three quarters of the width, at a place that depends
        // on the whole part of "form".
        var sun = new Vector2(width * (0.25f + Noise.At(form, 3) * 0.5f), height * 0.62f);
        painter.Each(p =>
        {
            var color = Color.Lerp(low, top, p.Y / height * 1.3f - 0.3f);
            // Falls to 37% at a distance of 0.16 of the height, about 102 pixels at 640, where it
            // still adds 22% white.
            var glow = MathF.Exp(-(p - sun).Length() / (height * 0.16f));
            color = Color.Lerp(color, Color.White, glow * 0.6f);
            for (var hill = 0; hill < 4; hill++)
            {
                // Bases go down from 0.50 to 0.17 of the height as hills come nearer, and waves
                // move them by up to 0.11 either way. The hill's number is also the seed, so the
                // ridges don't run parallel.
                var ridge = height * (0.5f - hill * 0.11f) + (Noise.Smooth(p.X / width * (3 + hill * 2) + form * 17 + hill * 5, hill) - 0.5f) * height * 0.22f;
                // Near its ridge a hill has a mix of horizon and land, and half the picture's
                // height further down it is pure land. Nearer hills come later and replace farther
                // ones.
                if (p.Y < ridge) color = Color.Lerp(Color.Lerp(low, land, 0.35f + hill * 0.2f), land, Math.Clamp((ridge - p.Y) / height * 2, 0, 1));
            }
            return color.WithAlpha(1);
        });
        return (painter, []);
    }

    /// <summary>A tile for the ground that fits to itself on all sides.</summary>
    static (Painter, (string, string)[]) Ground(ArtRule rule)
    {
        var (width, height) = rule.Size(128, 128);
        var painter = new Painter(width, height);
        var (color, spots) = (rule.Color("colour", "#5E8C4A"), rule.Color("spots", "#4A7440"));
        var grain = rule.Number("grain", 8);
        painter.Each(p =>
        {
            var (u, v) = (p.X / width, p.Y / height);
            // The cast comes before the multiplication, so a grain of 8.9 means 8 and 24 cells.
            // Whole counts let the pattern close at the tile's sides; the grain must be at least
            // 1.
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
            // Without a hollow, light falls evenly from the middle to the edge. With one, it falls
            // to both sides of the ring, and the hollow has to be less than 1 for the division.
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
            var edge = Vector2.Abs(p / new Vector2(width, height) * 2 - Vector2.One);
            // Both axes add up, so corners reach the limit of 1 while the middle of a side stops
            // at 0.8.
            var light = Math.Clamp((MathF.Pow(edge.X, 6) + MathF.Pow(edge.Y, 6)) * 0.8f, 0, 1);
            return color.WithAlpha(color.A * light);
        });
        return (painter, []);
    }

    static (Painter, (string, string)[]) Plain(ArtRule rule)
    {
        var (width, height) = rule.Size(8, 8);
        var painter = new Painter(width, height);
        var color = rule.Color("colour", "#FFFFFF");
        painter.Each(_ => color);
        return (painter, []);
    }
}

/// <summary>Numbers between 0 and 1 that look random and are the same on every machine.</summary>
static class Noise
{
    /// <summary>
    /// Casts drop the fractions, so this gives one value for each pair of whole numbers and no
    /// smooth change between them.
    /// </summary>
    public static float At(float x, float y)
    {
        var n = (uint)(int)x * 374761393 ^ (uint)(int)y * 668265263;
        return Mix(n);
    }

    /// <summary>
    /// Shifts bind tighter than the exclusive or, so each step folds high bits into low ones before
    /// multiplying. The products must be allowed to wrap around. Zero stays zero.
    /// </summary>
    static float Mix(uint n)
    {
        n = (n ^ n >> 13) * 1274126177;
        n = (n ^ n >> 15) * 2246822519;
        // Takes 24 bits, which a float holds exactly, so the result runs from 0 to 1 with both
        // ends included.
        return ((n ^ n >> 16) & 0xFFFFFF) / (float)0xFFFFFF;
    }

    /// <summary>
    /// The addition belongs to the seed's term alone. It keeps cell 0, 0 with seed 0 from passing
    /// zero to Mix, which would return 0.
    /// </summary>
    static float Cell(int x, int y, int seed) => Mix((uint)x * 73856093 ^ (uint)y * 19349663 ^ (uint)seed * 83492791 + 12345);

    /// <summary>
    /// Goes from 0 to 1 with a slope of zero at both ends, so neighbouring cells join without a
    /// kink: 0.25 gives about 0.16.
    /// </summary>
    static float Ease(float t) => t * t * (3 - 2 * t);

    public static float Smooth(float x, int seed)
    {
        // Floor and not a cast, so negative values work too: -0.25 lies in cell -1, three quarters
        // of the way to cell 0.
        var cell = (int)MathF.Floor(x);
        var (a, b) = (Cell(cell, 0, seed), Cell(cell + 1, 0, seed));
        return a + (b - a) * Ease(x - cell);
    }

    /// <summary>Repeats after 1 in both directions.</summary>
    public static float Tiled(float u, float v, int cells, int seed)
    {
        // Expects u and v from 0 up to 1, since the casts below cut towards zero.
        var (x, y) = (u * cells, v * cells);
        var (cx, cy) = ((int)x, (int)y);
        var (fx, fy) = (Ease(x - cx), Ease(y - cy));
        // The remainder joins the last cell to the first: with 8 cells, u = 0.95 lies in cell 7
        // and its right neighbour is 8 % 8 = 0. This is why the pattern repeats without a seam.
        float At(int dx, int dy) => Cell((cx + dx) % cells, (cy + dy) % cells, seed);
        var low = At(0, 0) + (At(1, 0) - At(0, 0)) * fx;
        var high = At(0, 1) + (At(1, 1) - At(0, 1)) * fx;
        return low + (high - low) * fy;
    }
}
