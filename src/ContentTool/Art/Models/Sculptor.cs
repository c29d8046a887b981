using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>The bones that move a vertex, with their shares.</summary>
readonly record struct Hold(int Bone, int Other = 0, float Share = 0, int Third = 0, float ThirdShare = 0)
{
    public static implicit operator Hold(int bone) => new(bone);

    public void Write(ref MeshVertex vertex)
    {
        byte other = (byte)(Math.Clamp(Share, 0, 1) * 255);
        byte third = (byte)(Math.Clamp(ThirdShare, 0, 1 - other / 255f) * 255);
        vertex.Bones = new((byte)Bone, (byte)Other, (byte)Third, 0);
        vertex.Weights = new((byte)(255 - other - third), other, third, 0);
    }
}

/// <summary>One cross-section of a tube. A second colour begins a new band: the edge between the two is sharp.</summary>
readonly record struct Ring(Vector3 Center, float Width, float Depth, Color Color, Hold Hold = default, Color? Next = null);

/// <summary>
/// A mesh under construction, from tubes, balls and plates. Colours lie in the vertices; what is drawn on the texture says so with its own places.
/// Parts are closed surfaces that are smooth in themselves.
/// </summary>
sealed class Sculptor
{
    /// <summary>Where textures of models are white.</summary>
    public static readonly Vector2 Plain = new(0.5f, 0.02f);

    readonly record struct Corner(Vector3 Place, Color Color, Vector2 Uv, Hold Hold);

    readonly List<Corner> corners = [];
    readonly List<Vector3> normals = [];

    /// <summary>Applied to every place that follows: a part is made at the origin and put where it belongs.</summary>
    public Matrix4x4 Place { get; set; } = Matrix4x4.Identity;
    /// <summary>The faces look inwards: a room or a sky.</summary>
    public bool Hollow { get; init; }
    /// <summary>Overrides the bones of parts that give none.</summary>
    public Func<Vector3, Hold>? Holds { get; set; }
    /// <summary>Changes the colours of parts by their place.</summary>
    public Func<Vector3, Color, Color>? Paints { get; set; }
    public int TriangleCount => corners.Count / 3;

    void Add(Vector3 place, Color color, Vector2 uv, Hold hold)
    {
        var at = Vector3.Transform(place, Place);
        corners.Add(new(at, Paints?.Invoke(at, color) ?? color, uv, Holds?.Invoke(at) ?? hold));
    }

    void Triangle(Corner a, Corner b, Corner c)
    {
        if ((a.Place - b.Place).LengthSquared() < 1e-9f || (b.Place - c.Place).LengthSquared() < 1e-9f || (a.Place - c.Place).LengthSquared() < 1e-9f) return;
        // A mirrored place turns the faces inside out.
        if (Place.GetDeterminant() < 0 != Hollow) (b, c) = (c, b);
        Add(a.Place, a.Color, a.Uv, a.Hold);
        Add(b.Place, b.Color, b.Uv, b.Hold);
        Add(c.Place, c.Color, c.Uv, c.Hold);
    }

    /// <summary>Normals of everything since the last part: smooth where faces meet at less than the angle.</summary>
    void EndPart(int from, float crease)
    {
        float limit = MathF.Cos(crease * MathF.PI / 180);
        var faces = new Vector3[(corners.Count - from) / 3];
        var meeting = new Dictionary<(int, int, int), List<int>>();
        for (int f = 0; f < faces.Length; f++)
        {
            int at = from + f * 3;
            faces[f] = Vector3.Cross(corners[at + 1].Place - corners[at].Place, corners[at + 2].Place - corners[at].Place);
            for (int c = 0; c < 3; c++)
            {
                var key = Key(corners[at + c].Place);
                if (!meeting.TryGetValue(key, out var list)) meeting[key] = list = [];
                list.Add(f);
            }
        }
        for (int f = 0; f < faces.Length; f++)
            for (int c = 0; c < 3; c++)
            {
                var own = Geo.Normalized(faces[f]);
                var sum = Vector3.Zero;
                foreach (int other in meeting[Key(corners[from + f * 3 + c].Place)])
                    if (Vector3.Dot(own, Geo.Normalized(faces[other])) >= limit) sum += faces[other];
                normals.Add(Geo.Normalized(sum));
            }

        static (int, int, int) Key(Vector3 p) => ((int)MathF.Round(p.X * 5000), (int)MathF.Round(p.Y * 5000), (int)MathF.Round(p.Z * 5000));
    }

    /// <summary>A tube through its rings. "right" and "front" span the rings; a greater "square" makes them boxier.</summary>
    /// <param name="open">The ends stay open: 1 the first, 2 the last.</param>
    /// <param name="keep">Leaves out faces by the middle of their place.</param>
    /// <param name="drawn">Which faces show a part of the texture, and which part.</param>
    /// <param name="lid">What the ends have for a colour, if not that of their rings.</param>
    public void Tube(ReadOnlySpan<Ring> rings, int sides = 8, Vector3? right = null, Vector3? front = null, float square = 2, int open = 0, float crease = 80,
        Func<Vector3, bool>? keep = null, (Func<Vector3, bool> Where, Func<Vector3, Vector2> Place)? drawn = null, float turn = 0.5f,
        Color? lid = null)
    {
        int start = corners.Count;
        Vector3 u = right ?? Vector3.UnitX, v = front ?? Vector3.UnitZ;
        var along = rings[^1].Center - rings[0].Center;
        bool mirrored = Vector3.Dot(Vector3.Cross(along, v), u) < 0;
        for (int r = 0; r + 1 < rings.Length; r++)
            for (int s = 0; s < sides; s++)
            {
                Corner a = At(rings[r], s, true), b = At(rings[r + 1], s, false), c = At(rings[r + 1], s + 1, false), d = At(rings[r], s + 1, true);
                Face(a, b, c, d);
            }
        if ((open & 1) == 0) Lid(rings[0], true);
        if ((open & 2) == 0) Lid(rings[^1], false);
        EndPart(start, crease);

        Corner At(in Ring ring, int side, bool above)
        {
            float angle = (side % sides + turn) * MathF.Tau / sides;
            var (x, z) = (MathF.Cos(angle), MathF.Sin(angle));
            if (square != 2)
            {
                float grow = 1 / MathF.Pow(MathF.Pow(MathF.Abs(x), square) + MathF.Pow(MathF.Abs(z), square), 1 / square);
                (x, z) = (x * grow, z * grow);
            }
            return new(ring.Center + u * (x * ring.Width) + v * (z * ring.Depth), above && ring.Next is { } next ? next : ring.Color, Plain, ring.Hold);
        }

        void Face(Corner a, Corner b, Corner c, Corner d)
        {
            var middle = (a.Place + b.Place + c.Place + d.Place) / 4;
            if (keep != null && !keep(middle)) return;
            if (drawn is { } texture && texture.Where(middle))
            {
                a = a with { Uv = texture.Place(a.Place), Color = Color.White };
                b = b with { Uv = texture.Place(b.Place), Color = Color.White };
                c = c with { Uv = texture.Place(c.Place), Color = Color.White };
                d = d with { Uv = texture.Place(d.Place), Color = Color.White };
            }
            if (mirrored)
            {
                Triangle(a, c, b);
                Triangle(a, d, c);
            }
            else
            {
                Triangle(a, b, c);
                Triangle(a, c, d);
            }
        }

        void Lid(in Ring ring, bool first)
        {
            if (ring.Width < 1e-4f && ring.Depth < 1e-4f) return;
            var plain = lid is { } color ? ring with { Color = color, Next = null } : ring;
            var middle = new Corner(ring.Center, first && plain.Next is { } next ? next : plain.Color, Plain, ring.Hold);
            for (int s = 0; s < sides; s++)
            {
                Corner a = At(plain, s, first), b = At(plain, s + 1, first);
                if (keep != null && !keep((a.Place + b.Place + middle.Place) / 3)) continue;
                if (first == mirrored) Triangle(middle, b, a);
                else Triangle(middle, a, b);
            }
        }
    }

    /// <summary>An ellipsoid, from below to above in two colours.</summary>
    public void Ball(Vector3 center, Vector3 radius, Color low, Color high, Hold hold = default, int sides = 8, int rows = 5,
        Func<Vector3, bool>? keep = null, float square = 2)
    {
        var rings = new Ring[rows + 1];
        for (int i = 0; i <= rows; i++)
        {
            float angle = (i / (float)rows - 0.5f) * MathF.PI;
            float wide = i == 0 || i == rows ? 0 : MathF.Cos(angle);
            rings[i] = new(center + new Vector3(0, MathF.Sin(angle) * radius.Y, 0), wide * radius.X, wide * radius.Z, Color.Lerp(low, high, i / (float)rows), hold);
        }
        Tube(rings, sides, square: square, open: 3, keep: keep);
    }

    public void Ball(Vector3 center, float radius, Color color, Hold hold = default, int sides = 7, int rows = 4) =>
        Ball(center, new(radius), Tint.Shade(color, -0.12f), Tint.Shade(color, 0.06f), hold, sides, rows);

    /// <summary>A strand that narrows to a point: hair, horns, feathers, thorns. It bends through the middle place.</summary>
    /// <param name="flat">The direction in which it is as thin as its depth.</param>
    public void Lock(Vector3 from, Vector3 middle, Vector3 to, float width, float depth, Color root, Color tip,
        Hold hold = default, Hold? tipHold = null, int sides = 4, int steps = 2, Vector3? flat = null)
    {
        var along = Geo.Normalized(to - from);
        var side = Geo.Normalized(Vector3.Cross(along, flat ?? (MathF.Abs(along.Y) > 0.9f ? Vector3.UnitZ : Vector3.UnitY)));
        var up = Vector3.Cross(side, along);
        var rings = new Ring[steps + 2];
        for (int i = 0; i <= steps + 1; i++)
        {
            float t = i / (steps + 1f);
            var place = Vector3.Lerp(Vector3.Lerp(from, middle, t), Vector3.Lerp(middle, to, t), t);
            float thick = i == steps + 1 ? 0 : MathF.Sqrt(1 - t * t * 0.9f);
            var held = tipHold is { } end ? new Hold(hold.Bone, end.Bone, t) : hold;
            rings[i] = new(place, width * thick, depth * thick, Color.Lerp(root, tip, t), held);
        }
        Tube(rings, sides, side, up, open: 2, crease: 95, turn: 0);
    }

    /// <summary>A straight bar with square or round cross-section between two places.</summary>
    public void Bar(Vector3 from, Vector3 to, float width, float depth, Color color, Hold hold = default, int sides = 4, float end = 1, Color? tip = null)
    {
        var along = Geo.Normalized(to - from);
        var side = Geo.Normalized(Vector3.Cross(along, MathF.Abs(along.Y) > 0.9f ? Vector3.UnitZ : Vector3.UnitY));
        var up = Vector3.Cross(side, along);
        float corner = sides == 4 ? 1.414f : 1;
        Tube(
        [
            new(from, width * corner, depth * corner, color, hold),
            new(to, width * corner * end, depth * corner * end, tip ?? color, hold),
        ], sides, side, up, crease: sides == 4 ? 30 : 60);
    }

    public void Box(Vector3 center, Vector3 size, Color color, Hold hold = default) =>
        Tube([new(center - new Vector3(0, size.Y / 2, 0), size.X * 0.7071f, size.Z * 0.7071f, Tint.Shade(color, -0.1f), hold),
            new(center + new Vector3(0, size.Y / 2, 0), size.X * 0.7071f, size.Z * 0.7071f, color, hold)], 4, crease: 30);

    /// <summary>A flat shape with both sides, from its corners in order.</summary>
    public void Plate(ReadOnlySpan<Vector3> outline, Color color, Hold hold = default, Color? middle = null, float bulge = 0)
    {
        var center = Vector3.Zero;
        foreach (var p in outline) center += p / outline.Length;
        var normal = Vector3.Zero;
        for (int i = 0; i < outline.Length; i++) normal += Vector3.Cross(outline[i] - center, outline[(i + 1) % outline.Length] - center);
        normal = Geo.Normalized(normal);
        for (int face = 0; face < 2; face++)
        {
            int start = corners.Count;
            var heart = new Corner(center + normal * (face == 0 ? bulge : -bulge), middle ?? color, Plain, hold);
            for (int i = 0; i < outline.Length; i++)
            {
                Corner a = new(outline[i], color, Plain, hold), b = new(outline[(i + 1) % outline.Length], color, Plain, hold);
                if (face == 0) Triangle(heart, a, b);
                else Triangle(heart, b, a);
            }
            EndPart(start, 50);
        }
    }

    /// <summary>A sheet through two or more rails, seen from both sides: capes, wings, banners.</summary>
    public void Sheet(ReadOnlySpan<Vector3[]> rails, Func<int, int, Color> color, Func<int, int, Hold> hold)
    {
        for (int face = 0; face < 2; face++)
        {
            int start = corners.Count;
            for (int r = 0; r + 1 < rails.Length; r++)
                for (int i = 0; i + 1 < rails[r].Length; i++)
                {
                    Corner a = At(rails, r, i), b = At(rails, r + 1, i), c = At(rails, r + 1, i + 1), d = At(rails, r, i + 1);
                    if (face == 0)
                    {
                        Triangle(a, b, c);
                        Triangle(a, c, d);
                    }
                    else
                    {
                        Triangle(a, c, b);
                        Triangle(a, d, c);
                    }
                }
            EndPart(start, 80);
        }

        Corner At(ReadOnlySpan<Vector3[]> lines, int r, int i) => new(lines[r][i], color(r, i), Plain, hold(r, i));
    }

    /// <summary>The finished mesh; equal corners are joined.</summary>
    public Mesh ToMesh(string name, Skeleton? skeleton = null)
    {
        var vertices = new List<MeshVertex>();
        var known = new Dictionary<(Vector3, Vector3, Vector2, uint, Hold), int>();
        int[] indices = new int[corners.Count];
        for (int i = 0; i < corners.Count; i++)
        {
            var corner = corners[i];
            var normal = new Vector3(MathF.Round(normals[i].X, 3), MathF.Round(normals[i].Y, 3), MathF.Round(normals[i].Z, 3));
            var key = (corner.Place, normal, corner.Uv, corner.Color.ToRgba(), corner.Hold);
            if (!known.TryGetValue(key, out int at))
            {
                known[key] = at = vertices.Count;
                var vertex = new MeshVertex(corner.Place, normals[i], corner.Uv) { Color = corner.Color };
                if (skeleton != null) corner.Hold.Write(ref vertex);
                vertices.Add(vertex);
            }
            indices[i] = at;
        }
        var mesh = new Mesh([.. vertices], indices) { Name = name };
        if (skeleton == null) return mesh;
        mesh.BoneNames = skeleton.Bones;
        mesh.BindPoses = [.. skeleton.RestPose().Select(m => Matrix4x4.Invert(m, out var inverse) ? inverse : Matrix4x4.Identity)];
        return mesh;
    }
}
