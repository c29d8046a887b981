using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>
/// Paints the light on things that stand still: what reaches them from the sun and the sky past their own roofs and posts. Every triangle gets a
/// patch of the one picture that all things of a map share.
/// </summary>
sealed class LightBaker(Vector3 sun, Color sunlight, Color sky)
{
    /// <summary>Points for each unit; a triangle whose sides are all below the smallest length has only one.</summary>
    const float Fine = 5, Smallest = 0.4f;
    const int Size = 512, Rays = 40;
    /// <summary>How much of the sky's light the ground gives back, and how much finds its way everywhere.</summary>
    const float FromGround = 0.7f, Everywhere = 0.4f;

    readonly record struct Corner(Vector3 At, Vector3 Normal);

    readonly Vector3 toSun = Geo.Normalized(sun);
    readonly Color32[] points = new Color32[Size * Size];
    int column, row, tallest;

    public byte[] Picture() => new Texture(Size, Size, points).EncodePng();

    /// <summary>The same thing with a place in the picture for each corner.</summary>
    public Solid Bake(Solid thing)
    {
        var triangles = new List<(MeshVertex A, MeshVertex B, MeshVertex C)>();
        thing.Each((a, b, c) => triangles.Add((a, b, c)));
        Vector3[] walls = [.. triangles.SelectMany(t => new[] { t.A.Position, t.B.Position, t.C.Position })];
        var lit = new Solid();
        var patches = new List<(int X, int Y, int Width, int Height, Func<float, float, Corner> At)>();
        foreach (var (a, b, c) in triangles)
        {
            Vector3 ab = b.Position - a.Position, ac = c.Position - a.Position;
            var along = Geo.Normalized(ab);
            var across = Geo.Normalized(ac - along * Vector3.Dot(ac, along));
            Vector2 pb = new(ab.Length(), 0), pc = new(Vector3.Dot(ac, along), Vector3.Dot(ac, across));
            bool tiny = MathF.Max(ab.Length(), MathF.Max(ac.Length(), (c.Position - b.Position).Length())) < Smallest || pc.Y < 1e-4f;
            float left = MathF.Min(0, pc.X);
            int width = tiny ? 1 : (int)MathF.Ceiling((MathF.Max(pb.X, pc.X) - left) * Fine) + 2, height = tiny ? 1 : (int)MathF.Ceiling(pc.Y * Fine) + 2;
            var (x, y) = Take(width, height);
            Vector2 Place(Vector2 p) => (new Vector2(x, y) + (tiny ? new(0.5f) : Vector2.One + (p - new Vector2(left, 0)) * Fine)) / Size;
            patches.Add((x, y, width, height, (u, v) =>
            {
                // Beside the triangle counts its nearest edge: further out may be the inside of something.
                float third = tiny ? 1 / 3f : Math.Clamp(v / pc.Y, 0, 1), second = tiny ? 1 / 3f : Math.Clamp((u + left - pc.X * third) / pb.X, 0, 1 - third);
                (second, third) = (second * 0.96f + 0.0133f, third * 0.96f + 0.0133f);
                return new(
                    a.Position + ab * second + ac * third,
                    Geo.Normalized(a.Normal * (1 - second - third) + b.Normal * second + c.Normal * third));
            }));
            lit.Triangle(a with { Uv1 = Place(default) }, b with { Uv1 = Place(pb) }, c with { Uv1 = Place(pc) });
        }
        Parallel.ForEach(patches, patch =>
        {
            for (int j = 0; j < patch.Height; j++)
                for (int i = 0; i < patch.Width; i++)
                    points[(patch.Y + j) * Size + patch.X + i] = Light(patch.At((i - 0.5f) / Fine, (j - 0.5f) / Fine), walls);
            Spread(patch.X, patch.Y, patch.Width, patch.Height);
        });
        return lit;
    }

    /// <summary>Points inside of something, such as where a post stands, take the light around them: it would show in dark rims.</summary>
    void Spread(int x, int y, int width, int height)
    {
        for (bool open = true; open;)
        {
            open = false;
            for (int i = 0; i < width * height; i++)
            {
                ref var point = ref points[(y + i / width) * Size + x + i % width];
                if (point.A > 0) continue;
                Vector3 sum = default;
                int found = 0;
                for (int near = 0; near < 9; near++)
                {
                    int column = i % width + near % 3 - 1, row = i / width + near / 3 - 1;
                    if (column < 0 || row < 0 || column >= width || row >= height || points[(y + row) * Size + x + column] is not { A: > 0 } other) continue;
                    sum += new Vector3(other.R, other.G, other.B);
                    found++;
                }
                if (found == 0) continue;
                sum /= found;
                point = new((byte)sum.X, (byte)sum.Y, (byte)sum.Z);
                open = true;
            }
        }
    }

    (int X, int Y) Take(int width, int height)
    {
        if (column + width > Size) (column, row, tallest) = (0, row + tallest, 0);
        if (row + height > Size) throw new ContentException("The things on a map need more than one picture for their light");
        var place = (column, row);
        (column, tallest) = (column + width, Math.Max(tallest, height));
        return place;
    }

    /// <summary>Half of what falls on the place: a light map counts twice.</summary>
    Color Light(Corner corner, Vector3[] walls)
    {
        var from = corner.At + corner.Normal * 0.02f;
        var side = Geo.Normalized(Vector3.Cross(corner.Normal, MathF.Abs(corner.Normal.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
        var other = Vector3.Cross(corner.Normal, side);
        float open = 0, bright = 0;
        int inside = 0;
        for (int i = 0; i < Rays; i++)
        {
            float far = MathF.Sqrt((i + 0.5f) / Rays);
            var (sin, cos) = MathF.SinCos(i * 2.39996f);
            var way = corner.Normal * MathF.Sqrt(1 - far * far) + (side * cos + other * sin) * far;
            var met = Meet(from, way, walls);
            if (met == Side.None) open += way.Y > 0 ? 1 : FromGround;
            else if (met == Side.Inner) inside++;
        }
        if (inside > Rays / 3) return default;
        float facing = Vector3.Dot(corner.Normal, toSun);
        const int edges = 4;
        for (int i = 0; i < edges && facing > 0; i++)
            if (Meet(from, toSun + new Vector3(i % 2 - 0.5f, 0, i / 2 - 0.5f) * 0.09f, walls) == Side.None) bright += facing / edges;
        float share = Everywhere + (1 - Everywhere) * open / Rays;
        return new((sky.R * share + sunlight.R * bright) / 2, (sky.G * share + sunlight.G * bright) / 2, (sky.B * share + sunlight.B * bright) / 2);
    }

    enum Side { None, Outer, Inner }

    /// <summary>Which side of the nearest triangle lies on the way.</summary>
    static Side Meet(Vector3 from, Vector3 way, Vector3[] walls)
    {
        float nearest = float.MaxValue;
        var met = Side.None;
        for (int i = 0; i < walls.Length; i += 3)
        {
            Vector3 ab = walls[i + 1] - walls[i], ac = walls[i + 2] - walls[i], p = Vector3.Cross(way, ac);
            float size = Vector3.Dot(ab, p);
            if (MathF.Abs(size) < 1e-7f) continue;
            var t = from - walls[i];
            float u = Vector3.Dot(t, p) / size;
            if (u is < 0 or > 1) continue;
            var q = Vector3.Cross(t, ab);
            float v = Vector3.Dot(way, q) / size;
            if (v < 0 || u + v > 1) continue;
            float far = Vector3.Dot(ac, q) / size;
            // One looks at the outer side against its normal, which is ab × ac.
            if (far > 0.005f && far < nearest) (nearest, met) = (far, size > 0 ? Side.Outer : Side.Inner);
        }
        return met;
    }
}
