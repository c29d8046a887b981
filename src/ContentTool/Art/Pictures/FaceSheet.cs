/*
 * Paints chat faces, four animation steps side by side per row of the "faces" rules, and writes
 * the picture together with an XML sprite asset that holds the texture corners of the frames.
 * Build lays out the sheet and walks the rows; for each step it calls Draw, which paints one frame
 * from the distance functions that Eye and Mouth return. Rule row i is picture row i counted from
 * the bottom, and drawing and texture corners both start from the same corner value, so they
 * agree.
 */
using System.Globalization;
using System.Numerics;
using System.Text;
using Engine;

namespace ContentTool;

/// <summary>The small faces of chat from art/faces.txt: one picture with a row for each, and the sprite asset that names them.</summary>
static class FaceSheet
{
    const string Sheet = "Assets/UITexture/chat/faces";
    const int Number = 1, Cell = 40, Steps = 4, ShownSize = 19;
    /// <summary>
    /// 16.8 of the 20 pixels from a cell's middle to its edge, which leaves 3.2 free before the
    /// neighbouring frame begins.
    /// </summary>
    const float Radius = Cell * 0.42f;

    static readonly Color Ink = new(0.24f, 0.13f, 0.08f), Water = new(0.36f, 0.68f, 0.96f), Red = new(0.9f, 0.2f, 0.24f);

    public static void Build(BuildContext build)
    {
        var rows = build.ArtRules("faces");
        // Without rows the picture would have no height, so nothing is written at all.
        if (rows.Count == 0) return;
        var painter = new Painter(Cell * Steps, Cell * rows.Count);
        var text = new StringBuilder($"<SpriteAsset ID=\"{Number}\" texSource=\"@{Sheet}.png\"><listSpriteGroup>");
        for (var i = 0; i < rows.Count; i++)
        {
            var row = rows[i];
            build.Try(row.Place, () =>
            {
                if (row.Words is not [var name]) throw row.Wrong("a face is a name and its values");
                var rule = new ArtRule(row);
                text.Append(CultureInfo.InvariantCulture, $"<SpriteInforGroup tag=\"{name}\" size=\"{ShownSize}\"><listSpriteInfor>");
                for (var step = 0; step < Steps; step++)
                {
                    var corner = new Vector2(step, i) * Cell;
                    Draw(painter, corner + new Vector2(Cell / 2f), rule, step);
                    text.Append("<SpriteInfor><uv>");
                    // Upper left, upper right, lower right, lower left, as y grows upwards. With
                    // two rows the sheet is 160 by 80, so the first corner of step 2 in row 1 is
                    // (80, 80), written as 0.5,1.
                    foreach (var (x, y) in new[] { (0, 1), (1, 1), (1, 0), (0, 0) })
                    {
                        var uv = (corner + new Vector2(x, y) * Cell) / new Vector2(painter.Width, painter.Height);
                        // A culture with decimal commas would blur the comma between the two
                        // numbers.
                        text.Append(CultureInfo.InvariantCulture, $"<Vector2>{uv.X},{uv.Y}</Vector2>");
                    }
                    text.Append("</uv></SpriteInfor>");
                }
                text.Append("</listSpriteInfor></SpriteInforGroup>");
                rule.End("face");
            });
        }
        build.Write(Sheet + ".png", painter.ToPng());
        build.Write(Sheet + ".asset", text.Append("</listSpriteGroup></SpriteAsset>").ToString());
    }

    static void Draw(Painter painter, Vector2 c, ArtRule rule, int step)
    {
        string eyes = rule.Text("eyes", "dot"), mouth = rule.Text("mouth", "smile"), move = rule.Text("move", "blink");
        var color = rule.Color("colour", "#F8CC4A");
        // The steps give 0, 1, 0, -1, so a repeated animation passes through the middle between
        // both ends.
        var swing = step switch { 1 => 1, 3 => -1, _ => 0 };
        float r = Radius, beat = 1;
        switch (move)
        {
            case "blink": if (step == 3) eyes = "shut"; break;
            // The radius shrinks by as much as the middle moves, 14.8 + 2 = 16.8, so a moving face
            // reaches no further than a resting one.
            case "bounce": (c.Y, r) = (c.Y + swing * 2, r - 2); break;
            case "shake": (c.X, r) = (c.X + swing * 2, r - 2); break;
            case "beat": beat = 1 + swing * 0.2f; break;
            // These are drawn further down and are named here only to keep them from the error
            // below.
            case "weep" or "wink" or "doze": break;
            default: throw rule.Wrong($"No face can \"{move}\"");
        }
        painter.Fill(Shapes.Circle(c, r), Color.Lerp(color, Color.Black, 0.55f));
        // The disc is 1.6 smaller than the dark one beneath, which stays visible as a rim. Shading
        // is nothing at middle height and grows to almost 0.3 of white at the top and of black at
        // the bottom.
        painter.Fill(Shapes.Circle(c, r - 1.6f), p => Color.Lerp(color, p.Y > c.Y ? Color.White : Color.Black, Math.Abs(p.Y - c.Y) / r * 0.3f));
        // The beat changes the size passed to Eye but not the place, so eyes grow where they are.
        // A wink shuts the right one in steps 2 and 3.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            painter.Fill(Eye(move == "wink" && side > 0 && step > 1 ? "shut" : eyes, c + new Vector2(side * 0.38f, 0.2f) * r, r * beat, rule), eyes == "heart" ? Red : Ink);
        painter.Fill(Mouth(mouth, c - new Vector2(0, 0.34f * r), r, rule), Ink);
        if (move == "weep") painter.Fill(Shapes.Symbol("drop", c + new Vector2(0.5f, -0.1f - step * 0.17f) * r, r * 0.24f)!, Water);
        if (move == "doze") painter.Text("z", c + new Vector2(0.55f + step * 0.07f, 0.55f + step * 0.09f) * r, 5 + step * 1.6f, Color.White, Ink);
    }

    static Func<Vector2, float> Eye(string kind, Vector2 at, float r, ArtRule rule) => kind switch
    {
        "dot" => Shapes.Circle(at, r * 0.13f),
        "wide" => Shapes.Cut(Shapes.Circle(at, r * 0.22f), Shapes.Circle(at + new Vector2(0.04f, 0.06f) * r, r * 0.1f)),
        "arc" => Bow(at - new Vector2(0, 0.08f * r), r * 0.2f, r * 0.11f, 1),
        "shut" => Shapes.Line(at - new Vector2(0.17f * r, 0), at + new Vector2(0.17f * r, 0), r * 0.11f),
        "heart" => Shapes.Symbol("heart", at, r * 0.28f)!,
        _ => throw rule.Wrong($"There are no eyes \"{kind}\""),
    };

    /// <summary>
    /// A smile is the bottom of a ring whose middle is raised, a frown the top of a lowered one.
    /// Bow keeps the part more than 0.3 of its radius beyond the ring's middle.
    /// </summary>
    static Func<Vector2, float> Mouth(string kind, Vector2 at, float r, ArtRule rule) => kind switch
    {
        "smile" => Bow(at + new Vector2(0, 0.18f * r), r * 0.42f, r * 0.12f, -1),
        "frown" => Bow(at - new Vector2(0, 0.28f * r), r * 0.36f, r * 0.12f, 1),
        "laugh" => Half(at + new Vector2(0, 0.2f * r), r * 0.5f),
        "round" => Shapes.Circle(at, r * 0.2f),
        "flat" => Shapes.Line(at - new Vector2(0.2f * r, 0), at + new Vector2(0.2f * r, 0), r * 0.11f),
        _ => throw rule.Wrong($"There is no mouth \"{kind}\""),
    };

    /// <summary>The upper (1) or lower (-1) part of a ring.</summary>
    static Func<Vector2, float> Bow(Vector2 at, float radius, float thickness, int way) =>
        p => Math.Max(Math.Abs((p - at).Length() - radius) - thickness / 2, (at.Y - p.Y) * way + radius * 0.3f);

    /// <summary>
    /// The larger of two distances is the overlap of their shapes: here a disc and everything below
    /// its middle, so the flat side is on top.
    /// </summary>
    static Func<Vector2, float> Half(Vector2 at, float radius) => p => Math.Max((p - at).Length() - radius, p.Y - at.Y);
}
