using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

namespace ContentTool;

/// <summary>One ring of a turned shape.</summary>
readonly record struct Turn(float Height, float Radius, Color Color);

/// <summary>Gathers painted triangles. Everything goes through <see cref="Place"/> first; faces are given clockwise as seen from outside.</summary>
sealed class Solid
{
    readonly List<MeshVertex> vertices = [];
    readonly List<int> indices = [];
    /// <summary>Where the corners begin that were made at one place.</summary>
    readonly List<int> starts = [];
    readonly HashSet<int> crowned = [];

    public Matrix4x4 Place
    {
        get;
        set
        {
            field = value;
            starts.Add(vertices.Count);
        }
    } = Matrix4x4.Identity;
    /// <summary>Where the wall faces on which the next triangles hang (x and z); they show from its side only. Zero for what stands free.</summary>
    public Vector2 Wall { get; set; }
    public int Triangles => indices.Count / 3;

    public static Matrix4x4 At(Vector3 at, float yaw = 0, float scale = 1) =>
        Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationY(yaw * Geo.ToRadians) * Matrix4x4.CreateTranslation(at);

    public static Color Shade(Color color, float by) => Color.Lerp(color, by < 0 ? Color.Black : Color.White, Math.Abs(by)).WithAlpha(color.A);

    /// <summary>Hands all triangles over to another one.</summary>
    public void MoveTo(Solid other)
    {
        int first = other.vertices.Count;
        other.vertices.AddRange(vertices);
        foreach (int i in indices) other.indices.Add(first + i);
        vertices.Clear();
        indices.Clear();
        starts.Clear();
        crowned.Clear();
    }

    /// <summary>What is made at this place has a crown, below which others stand.</summary>
    public void HasCrown() => crowned.Add(starts.Count - 1);

    /// <summary>
    /// What may hide a person is told in its corners where it stands, up to where it reaches, how wide it is and, by an odd number, whether it has a flat roof or the camera looks into its crown, so that it can fade as a whole.
    /// </summary>
    public void MarkTallThings(MapGround ground, bool flatRoof = false)
    {
        const float tall = 1.5f, crown = 5, legs = 1.25f, mostWide = 15, trees = 60;
        for (int i = 0; i < starts.Count; i++)
        {
            int from = starts[i], to = i + 1 < starts.Count ? starts[i + 1] : vertices.Count;
            if (from == to) continue;
            var corners = CollectionsMarshal.AsSpan(vertices)[from..to];
            Vector3 min = corners[0].Position, max = min;
            foreach (ref var corner in corners) (min, max) = (Vector3.Min(min, corner.Position), Vector3.Max(max, corner.Position));
            var middle = (min + max) / 2;
            float top = max.Y, floor = ground.HeightAt(middle.X, middle.Z), high = top - floor;
            if (high < tall) continue;
            bool hasCrown = crowned.Contains(i);
            // A basin around something tall hides nobody, the lowest branches do.
            (min, max) = (max, min);
            foreach (ref var corner in corners)
                if (hasCrown || corner.Position.Y > floor + legs) (min, max) = (Vector3.Min(min, corner.Position), Vector3.Max(max, corner.Position));
            middle = (min + max) / 2;
            float wide = Math.Max(max.X - min.X, max.Z - min.Z) / 2;
            if (wide > mostWide) continue;
            int width = Math.Clamp((int)(wide / 16 * 255), 2, 250) & ~1 | ((hasCrown ? high > crown : flatRoof) ? 1 : 0);
            foreach (ref var corner in corners)
            {
                // A place in quarters leaves room for the height.
                corner.Uv0 = new(MathF.Round(middle.X * 4) / 4 + (hasCrown ? trees + top / 16 : top) / 256, middle.Z);
                corner.Color.A = (byte)width;
            }
        }
    }

    /// <summary>The triangles of each square of the map, so that what is out of sight can be left out.</summary>
    public SortedDictionary<(int X, int Y), Solid> ByPlace(float size)
    {
        var squares = new SortedDictionary<(int, int), Solid>();
        Each((a, b, c) =>
        {
            var middle = (a.Position + b.Position + c.Position) / (3 * size);
            var square = ((int)MathF.Floor(middle.X), (int)MathF.Floor(middle.Z));
            if (!squares.TryGetValue(square, out var part)) squares[square] = part = new();
            part.Triangle(a, b, c);
        });
        return squares;
    }

    /// <summary>Parts the triangles whose sides are all shorter than the given length from the others.</summary>
    public (Solid Large, Solid Small) BySize(float length)
    {
        Solid large = new(), small = new();
        Dictionary<int, int> inLarge = [], inSmall = [];
        for (int i = 0; i < indices.Count; i += 3)
        {
            Vector3 a = vertices[indices[i]].Position, b = vertices[indices[i + 1]].Position, c = vertices[indices[i + 2]].Position;
            bool isSmall = Vector3.Distance(a, b) < length && Vector3.Distance(b, c) < length && Vector3.Distance(c, a) < length;
            var (to, moved) = isSmall ? (small, inSmall) : (large, inLarge);
            for (int k = i; k < i + 3; k++)
            {
                if (!moved.TryGetValue(indices[k], out int at))
                {
                    moved[indices[k]] = at = to.vertices.Count;
                    to.vertices.Add(vertices[indices[k]]);
                }
                to.indices.Add(at);
            }
        }
        return (large, small);
    }

    int Point(Vector3 at, Vector3 normal, Color color, Vector2 uv = default)
    {
        vertices.Add(new MeshVertex(Vector3.Transform(at, Place), Geo.Normalized(Vector3.TransformNormal(normal, Place)), uv) { Uv1 = Wall, Color = color });
        return vertices.Count - 1;
    }

    /// <summary>A flat face whose colour may change from its lowest corner to its highest.</summary>
    public void Fade(Color low, Color high, params ReadOnlySpan<Vector3> corners)
    {
        var normal = Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]);
        float min = corners[0].Y, max = min;
        foreach (var c in corners) (min, max) = (Math.Min(min, c.Y), Math.Max(max, c.Y));
        int first = vertices.Count;
        foreach (var c in corners) Point(c, normal, max - min < 0.01f ? high : Color.Lerp(low, high, (c.Y - min) / (max - min)));
        for (int i = 2; i < corners.Length; i++) indices.AddRange([first, first + i - 1, first + i]);
    }

    public void Face(Color color, params ReadOnlySpan<Vector3> corners) => Fade(color, color, corners);

    /// <summary>Exactly as it is given.</summary>
    public void Triangle(MeshVertex a, MeshVertex b, MeshVertex c)
    {
        indices.AddRange([vertices.Count, vertices.Count + 1, vertices.Count + 2]);
        vertices.AddRange([a, b, c]);
    }

    /// <summary>A thin triangle that takes the light of level ground.</summary>
    public void Leaf(Vector3 a, Vector3 tip, Vector3 b, Color low, Color high) =>
        indices.AddRange([Point(a, Vector3.UnitY, low), Point(tip, Vector3.UnitY, high), Point(b, Vector3.UnitY, low)]);

    /// <summary>A level square with a value for each corner in the colour: south-west, south-east, north-west, north-east.</summary>
    public void Sheet(Vector3 at, float size, float a, float b, float c, float d)
    {
        int first = vertices.Count;
        Point(at, Vector3.UnitY, new(a, a, a));
        Point(at + new Vector3(size, 0, 0), Vector3.UnitY, new(b, b, b));
        Point(at + new Vector3(0, 0, size), Vector3.UnitY, new(c, c, c));
        Point(at + new Vector3(size, 0, size), Vector3.UnitY, new(d, d, d));
        indices.AddRange([first, first + 2, first + 3, first, first + 3, first + 1]);
    }

    /// <summary>Stands on its foot point; darker towards the ground. The underside is left out.</summary>
    public void Box(Vector3 foot, Vector3 size, Color color, float shade = 0.2f, float narrow = 1, bool lid = true)
    {
        float x = size.X / 2, z = size.Z / 2, y = size.Y;
        Span<Vector3> p =
        [
            foot + new Vector3(-x, 0, -z), foot + new Vector3(x, 0, -z), foot + new Vector3(x, 0, z), foot + new Vector3(-x, 0, z),
            foot + new Vector3(-x * narrow, y, -z * narrow), foot + new Vector3(x * narrow, y, -z * narrow),
            foot + new Vector3(x * narrow, y, z * narrow), foot + new Vector3(-x * narrow, y, z * narrow),
        ];
        var dark = Shade(color, -shade);
        Fade(dark, color, p[0], p[4], p[5], p[1]);
        Fade(dark, color, p[1], p[5], p[6], p[2]);
        Fade(dark, color, p[2], p[6], p[7], p[3]);
        Fade(dark, color, p[3], p[7], p[4], p[0]);
        if (lid && narrow > 0.01f) Face(Shade(color, 0.08f), p[4], p[7], p[6], p[5]);
    }

    /// <summary>A straight beam between two points.</summary>
    public void Beam(Vector3 from, Vector3 to, float width, float height, Color color)
    {
        var way = Geo.Normalized(to - from);
        var side = Geo.Normalized(Vector3.Cross(Math.Abs(way.Y) > 0.95f ? Vector3.UnitX : Vector3.UnitY, way)) * width / 2;
        var up = Geo.Normalized(Vector3.Cross(way, side)) * height / 2;
        Span<Vector3> ring = [-side - up, -side + up, side + up, side - up];
        for (int i = 0; i < 4; i++)
        {
            Vector3 a = ring[i], b = ring[(i + 1) % 4];
            Face(Shade(color, i == 3 ? -0.3f : 0), from + a, to + a, to + b, from + b);
        }
        Face(Shade(color, -0.1f), from + ring[0], from + ring[1], from + ring[2], from + ring[3]);
        Face(Shade(color, -0.1f), to + ring[3], to + ring[2], to + ring[1], to + ring[0]);
    }

    /// <summary>Turned around an upright axis from below to above; two rings of one height make an edge.</summary>
    public void Round(Vector3 foot, int sides, params ReadOnlySpan<Turn> rings) => Round(foot, sides, Vector2.One, 0, rings);

    /// <summary>With a squeeze of the two directions and some unevenness, for what has grown.</summary>
    public void Round(Vector3 foot, int sides, Vector2 squeeze, float rough, params ReadOnlySpan<Turn> rings)
    {
        int first = vertices.Count;
        for (int r = 0; r < rings.Length; r++)
        {
            var ring = rings[r];
            // The slope between the neighbours gives the normal; an edge takes that of its own side.
            var below = rings[r > 0 ? r - 1 : r];
            var above = rings[r + 1 < rings.Length ? r + 1 : r];
            float rise = above.Height - below.Height, grow = above.Radius - below.Radius;
            for (int i = 0; i <= sides; i++)
            {
                float angle = i % sides * MathF.Tau / sides + r * 0.35f * MathF.Sign(rough);
                var way = new Vector3(MathF.Cos(angle) * squeeze.X, 0, MathF.Sin(angle) * squeeze.Y);
                float radius = ring.Radius * (1 + (Noise.At(i % sides + foot.X * 7, r * 3 + foot.Z * 5) - 0.5f) * rough);
                var normal = Math.Abs(rise) + Math.Abs(grow) < 1e-4f ? way : way * rise - new Vector3(0, grow, 0);
                if (ring.Radius < 0.01f) normal = new(0, r == 0 ? -1 : 1, 0);
                Point(foot + way * radius + new Vector3(0, ring.Height, 0), normal, ring.Color, new((float)i / sides, ring.Height));
            }
        }
        int row = sides + 1;
        for (int r = 0; r + 1 < rings.Length; r++)
        {
            if (rings[r].Height == rings[r + 1].Height && rings[r].Radius == rings[r + 1].Radius) continue;
            for (int i = 0; i < sides; i++)
            {
                int a = first + r * row + i, b = a + row;
                if (rings[r].Radius > 0.01f) indices.AddRange([a, b, a + 1]);
                if (rings[r + 1].Radius > 0.01f) indices.AddRange([a + 1, b, b + 1]);
            }
        }
    }

    public Mesh ToMesh(string name) => new([.. vertices], [.. indices]) { Name = name };

    /// <summary>Every triangle as it stands in the world.</summary>
    public void Each(Action<MeshVertex, MeshVertex, MeshVertex> triangle)
    {
        var all = CollectionsMarshal.AsSpan(vertices);
        for (int i = 0; i < indices.Count; i += 3) triangle(all[indices[i]], all[indices[i + 1]], all[indices[i + 2]]);
    }
}
