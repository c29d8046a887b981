using System.Numerics;
using System.Runtime.Intrinsics;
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
        var walls = new Walls(triangles);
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
    Color Light(Corner corner, Walls walls)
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
            var met = walls.Meet(from, way);
            if (met == Side.None) open += way.Y > 0 ? 1 : FromGround;
            else if (met == Side.Inner) inside++;
        }
        if (inside > Rays / 3) return default;
        float facing = Vector3.Dot(corner.Normal, toSun);
        const int edges = 4;
        for (int i = 0; i < edges && facing > 0; i++)
            if (walls.Meet(from, toSun + new Vector3(i % 2 - 0.5f, 0, i / 2 - 0.5f) * 0.09f) == Side.None) bright += facing / edges;
        float share = Everywhere + (1 - Everywhere) * open / Rays;
        return new((sky.R * share + sunlight.R * bright) / 2, (sky.G * share + sunlight.G * bright) / 2, (sky.B * share + sunlight.B * bright) / 2);
    }

    enum Side { None, Outer, Inner }

    /// <summary>The triangles of a thing, eight side by side: this is what takes longest on a map. A width of its own makes the same picture on every machine.</summary>
    sealed class Walls
    {
        readonly record struct Points(Vector256<float> X, Vector256<float> Y, Vector256<float> Z)
        {
            public static Points Of(Vector3 one) => new(Vector256.Create(one.X), Vector256.Create(one.Y), Vector256.Create(one.Z));
            public static Points operator -(Points a, Points b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);
            public static Points Cross(Points a, Points b) => new(a.Y * b.Z - a.Z * b.Y, a.Z * b.X - a.X * b.Z, a.X * b.Y - a.Y * b.X);
            public static Vector256<float> Dot(Points a, Points b) => a.X * b.X + a.Y * b.Y + a.Z * b.Z;
        }

        readonly (Points A, Points Ab, Points Ac)[] blocks;

        public Walls(List<(MeshVertex A, MeshVertex B, MeshVertex C)> triangles)
        {
            int side = Vector256<float>.Count;
            blocks = new (Points, Points, Points)[(triangles.Count + side - 1) / side];
            for (int i = 0; i < blocks.Length; i++)
            {
                // What fills up the last block has no size, so nothing meets it.
                var eight = triangles.Skip(i * side).Take(side).Concat(Enumerable.Repeat(default((MeshVertex A, MeshVertex B, MeshVertex C)), side)).Take(side).ToArray();
                blocks[i] = (Gather(t => t.A.Position), Gather(t => t.B.Position - t.A.Position), Gather(t => t.C.Position - t.A.Position));

                Points Gather(Func<(MeshVertex A, MeshVertex B, MeshVertex C), Vector3> part)
                {
                    Vector3[] all = [.. eight.Select(part)];
                    return new(Vector256.Create([.. all.Select(p => p.X)]), Vector256.Create([.. all.Select(p => p.Y)]), Vector256.Create([.. all.Select(p => p.Z)]));
                }
            }
        }

        /// <summary>Which side of the nearest triangle lies on the way.</summary>
        public Side Meet(Vector3 start, Vector3 direction)
        {
            Points from = Points.Of(start), way = Points.Of(direction);
            Vector256<float> zero = default, one = Vector256.Create(1f), nearest = Vector256.Create(float.MaxValue), facing = default;
            foreach (var (a, ab, ac) in blocks)
            {
                var p = Points.Cross(way, ac);
                var size = Points.Dot(ab, p);
                var t = from - a;
                var q = Points.Cross(t, ab);
                Vector256<float> u = Points.Dot(t, p) / size, v = Points.Dot(way, q) / size, far = Points.Dot(ac, q) / size;
                var met = Vector256.GreaterThanOrEqual(Vector256.Abs(size), Vector256.Create(1e-7f)) & Vector256.GreaterThanOrEqual(u, zero) & Vector256.GreaterThanOrEqual(v, zero)
                    & Vector256.LessThanOrEqual(u + v, one) & Vector256.GreaterThan(far, Vector256.Create(0.005f)) & Vector256.LessThan(far, nearest);
                nearest = Vector256.ConditionalSelect(met, far, nearest);
                facing = Vector256.ConditionalSelect(met, size, facing);
            }
            int first = 0;
            for (int i = 1; i < Vector256<float>.Count; i++)
                if (nearest[i] < nearest[first]) first = i;
            // One looks at the outer side against its normal, which is ab × ac.
            return facing[first] > 0 ? Side.Outer : facing[first] < 0 ? Side.Inner : Side.None;
        }
    }
}
