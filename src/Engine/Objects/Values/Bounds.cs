/*
 * Keeps an axis-aligned box as centre and whole size, and tests, grows and transforms it. Min and
 * Max are computed from these two on each read; Encapsulate works on them and rebuilds the box
 * through FromMinMax. Contains and Intersects count a touching border as a hit, whereas Crosses
 * wants a stretch inside the box.
 */
namespace Engine;

/// <summary>A box along the axes, by centre and whole size.</summary>
public struct Bounds(Vector3 center, Vector3 size) : IEquatable<Bounds>
{
    public Vector3 Center = center, Size = size;

    public static Bounds FromMinMax(Vector3 min, Vector3 max) => new((min + max) / 2, max - min);

    public readonly Vector3 Extents => Size / 2;
    public readonly Vector3 Min => Center - Size / 2;
    public readonly Vector3 Max => Center + Size / 2;

    public readonly bool Contains(Vector3 p)
    {
        // Doubling the distance lets it be compared with the whole size: with size 2, a point 1
        // from the centre gives 2 <= 2 and is inside.
        var d = Vector3.Abs(p - Center) * 2;
        return d.X <= Size.X && d.Y <= Size.Y && d.Z <= Size.Z;
    }

    public readonly bool Intersects(Bounds o)
    {
        var d = Vector3.Abs(o.Center - Center) * 2;
        var s = Size + o.Size;
        return d.X <= s.X && d.Y <= s.Y && d.Z <= s.Z;
    }

    /// <summary>Whether the straight way from one point to another leads through the box.</summary>
    public readonly bool Crosses(Vector3 from, Vector3 to)
    {
        Vector3 way = to - from, min = Min, max = Max;
        float enter = 0, leave = 1;
        for (int i = 0; i < 3; i++)
        {
            // With almost no movement along this axis the division below would blow up; it is
            // enough that the start lies between the two sides.
            if (MathF.Abs(way[i]) < 1e-4f)
            {
                if (from[i] < min[i] || from[i] > max[i]) return false;
                continue;
            }
            float a = (min[i] - from[i]) / way[i], b = (max[i] - from[i]) / way[i];
            (enter, leave) = (MathF.Max(enter, MathF.Min(a, b)), MathF.Min(leave, MathF.Max(a, b)));
        }
        // Between -1 and 1, a way from -3 to 1 gives enter 0.5 and leave 1, a hit; one that ends
        // at -1 gives 1 and 1, a miss.
        return enter < leave;
    }

    /// <summary>
    /// A default box is a point at the origin, so growing it takes in the origin as well.
    /// </summary>
    public void Encapsulate(Vector3 p) => this = FromMinMax(Vector3.Min(Min, p), Vector3.Max(Max, p));
    public void Encapsulate(Bounds o) => this = FromMinMax(Vector3.Min(Min, o.Min), Vector3.Max(Max, o.Max));

    /// <summary>The box along the axes around this one after the matrix.</summary>
    public readonly Bounds Transformed(in Matrix4x4 m)
    {
        var e = Size / 2;
        // Absolute values add up the reach of the three turned half sides on each axis. A cube of
        // size 2 turned 45 degrees about y becomes about 2.83 wide in x and z.
        var size = new Vector3(
            Math.Abs(m.M11) * e.X + Math.Abs(m.M21) * e.Y + Math.Abs(m.M31) * e.Z,
            Math.Abs(m.M12) * e.X + Math.Abs(m.M22) * e.Y + Math.Abs(m.M32) * e.Z,
            Math.Abs(m.M13) * e.X + Math.Abs(m.M23) * e.Y + Math.Abs(m.M33) * e.Z);
        return new(Vector3.Transform(Center, m), size * 2);
    }

    public readonly bool Equals(Bounds o) => Center == o.Center && Size == o.Size;
    public override readonly bool Equals(object? o) => o is Bounds b && Equals(b);
    public override readonly int GetHashCode() => HashCode.Combine(Center, Size);
    public static bool operator ==(Bounds a, Bounds b) => a.Equals(b);
    public static bool operator !=(Bounds a, Bounds b) => !a.Equals(b);
    public override readonly string ToString() => $"centre {Center}, size {Size}";
}
