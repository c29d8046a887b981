using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>One tuft of a map's grass.</summary>
readonly record struct Tuft(Vector3 At, float Yaw, float Scale, Color Color, string Looks);

/// <summary>
/// What all tufts are made of: a mesh of blades with a few heads of flowers above them, and small pictures that say how each kind of tuft looks.
/// A picture has a column for each blade and head, its foot below and its tip above; the alpha tells how tall it is, and 0 leaves it away. Grey
/// takes the colour of the ground where the tuft grows, so that whole surfaces needn't be looked up point by point.
/// </summary>
static class GrassArt
{
    const string Folder = "Assets/Resources/ProjectArt/Scene/grass/";
    const int Blades = 12, Heads = 2, Columns = 16;

    static readonly (string Name, float Tall, Color? Petals)[] Looks =
    [
        ("lawn", 0.6f, null), ("tall", 1, null),
        ("yellow", 0.7f, Color.FromHex("FBD640")), ("white", 0.7f, Color.FromHex("FBF6EA")),
        ("rose", 0.65f, Color.FromHex("F07C98")), ("violet", 0.75f, Color.FromHex("AC8AE8")),
    ];

    public static readonly string[] Flowers = [.. Looks.Where(l => l.Petals != null).Select(l => l.Name)];
    public static IEnumerable<string> Names => Looks.Select(l => l.Name);
    public static string Picture(string name) => $"{Folder}{name}.png";
    public const string Mesh = Folder + "tuft.mesh";

    public static void Build(BuildContext build)
    {
        build.Write(Mesh, MeshFile.Write(Shape()));
        foreach (var (name, tall, petals) in Looks) build.Write(Picture(name), Paint(tall, petals));
    }

    static Mesh Shape()
    {
        var dice = new Dice(3, 8);
        var vertices = new List<MeshVertex>();
        var indices = new List<int>();
        for (int i = 0; i < Blades; i++)
        {
            float angle = i * 2.4f, far = 0.5f * MathF.Sqrt((i + 0.5f) / Blades), high = dice.Between(0.34f, 0.56f) * (1.15f - far * 0.6f), turn = dice.Between(0, MathF.PI);
            Vector3 way = new(MathF.Cos(angle), 0, MathF.Sin(angle)), side = new Vector3(MathF.Cos(turn), 0, MathF.Sin(turn)) * dice.Between(0.045f, 0.07f);
            var foot = way * far + new Vector3(0, -0.04f, 0);
            Add(i, (foot - side, 0), (foot + way * (0.1f + far * 0.3f) + new Vector3(0, high, 0), 1), (foot + side, 0));
        }
        for (int i = 0; i < Heads; i++)
        {
            // They look up and outwards.
            float angle = i * 2.6f + 0.5f;
            Vector3 way = new(MathF.Cos(angle), 0, MathF.Sin(angle)), at = way * 0.25f + new Vector3(0, 0.5f + i * 0.08f, 0);
            Vector3 east = new Vector3(-way.Z, 0, way.X) * 0.09f, north = new Vector3(0, 0.08f, 0) - way * 0.05f;
            Span<(Vector3, int)> head = [(at + way * 0.02f, 0), default, default, default, default, default, default];
            for (int k = 0; k < 6; k++) head[k + 1] = (at + east * MathF.Cos(k * MathF.Tau / 5) + north * MathF.Sin(k * MathF.Tau / 5), 1);
            Add(Blades + i, head);
        }
        return new([.. vertices], [.. indices]) { Name = "tuft" };

        void Add(int column, params ReadOnlySpan<(Vector3 At, int Row)> corners)
        {
            int first = vertices.Count;
            foreach (var (at, row) in corners) vertices.Add(new(at, Vector3.UnitY, new((column + 0.5f) / Columns, row * 0.5f + 0.25f)));
            for (int i = 2; i < corners.Length; i++) indices.AddRange([first, first + i - 1, first + i]);
        }
    }

    static byte[] Paint(float tall, Color? petals)
    {
        var picture = new Texture(Columns, 2);
        for (int i = 0; i < Blades; i++)
        {
            float light = Noise.At(i * 5, 2) * 0.14f;
            picture.SetPixel(i, 0, Grey(0.6f + light));
            picture.SetPixel(i, 1, Grey(0.9f + light));
        }
        for (int i = Blades; i < Blades + Heads && petals is { } color; i++)
        {
            picture.SetPixel(i, 0, Color.FromHex("F0A42E").WithAlpha(tall));
            picture.SetPixel(i, 1, color.WithAlpha(tall));
        }
        return picture.EncodePng();

        Color Grey(float light) => new(light, light, light, tall);
    }
}
