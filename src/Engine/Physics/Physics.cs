/*
 * Answers where a ray, a moving sphere or a moving box first meets a shape. The public methods
 * wrap what moves in a probe and hand it to Nearest, which goes through the module's shapes, drops
 * those on other layers or off the line, and asks the probe about the rest. Point and Block leave
 * the exact test to the shape, while Ball steps forward in Approach. Each hit shortens the line
 * for the shapes that follow.
 */
namespace Engine;

/// <summary>
/// After a miss the hit is default and names no shape, so read it only when the query returned
/// true. Distance is in world units, as Nearest makes the direction a unit vector.
/// </summary>
public readonly record struct RayHit(Shape Shape, Vector3 Point, Vector3 Normal, float Distance)
{
    public SceneObject Object => Shape.Owner;
}

/// <summary>
/// Questions to all shapes in the scene, triggers included. The answer is the nearest hit; a shape in which the question starts is none.
/// A mask has one bit for each layer.
/// </summary>
public static class Physics
{
    public const int AllLayers = -1;
    static PhysicsModule Module => Runtime.Current.Module<PhysicsModule>();

    public static bool Ray(Vector3 origin, Vector3 direction, float length, int layerMask, out RayHit hit) =>
        Nearest(default(Point), origin, direction, length, layerMask, out hit);

    public static bool Ray(Ray ray, float length, int layerMask, out RayHit hit) => Ray(ray.Origin, ray.Direction, length, layerMask, out hit);
    public static bool Ray(Vector3 origin, Vector3 direction, float length, int layerMask = AllLayers) => Ray(origin, direction, length, layerMask, out _);

    /// <summary>A sphere that moves along a line.</summary>
    public static bool Sphere(Vector3 origin, float radius, Vector3 direction, float length, int layerMask, out RayHit hit) =>
        Nearest(new Ball(radius), origin, direction, length, layerMask, out hit);

    // The sphere can always go on by its distance from the shape. The least step bounds the work beside a long wall.
    static bool Approach(Shape shape, Vector3 origin, float radius, Vector3 direction, float length, out float distance, out Vector3 point, out Vector3 normal)
    {
        // With radius 1 and a wall 10 ahead, nothing lies within 5 at 0 or at 4, so the sphere
        // goes on to 8. There the gap is 2 − 1 = 1, and at 9 it touches.
        const float reach = 4, close = 0.001f, least = 0.01f;
        point = normal = default;
        for (distance = 0; distance < length;)
        {
            var center = origin + direction * distance;
            if (!shape.Nearest(center, center, radius + reach, out _, out var near))
            {
                distance += reach;
                continue;
            }
            var gap = (near - center).Length() - radius;
            if (gap <= close)
            {
                // A sphere that touches before it has moved starts in the shape, which is no hit.
                if (distance == 0) return false;
                point = near;
                normal = Geo.Normalized(center - near);
                // A center right on the nearest point gives no direction, so the normal is set
                // against the motion.
                if (normal == default) normal = -direction;
                return true;
            }
            // Near the shape the gap may be smaller than the least step, so the sphere can end up
            // to about 0.01 inside it. In return, a path of 10 takes at most about 1000 steps.
            distance += Math.Max(gap, least);
        }
        return false;
    }

    /// <summary>A turned box that moves along a line.</summary>
    public static bool Box(Vector3 center, Vector3 halfSize, Vector3 direction, Quaternion rotation, float length, int layerMask, out RayHit hit)
    {
        Span<Vector3> corners = stackalloc Vector3[8];
        Boxes.Corners(center, rotation.Rotate(Vector3.UnitX) * halfSize.X, rotation.Rotate(Vector3.UnitY) * halfSize.Y, rotation.Rotate(Vector3.UnitZ) * halfSize.Z, corners);
        // The half size's length is the way from the center to a corner; the 1 on top is a margin
        // for the search for the touched point in Block.Meets.
        return Nearest(new Block(corners, halfSize.Length() + 1), center, direction, length, layerMask, out hit);
    }

    /// <summary>What moves along the line.</summary>
    interface IProbe
    {
        /// <summary>By how much the box around a shape grows, so that a bare line can test it.</summary>
        Vector3 Size { get; }
        /// <summary>
        /// length is the best distance so far, and Nearest takes the answer as the new best without
        /// comparing, so a probe must report only hits within it.
        /// </summary>
        bool Meets(Shape shape, Vector3 origin, Vector3 direction, float length, out float distance, out Vector3 point, out Vector3 normal);
    }

    /// <summary>
    /// The struct constraint spares boxing the probe, and ref structs are allowed because Block
    /// holds a span.
    /// </summary>
    static bool Nearest<P>(in P probe, Vector3 origin, Vector3 direction, float length, int layerMask, out RayHit hit) where P : struct, IProbe, allows ref struct
    {
        hit = default;
        direction = Geo.Normalized(direction);
        // Written this way round, the test also turns away a length of NaN.
        if (direction == default || !(length > 0)) return false;
        var found = false;
        var best = length;
        foreach (var shape in Module.Shapes)
        {
            // The shift binds before the &: layer 3 tests bit 8 of the mask.
            if ((layerMask & 1 << shape.Owner.Layer) == 0) continue;
            var around = shape.Bounds;
            // A cheap test of the probe's center line against the grown box comes before the exact
            // one.
            around.Size += probe.Size;
            if (!Boxes.Ray(around, origin, direction, best)) continue;
            if (!probe.Meets(shape, origin, direction, best, out var distance, out var point, out var normal)) continue;
            found = true;
            best = distance;
            hit = new(shape, point, normal, distance);
        }
        return found;
    }

    readonly struct Point : IProbe
    {
        public Vector3 Size => default;

        public bool Meets(Shape shape, Vector3 origin, Vector3 direction, float length, out float distance, out Vector3 point, out Vector3 normal)
        {
            var meets = shape.Ray(origin, direction, length, out distance, out normal);
            point = origin + direction * distance;
            return meets;
        }
    }

    readonly struct Ball(float radius) : IProbe
    {
        public Vector3 Size => new(radius * 2);

        public bool Meets(Shape shape, Vector3 origin, Vector3 direction, float length, out float distance, out Vector3 point, out Vector3 normal) =>
            Approach(shape, origin, radius, direction, length, out distance, out point, out normal);
    }

    /// <summary>
    /// The corners lie on the stack of Box, so the probe can't outlive that call. They stay at the
    /// start of the path, and the sweep adds the motion.
    /// </summary>
    readonly ref struct Block(ReadOnlySpan<Vector3> corners, float reach) : IProbe
    {
        readonly ReadOnlySpan<Vector3> corners = corners;

        public Vector3 Size { get; } = Boxes.Around(corners).Size;

        public bool Meets(Shape shape, Vector3 origin, Vector3 direction, float length, out float distance, out Vector3 point, out Vector3 normal)
        {
            point = default;
            if (!shape.Sweep(corners, direction, length, out distance, out normal)) return false;
            var there = origin + direction * distance;
            // The sweep yields no point, so the shape's nearest one to the box's center at the hit
            // stands in, or that center itself when none is within reach.
            point = shape.Nearest(there, there, reach, out _, out var near) ? near : there;
            return true;
        }
    }
}

sealed partial class PhysicsModule : RuntimeModule
{
    /// <summary>
    /// Queries loop over this list directly, so adding or removing a shape during one makes the
    /// loop throw.
    /// </summary>
    public readonly List<Shape> Shapes = [];
    public readonly List<Component> Bodies = [];

    protected internal override void OnStart() => Runtime.AddStage(FrameStage.Touches, FindTouches);
}
