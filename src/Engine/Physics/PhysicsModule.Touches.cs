/*
 * Finds once per fixed step which pairs of objects overlap, and tells both objects when a touch
 * begins or ends. The walk stamps the pairs it meets with the current count in walk, and Part then
 * ends those left with an older stamp. Both only queue notices, which go out last, so a handler
 * that enables a TouchBody, and so reaches TellAnew, does not change pairs while they are being
 * enumerated.
 */
namespace Engine;

sealed partial class PhysicsModule
{
    sealed class Pair
    {
        public SceneObject A = null!, B = null!;
        public int Seen;
    }

    readonly record struct Notice(SceneObject To, SceneObject Other, bool Enter);

    readonly Dictionary<long, Pair> pairs = [];
    readonly Stack<Pair> spare = new();
    readonly List<Notice> notices = [];
    readonly List<Shape> own = [];
    readonly List<long> over = [];
    int walk;

    /// <summary>After each fixed step: who came together, who went apart. Objects count, however many shapes they have.</summary>
    void FindTouches()
    {
        // With no bodies left the walk still runs while pairs remain, so that their exits are
        // told.
        if (Bodies.Count == 0 && pairs.Count == 0) return;
        walk++;
        foreach (var body in Bodies)
        {
            own.Clear();
            body.Owner.FindAllBelow(own);
            foreach (var shape in own)
                if (shape.Told) FindTouches(shape, body);
        }
        Part();
        foreach (var notice in notices)
            if (!notice.To.Gone && notice.To.ActiveInScene) notice.To.TellTouch(notice.Enter, notice.Other);
        notices.Clear();
    }

    void FindTouches(Shape shape, Component body)
    {
        var box = shape.Bounds;
        foreach (var other in Shapes)
        {
            if (!shape.Trigger && !other.Trigger) continue;
            if (!other.Bounds.Intersects(box) || !Layers.Touch(shape.Owner.Layer, other.Owner.Layer)) continue;
            if (other.Transform.IsBelow(body.Transform) || !Overlap(shape, other)) continue;
            SceneObject a = shape.Owner, b = other.Owner;
            if (a.Id > b.Id) (a, b) = (b, a);
            // The smaller Id fills the high half, so both orders of a pair give one key: Ids 7 and
            // 3 become 3 × 2^32 + 7. The uint cast keeps a negative Id from filling the high half
            // with ones.
            var key = (long)a.Id << 32 | (uint)b.Id;
            if (!pairs.TryGetValue(key, out var pair))
            {
                if (!spare.TryPop(out pair)) pair = new();
                (pair.A, pair.B) = (a, b);
                pairs[key] = pair;
                notices.Add(new(a, b, true));
                notices.Add(new(b, a, true));
            }
            pair.Seen = walk;
        }
    }

    /// <summary>The next step tells again whom this object touches.</summary>
    public void TellAnew(SceneObject touching)
    {
        // Removed without an exit notice, a pair that still overlaps looks new to the next walk,
        // and both of its sides get an enter.
        foreach (var (key, pair) in pairs)
            if (ReferenceEquals(pair.A, touching) || ReferenceEquals(pair.B, touching)) over.Add(key);
        foreach (var key in over) pairs.Remove(key);
        over.Clear();
    }

    void Part()
    {
        foreach (var (key, pair) in pairs)
            if (pair.Seen != walk) over.Add(key);
        foreach (var key in over)
        {
            pairs.Remove(key, out var pair);
            // No exit for a side that vanished.
            if (Present(pair!.A) && Present(pair.B))
            {
                notices.Add(new(pair.A, pair.B, false));
                notices.Add(new(pair.B, pair.A, false));
            }
            // A pooled pair must not keep its objects alive.
            pair.A = pair.B = null!;
            spare.Push(pair);
        }
        over.Clear();
    }

    static bool Present(SceneObject o) => !o.Gone && o.ActiveInScene;

    static bool Overlap(Shape a, Shape b)
    {
        if (a is WalkBody walker) return walker.Touches(b);
        if (b is WalkBody other) return other.Touches(a);
        // One of the two has to be a box to supply corners, so two meshes never count as touching.
        if (a is not BoxShape) (a, b) = (b, a);
        if (a is not BoxShape box) return false;
        Span<Vector3> corners = stackalloc Vector3[8];
        box.Corners(corners);
        return b.Overlaps(corners);
    }
}
