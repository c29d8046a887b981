/*
 * Makes the one mesh and the set of pictures that the grass of the maps shares, and hands them to
 * the build as assets. Build is the entry: it writes the cards once and then one PNG for each row
 * of Looks, which is the single table that decides what kinds of grass there are. MapBuilder takes
 * the paths and names from here when it writes a map's grass, so a row added to Looks reaches both
 * sides.
 */
using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>One tuft of a map's grass.</summary>
readonly record struct Tuft(Vector3 At, float Yaw, float Scale, Color Color, string Looks);

/// <summary>
/// What all tufts are made of: cards that lean against each other, and pictures of blades for them. The blades are grey and take the colour of the
/// ground where they grow; flowers have their own.
/// </summary>
static class GrassArt
{
    const string Folder = "Assets/Resources/ProjectArt/Scene/grass/";
    const int Width = 128, Height = 64;
    const float CardWidth = 1.15f, CardHeight = 0.52f;

    /// <summary>
    /// Tall is a share of the picture's height. Without Petals a look is plain grass; with them it
    /// also gets four flower heads and is listed in Flowers.
    /// </summary>
    static readonly (string Name, float Tall, int Blades, Color? Petals)[] Looks =
    [
        ("lawn", 0.6f, 13, null), ("tall", 0.98f, 12, null),
        ("yellow", 0.62f, 9, Color.FromHex("F6D84C")), ("white", 0.66f, 9, Color.FromHex("F8F4EC")),
        ("rose", 0.6f, 9, Color.FromHex("EC7E98")), ("violet", 0.68f, 9, Color.FromHex("A98AE0")),
    ];

    public static readonly string[] Flowers = [.. Looks.Where(l => l.Petals != null).Select(l => l.Name)];
    public static IEnumerable<string> Names => Looks.Select(l => l.Name);
    public static string Picture(string name) => $"{Folder}{name}.png";
    public const string Mesh = Folder + "tuft.mesh";

    public static void Build(BuildContext build)
    {
        build.Write(Mesh, MeshFile.Write(Cards()));
        // The length of the name seeds the dice, so a new name of another length draws a different
        // picture.
        foreach (var (name, tall, blades, petals) in Looks) build.Write(Picture(name), Paint(name.Length, tall, blades, petals));
    }

    static Mesh Cards()
    {
        var vertices = new List<MeshVertex>();
        var indices = new List<int>();
        for (int card = 0; card < 3; card++)
        {
            // The three cards stand a third of a turn apart, so a tuft shows some width from any
            // direction.
            var (sin, cos) = MathF.SinCos(card * MathF.Tau / 3);
            Vector3 along = new(cos, 0, sin), out_ = new(-sin, 0, cos);
            int first = vertices.Count;
            for (int corner = 0; corner < 4; corner++)
            {
                // Corners run left foot, right foot, right top, left top; the two triangles below
                // rely on this order.
                bool right = corner is 1 or 2, top = corner > 1;
                // The foot lies a little below the ground, which is never quite level.
                var at = along * (right ? CardWidth / 2 : -CardWidth / 2) + out_ * (top ? 0.24f : 0.1f) + new Vector3(0, top ? CardHeight : -0.05f, 0);
                // The normal points straight up instead of out of the card, so light falls on a
                // blade as on level ground.
                vertices.Add(new(at, Vector3.UnitY, new(right ? 1 : 0, top ? 1 : 0)));
            }
            indices.AddRange([first, first + 3, first + 2, first, first + 2, first + 1]);
        }
        return new([.. vertices], [.. indices]) { Name = "tuft" };
    }

    static byte[] Paint(int seed, float tall, int blades, Color? petals)
    {
        var painter = new Painter(Width, Height);
        // Everything random comes from this one sequence: a Between call added or moved changes
        // what is drawn after it.
        var dice = new Dice(seed, 5);
        // What lies around the blades shows in their soft edges.
        painter.Each(_ => Grey(0.8f).WithAlpha(0));
        for (int i = 0; i < blades; i++)
        {
            // From behind to the front they get shorter and lighter.
            float front = i / (blades - 1f), foot = dice.Between(14, Width - 14), lean = dice.Between(-13, 13);
            float high = Height * tall * dice.Between(0.6f, 1) * (1 - front * 0.25f), wide = dice.Between(4, 6);
            painter.Fill(
                p =>
                {
                    // A negative result lies inside the blade. Its half width shrinks from wide at
                    // the foot to 0 at the tip, and t squared bends the upper part more than the
                    // lower.
                    float t = Math.Clamp(p.Y / high, 0, 1);
                    float side = MathF.Abs(p.X - foot - lean * t * t) - wide * MathF.Sqrt(1 - t);
                    return MathF.Max(side * 0.85f, p.Y - high);
                },
                p => Grey(0.62f + 0.1f * front + 0.28f * Math.Clamp(p.Y / high, 0, 1)));
        }
        if (petals is { } color)
            for (int i = 0; i < 4; i++)
            {
                // Heads stay inside the picture: the tallest, violet, is at most 64 × 0.68 × 1.2 =
                // 52.2 high, and petals reach 4.2 + 3.8 = 8 further.
                var at = new Vector2(20 + i * 29 + dice.Between(-7, 7), Height * tall * dice.Between(0.75f, 1.2f));
                painter.Fill(Shapes.Line(at, at with { Y = 0 }, 2), Grey(0.75f));
                for (int k = 0; k < 5; k++)
                {
                    var (sin, cos) = MathF.SinCos(k * MathF.Tau / 5 + i);
                    painter.Fill(Shapes.Circle(at + new Vector2(cos, sin) * 4.2f, 3.8f), Solid.Shade(color, k * 0.04f - 0.1f));
                }
                painter.Fill(Shapes.Circle(at, 2.6f), Color.FromHex("E0A030"));
            }
        return painter.ToPng();

        static Color Grey(float light) => new(light, light, light);
    }
}
