/*
 * Registers objects that notice touches, and moves an upright capsule through the solid shapes
 * around it. Move collects the shapes near the whole path once, then advances in short steps, and
 * Resolve pushes the capsule out of the deepest overlap after each one. During this the capsule's
 * ends stay where Follow put them and only an offset grows; the transform is written once at the
 * end. For touches the capsule itself is measured, but for sweeps and overlaps of corners the box
 * around it stands in.
 */
namespace Engine;

/// <summary>Lets the shapes of its object, and those below it, notice touches. A new one also hears of those that began before.</summary>
public sealed class TouchBody : Component
{
    public override void OnEnabled()
    {
        var physics = Runtime.Current.Module<PhysicsModule>();
        physics.Bodies.Add(this);
        // The pairs this object already has are forgotten, so the next step tells them as new to
        // both sides.
        physics.TellAnew(Owner);
    }

    public override void OnDisabled() => Runtime.Current.Module<PhysicsModule>().Bodies.Remove(this);
}

[Flags]
public enum WalkSides { None = 0, Sides = 1, Above = 2, Below = 4 }

/// <summary>An upright capsule that walks: it slides along what is solid and steps up. Only <see cref="Move"/> moves it.</summary>
public sealed class WalkBody : Shape
{
    Vector3 center;
    float radius = 0.5f, height = 2;
    Vector3 low, high;
    float worldRadius;

    public Vector3 Center
    {
        get => center;
        set
        {
            center = value;
            Changed();
        }
    }

    public float Radius
    {
        get => radius;
        set
        {
            radius = value;
            Changed();
        }
    }

    /// <summary>Both round ends included.</summary>
    public float Height
    {
        get => height;
        set
        {
            height = value;
            Changed();
        }
    }

    /// <summary>In degrees; what is steeper stops like a wall.</summary>
    public float SlopeLimit { get; set; } = 45;
    public float StepHeight { get; set; } = 0.3f;
    /// <summary>Kept free between the body and what it touches.</summary>
    public float SkinWidth { get; set; } = 0.01f;
    /// <summary>Shorter moves are left out.</summary>
    public float ShortestMove { get; set; } = 0.001f;

    public override void OnEnabled()
    {
        base.OnEnabled();
        // Being in Bodies as well lets it notice triggers without a TouchBody.
        Runtime.Current.Module<PhysicsModule>().Bodies.Add(this);
    }

    public override void OnDisabled()
    {
        base.OnDisabled();
        Runtime.Current.Module<PhysicsModule>().Bodies.Remove(this);
    }

    protected private override Bounds Measure()
    {
        var scale = Vector3.Abs(Transform.WorldScale);
        var middle = Transform.PointToWorld(center);
        // A capsule stays round, so the wider of the two level scales sets its radius.
        worldRadius = radius * Math.Max(scale.X, scale.Z);
        // The ends are the centres of the round caps: height 2 and radius 0.5 put them 0.5 above
        // and below the middle. A height below the diameter gives a sphere. They lie along the
        // world's Y, so turning the object does not tilt the capsule.
        var half = new Vector3(0, Math.Max(height * scale.Y / 2 - worldRadius, 0), 0);
        (low, high) = (middle - half, middle + half);
        return Bounds.FromMinMax(low - new Vector3(worldRadius), high + new Vector3(worldRadius));
    }

    /// <summary>
    /// One empty list shared by all bodies that have not moved yet. Collect replaces it before
    /// adding, so it has to stay empty.
    /// </summary>
    static readonly List<Shape> None = [];
    List<Shape> around = None;

    /// <summary>Returns which sides were touched. A vector that is not a number moves nothing.</summary>
    public WalkSides Move(Vector3 way)
    {
        var length = way.Length();
        if (!float.IsFinite(length) || length < ShortestMove) return WalkSides.None;
        Follow();
        Collect(way);
        // Short steps, so that no wall is passed between two looks.
        var steps = Math.Clamp((int)MathF.Ceiling(length / Math.Max(worldRadius / 2, 0.01f)), 1, 1000);
        Vector3 moved = default, step = way / steps;
        var touched = WalkSides.None;
        for (var i = 0; i < steps; i++)
        {
            var before = moved;
            moved += step;
            touched |= Resolve(ref moved, step, before);
        }
        // Moving the transform makes the stored ends out of date, and the next Follow measures
        // them again.
        if (moved != default) Transform.Position += moved;
        return touched;
    }

    void Collect(Vector3 way)
    {
        if (ReferenceEquals(around, None)) around = [];
        around.Clear();
        var path = Bounds;
        var end = path;
        end.Center += way;
        path.Encapsulate(end);
        // Room on every side for stepping up and for being pushed aside, since the list is not
        // gathered again during the move.
        path.Size += new Vector3(2 * (StepHeight + worldRadius));
        foreach (var shape in Runtime.Current.Module<PhysicsModule>().Shapes)
        {
            if (shape.Trigger || ReferenceEquals(shape, this) || !Layers.Touch(Owner.Layer, shape.Owner.Layer)) continue;
            if (shape.Bounds.Intersects(path) && !shape.Transform.IsBelow(Transform)) around.Add(shape);
        }
    }

    /// <summary>
    /// Finds the longest push that any one collected shape asks for at this offset. The skin is
    /// added to the radius, so the body comes to rest that far from what it meets. A push of
    /// 0.00001 or less counts as free.
    /// </summary>
    bool Deepest(Vector3 moved, out Vector3 push, out Vector3 at)
    {
        push = at = default;
        foreach (var shape in around)
            if (shape.Push(low + moved, high + moved, worldRadius + SkinWidth, out var way, out var point) && way.LengthSquared() > push.LengthSquared())
                (push, at) = (way, point);
        return push.LengthSquared() > 1e-10f;
    }

    /// <summary>
    /// Solves one overlap per round, as leaving one shape may lead into another, and stops as soon
    /// as nothing is left to push.
    /// </summary>
    WalkSides Resolve(ref Vector3 moved, Vector3 step, Vector3 before)
    {
        var touched = WalkSides.None;
        var maySteps = StepHeight > 0 && (step.X != 0 || step.Z != 0);
        for (var round = 0; round < 6; round++)
        {
            if (!Deepest(moved, out var push, out _)) return touched;
            var normal = Geo.Normalized(push);
            // The push points away from the surface, so its upward part is the cosine of the
            // slope. At a limit of 45° anything from about 0.707 up is ground.
            if (normal.Y >= MathF.Cos(SlopeLimit * Geo.ToRadians) - 1e-4f)
            {
                touched |= WalkSides.Below;
                moved += push;
                continue;
            }
            if (normal.Y < -0.7f)
            {
                touched |= WalkSides.Above;
                moved += push;
                continue;
            }
            if (maySteps)
            {
                // Tried once for each short step, and only when it moves level. A step that is
                // climbed does not report Sides.
                maySteps = false;
                if (StepUp(ref moved)) continue;
            }
            touched |= WalkSides.Sides;
            // A wall pushes to the side only, or its slope would carry the body up.
            var level = new Vector3(push.X, 0, push.Z);
            var square = level.LengthSquared();
            // The level push is lengthened until it clears the surface as far as the full one:
            // (0.4, 0.3, 0) has length 0.5, and 0.4 × 0.25 / 0.16 = 0.625 along X gives 0.625 ×
            // 0.8 = 0.5 along the normal.
            moved += square > 1e-10f ? level * (push.LengthSquared() / square) : push;
        }
        // Wedged between two walls: better not moved at all than through one of them.
        if (Deepest(moved, out _, out _)) moved = before;
        return touched;
    }

    /// <summary>
    /// Succeeds only if the body is free at the full step height. It leaves moved alone when it
    /// fails.
    /// </summary>
    bool StepUp(ref Vector3 moved)
    {
        var raised = moved + new Vector3(0, StepHeight, 0);
        if (Deepest(raised, out _, out _)) return false;
        // Halving the span ten times finds a low height that is free, to about a thousandth of
        // StepHeight. The variable free only ever holds a height that was tested as free.
        float free = StepHeight, blocked = 0;
        for (var i = 0; i < 10; i++)
        {
            var half = (free + blocked) / 2;
            if (Deepest(moved + new Vector3(0, half, 0), out _, out _)) blocked = half;
            else free = half;
        }
        moved.Y += free;
        return true;
    }

    internal override bool Ray(Vector3 origin, Vector3 direction, float length, out float distance, out Vector3 normal)
    {
        Follow();
        normal = default;
        distance = 0;
        // The line piece grows to a capsule: walk up to it by its distance, as a ray of no width.
        for (var i = 0; i < 64 && distance <= length; i++)
        {
            var p = origin + direction * distance;
            var axis = Triangles.Lines(p, p, low, high).Second;
            var gap = (p - axis).Length() - worldRadius;
            if (gap < 0.0005f)
            {
                if (i == 0) return false;
                normal = Geo.Normalized(p - axis);
                return true;
            }
            distance += gap;
        }
        return false;
    }

    internal override bool Nearest(Vector3 a, Vector3 b, float limit, out Vector3 onLine, out Vector3 onShape)
    {
        Follow();
        (onLine, var axis) = Triangles.Lines(a, b, low, high);
        var apart = onLine - axis;
        var distance = apart.Length();
        // A point inside the capsule is its own nearest point, so the inherited Push finds no
        // direction there and returns false.
        onShape = distance > worldRadius ? axis + apart / distance * worldRadius : onLine;
        return distance - worldRadius < limit;
    }

    internal override bool Sweep(ReadOnlySpan<Vector3> corners, Vector3 direction, float length, out float distance, out Vector3 normal)
    {
        Span<Vector3> own = stackalloc Vector3[8];
        BoxAround(own);
        return Convex.Sweep(corners, own, direction, length, out distance, out normal);
    }

    internal override bool Overlaps(ReadOnlySpan<Vector3> corners)
    {
        Span<Vector3> own = stackalloc Vector3[8];
        BoxAround(own);
        return Convex.Overlap(corners, own);
    }

    void BoxAround(Span<Vector3> into)
    {
        // Reading Bounds runs Follow, so Sweep and Overlaps need no call of their own.
        var box = Bounds;
        var half = box.Extents;
        Boxes.Corners(box.Center, new(half.X, 0, 0), new(0, half.Y, 0), new(0, 0, half.Z), into);
    }

    internal bool Touches(Shape other)
    {
        Follow();
        // The other shape measures its distance to the capsule's axis. SkinWidth plays no part, so
        // a touch needs the real radius to reach the shape.
        return other.Nearest(low, high, worldRadius, out _, out _);
    }
}
