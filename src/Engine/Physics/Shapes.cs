/*
 * Answers rays, nearest points, sweeps, overlaps and pushes for boxes and meshes placed in the
 * world. A shape keeps world data computed from its transform, and Follow renews it through
 * Measure only when the transform, its move count or the source has changed. Each query therefore
 * has to pass through Follow, directly or by way of Bounds, before it reads that data. Boxes work
 * on a middle and three half sides in world space, while meshes search their tree in local space
 * and test the triangles found in world space.
 */
namespace Engine;

/// <summary>Something that rays hit. It follows its transform at the next question; moving it costs nothing until then.</summary>
public abstract class Shape : Component
{
    int knownAt = -1;
    Transform? knownOf;
    Bounds bounds;

    /// <summary>Notices touches and stops nobody.</summary>
    public bool Trigger { get; set; }

    /// <summary>The box along the axes around it in the world.</summary>
    public Bounds Bounds
    {
        get
        {
            Follow();
            return bounds;
        }
    }

    public override void OnEnabled() => Runtime.Current.Module<PhysicsModule>().Shapes.Add(this);
    public override void OnDisabled() => Runtime.Current.Module<PhysicsModule>().Shapes.Remove(this);

    /// <summary>
    /// Setters call this so that the next Follow measures again even though the transform stood
    /// still. It relies on Moves never being -1.
    /// </summary>
    protected private void Changed() => knownAt = -1;
    /// <summary>
    /// Lets a shape ask for a new measure when something other than its transform or its own
    /// setters has changed.
    /// </summary>
    protected private virtual bool Stale => false;

    protected private void Follow()
    {
        var t = Transform;
        var moves = t.Moves;
        if (moves == knownAt && ReferenceEquals(t, knownOf) && !Stale) return;
        (knownAt, knownOf) = (moves, t);
        bounds = Measure();
    }

    /// <summary>Computes what queries need from the transform, and the box around it.</summary>
    protected private abstract Bounds Measure();
    /// <summary>
    /// The distance counts in lengths of the direction, so it is a world distance only for a
    /// direction of length one.
    /// </summary>
    internal abstract bool Ray(Vector3 origin, Vector3 direction, float length, out float distance, out Vector3 normal);
    /// <summary>The nearest points of a line piece and the shape, when they are nearer than the limit.</summary>
    internal abstract bool Nearest(Vector3 a, Vector3 b, float limit, out Vector3 onLine, out Vector3 onShape);
    /// <summary>When the moving corners of a convex body meet the shape.</summary>
    internal abstract bool Sweep(ReadOnlySpan<Vector3> corners, Vector3 direction, float length, out float distance, out Vector3 normal);
    internal abstract bool Overlaps(ReadOnlySpan<Vector3> corners);

    /// <summary>How a capsule that stands in the shape has to move to leave it.</summary>
    internal virtual bool Push(Vector3 a, Vector3 b, float radius, out Vector3 way, out Vector3 at)
    {
        way = default;
        if (!Nearest(a, b, radius, out var onLine, out at)) return false;
        var apart = onLine - at;
        var distance = apart.Length();
        // A distance near zero gives no direction to leave by, so such a line gets no push here;
        // BoxShape and one-sided meshes handle that case themselves. Otherwise the push makes up
        // what is missing: radius 0.5 at distance 0.3 moves 0.2.
        if (distance >= radius || distance < 1e-6f) return false;
        way = apart / distance * (radius - distance);
        return true;
    }
}

public sealed class BoxShape : Shape
{
    Vector3 center, size = Vector3.One;
    /// <summary>
    /// The middle and the three half sides in world space, with rotation and scale included. They
    /// are valid only after Follow.
    /// </summary>
    Vector3 middle, x, y, z;

    public Vector3 Center
    {
        get => center;
        set
        {
            center = value;
            Changed();
        }
    }

    public Vector3 Size
    {
        get => size;
        set
        {
            size = value;
            Changed();
        }
    }

    protected private override Bounds Measure()
    {
        var m = Transform.LocalToWorld;
        middle = Vector3.Transform(center, m);
        x = Vector3.TransformNormal(new(size.X / 2, 0, 0), m);
        y = Vector3.TransformNormal(new(0, size.Y / 2, 0), m);
        z = Vector3.TransformNormal(new(0, 0, size.Z / 2), m);
        // Adding the absolute half sides gives the half extent along each axis. A unit cube turned
        // 45° about Y reaches 0.354 + 0.354 = 0.707 along X, so its bounds are 1.414 wide.
        return new(middle, (Vector3.Abs(x) + Vector3.Abs(y) + Vector3.Abs(z)) * 2);
    }

    internal override bool Ray(Vector3 origin, Vector3 direction, float length, out float distance, out Vector3 normal)
    {
        Follow();
        // The ray is inside the box between enter and leave, and each side narrows that span.
        // Starting leave at length turns away hits that lie too far.
        float enter = 0, leave = length;
        distance = 0;
        normal = default;
        var from = origin - middle;
        foreach (var side in (ReadOnlySpan<Vector3>)[x, y, z])
        {
            var square = side.LengthSquared();
            // A half side of almost no length cannot be divided by, so a box that is flat along
            // any side is not hit by rays.
            if (square < 1e-12f) return false;
            // Measured in half sides, the box reaches from -1 to 1. With a half side of 1, a ray
            // from -5 at speed 1 has place -5, so it enters at -1 + 5 = 4 and leaves at 1 + 5 = 6.
            float place = Vector3.Dot(from, side) / square, speed = Vector3.Dot(direction, side) / square;
            if (Math.Abs(speed) < 1e-9f)
            {
                // A ray parallel to these two faces never crosses them, so it either runs between
                // them all the way or misses.
                if (Math.Abs(place) > 1) return false;
                continue;
            }
            var first = (-MathF.Sign(speed) - place) / speed;
            var second = (MathF.Sign(speed) - place) / speed;
            if (first > enter)
            {
                enter = first;
                normal = side * -MathF.Sign(speed);
            }
            leave = Math.Min(leave, second);
            if (enter > leave) return false;
        }
        // No face was entered after the start, as when the ray begins inside the box. That counts
        // as no hit.
        if (normal == default) return false;
        distance = enter;
        normal = Geo.Normalized(normal);
        return true;
    }

    /// <summary>
    /// Returns p itself when it lies inside the box, otherwise the nearest point on the surface.
    /// Each side is clamped on its own, which relies on the sides being at right angles; a flat
    /// side adds nothing.
    /// </summary>
    Vector3 Clamped(Vector3 p)
    {
        var from = p - middle;
        var result = middle;
        foreach (var side in (ReadOnlySpan<Vector3>)[x, y, z])
        {
            var square = side.LengthSquared();
            if (square > 1e-12f) result += side * Math.Clamp(Vector3.Dot(from, side) / square, -1, 1);
        }
        return result;
    }

    internal override bool Nearest(Vector3 a, Vector3 b, float limit, out Vector3 onLine, out Vector3 onShape)
    {
        Follow();
        onLine = a;
        if (a != b)
        {
            // The distance from a box along a line falls, then grows.
            float low = 0, high = 1;
            // Each round keeps two thirds of the span, so 24 rounds leave about 0.00006 of the
            // line's length. Ties keep the part towards a, so a line through the box ends up near
            // the place where it enters.
            for (var i = 0; i < 24; i++)
            {
                float first = low + (high - low) / 3, second = high - (high - low) / 3;
                if (Gap(a + (b - a) * first) <= Gap(a + (b - a) * second)) high = second;
                else low = first;
            }
            onLine = a + (b - a) * ((low + high) / 2);
        }
        onShape = Clamped(onLine);
        return (onLine - onShape).LengthSquared() < limit * limit;
    }

    float Gap(Vector3 p) => (p - Clamped(p)).LengthSquared();

    internal override bool Push(Vector3 a, Vector3 b, float radius, out Vector3 way, out Vector3 at)
    {
        if (base.Push(a, b, radius, out way, out at)) return true;
        // The base fails both for a line out of reach and for one that runs into the box. Only the
        // second leaves practically no gap, and only it goes on.
        if (!Nearest(a, b, radius, out var inside, out at) || (inside - at).LengthSquared() > 1e-10f) return false;
        // The line runs through the box: out by the nearest side.
        var least = float.PositiveInfinity;
        foreach (var side in (ReadOnlySpan<Vector3>)[x, y, z])
        {
            var half = side.Length();
            if (half < 1e-6f) continue;
            var place = Vector3.Dot(inside - middle, side) / half;
            // The way out through the nearer of the two faces, plus the radius. With a half side
            // of 1, a place of 0.8 and a radius of 0.5 the depth is 0.7, which puts the point 0.5
            // outside.
            var depth = half - Math.Abs(place) + radius;
            if (depth >= least) continue;
            least = depth;
            way = side / half * (place < 0 ? -depth : depth);
        }
        // The base leaves way at zero when it fails, so it is still zero here if every side was
        // too flat to use.
        return way != default;
    }

    internal override bool Sweep(ReadOnlySpan<Vector3> corners, Vector3 direction, float length, out float distance, out Vector3 normal)
    {
        Follow();
        Span<Vector3> own = stackalloc Vector3[8];
        Boxes.Corners(middle, x, y, z, own);
        return Convex.Sweep(corners, own, direction, length, out distance, out normal);
    }

    internal override bool Overlaps(ReadOnlySpan<Vector3> corners)
    {
        Follow();
        Span<Vector3> own = stackalloc Vector3[8];
        Boxes.Corners(middle, x, y, z, own);
        return Convex.Overlap(corners, own);
    }

    internal void Corners(Span<Vector3> into)
    {
        Follow();
        Boxes.Corners(middle, x, y, z, into);
    }
}

/// <summary>The triangles of a mesh; both of their sides count.</summary>
public sealed class MeshShape : Shape
{
    Mesh? mesh;
    MeshTree? tree;
    Matrix4x4 toWorld, toLocal;

    /// <summary>The mesh of the renderer on the same object when none is given.</summary>
    public Mesh? Mesh
    {
        get => mesh;
        set
        {
            mesh = value;
            Changed();
        }
    }

    /// <summary>Rays from behind go through, as looks do, and whoever walks into a face from behind comes out in front.</summary>
    public bool OneSided { get; set; }

    Mesh? Used => mesh.OrNull() ?? GetComponent<MeshRenderer>()?.Mesh.OrNull();
    /// <summary>
    /// The renderer can get another mesh without this shape being told, so each Follow compares the
    /// tree with the mesh now in use.
    /// </summary>
    protected private override bool Stale => tree == null ? Used is not null : !tree.IsOf(Used);

    protected private override Bounds Measure()
    {
        tree = Used is { } used ? MeshTree.Of(used) : null;
        toWorld = Transform.LocalToWorld;
        toLocal = Transform.WorldToLocal;
        // Without a mesh the bounds shrink to a point at the object's position, and the queries
        // report nothing.
        return tree == null ? new(toWorld.Translation, default) : tree.Bounds.Transformed(toWorld);
    }

    internal override bool Ray(Vector3 origin, Vector3 direction, float length, out float distance, out Vector3 normal)
    {
        Follow();
        distance = length;
        normal = default;
        if (tree == null) return false;
        // The direction keeps its length through the matrix, so distances stay those of the world.
        var triangle = tree.Ray(Vector3.Transform(origin, toLocal), Vector3.TransformNormal(direction, toLocal), OneSided, ref distance);
        if (triangle < 0) return false;
        var (a, b, c) = World(triangle);
        normal = Geo.Normalized(Vector3.Cross(b - a, c - a));
        // A triangle without area has no normal of its own, so the hit faces straight back along
        // the ray. Other normals are turned to the side the ray came from.
        if (normal == default) normal = -direction;
        if (Vector3.Dot(normal, direction) > 0) normal = -normal;
        return true;
    }

    (Vector3 A, Vector3 B, Vector3 C) World(int triangle)
    {
        var (a, b, c) = tree!.Triangle(triangle);
        return (Vector3.Transform(a, toWorld), Vector3.Transform(b, toWorld), Vector3.Transform(c, toWorld));
    }

    /// <summary>
    /// Shared by all meshes queried on one thread, so a list from Near holds only until the next
    /// call to Near there. A loop over it must not start another mesh query. It is created on use
    /// because an initializer would run for one thread only.
    /// </summary>
    [ThreadStatic] static List<int>? near;

    List<int> Near(Bounds world)
    {
        var list = near ??= [];
        list.Clear();
        // The tree lives in local space. The box around the transformed box may take in extra
        // triangles, which the exact tests then drop.
        tree!.Find(world.Transformed(toLocal), list);
        return list;
    }

    internal override bool Nearest(Vector3 a, Vector3 b, float limit, out Vector3 onLine, out Vector3 onShape)
    {
        return Nearest(a, b, limit, out onLine, out onShape, out _);
    }

    bool Nearest(Vector3 a, Vector3 b, float limit, out Vector3 onLine, out Vector3 onShape, out Vector3 normal)
    {
        Follow();
        onLine = onShape = a;
        normal = default;
        if (tree == null) return false;
        // Starting at the squared limit means that only nearer triangles are taken, and that the
        // final comparison is true only if one was found.
        var best = limit * limit;
        var around = Bounds.FromMinMax(Vector3.Min(a, b) - new Vector3(limit), Vector3.Max(a, b) + new Vector3(limit));
        foreach (var i in Near(around))
        {
            var (p, q, r) = World(i);
            var square = Triangles.Nearest(a, b, p, q, r, out var line, out var face);
            if (square >= best) continue;
            (best, onLine, onShape) = (square, line, face);
            if (OneSided) normal = Geo.Normalized(Vector3.Cross(q - p, r - p));
        }
        return best < limit * limit;
    }

    internal override bool Push(Vector3 a, Vector3 b, float radius, out Vector3 way, out Vector3 at)
    {
        if (!OneSided) return base.Push(a, b, radius, out way, out at);
        way = default;
        if (!Nearest(a, b, radius, out var onLine, out at, out var normal)) return false;
        var apart = onLine - at;
        var distance = apart.Length();
        // Beside a face, where its edge is nearest, is not behind it.
        var behind = Vector3.Dot(apart, normal) <= -0.99f * distance;
        way = behind ? normal * (radius + distance) : apart / distance * (radius - distance);
        return true;
    }

    internal override bool Sweep(ReadOnlySpan<Vector3> corners, Vector3 direction, float length, out float distance, out Vector3 normal)
    {
        Follow();
        distance = length;
        normal = default;
        if (tree == null) return false;
        // One box around the start and the end of the movement gathers every triangle the corners
        // could meet on the way.
        var around = Boxes.Around(corners);
        var end = around;
        end.Center += direction * length;
        around.Encapsulate(end);
        Span<Vector3> triangle = stackalloc Vector3[3];
        var found = false;
        foreach (var i in Near(around))
        {
            (triangle[0], triangle[1], triangle[2]) = World(i);
            // The best distance so far is passed as the length, so a later triangle counts only if
            // it is met within it.
            if (!Convex.Sweep(corners, triangle, direction, distance, out var at, out var side)) continue;
            found = true;
            (distance, normal) = (at, side);
        }
        return found;
    }

    internal override bool Overlaps(ReadOnlySpan<Vector3> corners)
    {
        Follow();
        if (tree == null) return false;
        Span<Vector3> triangle = stackalloc Vector3[3];
        foreach (var i in Near(Boxes.Around(corners)))
        {
            (triangle[0], triangle[1], triangle[2]) = World(i);
            if (Convex.Overlap(corners, triangle)) return true;
        }
        return false;
    }
}
