namespace Engine;

/// <summary>
/// A ribbon along the way that the object came. One that is taken from a pool has to be cleared before it moves, or it draws a line from
/// where it was.
/// </summary>
public sealed class Trail : Renderer
{
    /// <summary>How many seconds of the way it shows.</summary>
    public float Time { get; set; } = 5;
    public float StartWidth = 1, EndWidth;
    public Color StartColor = Color.White, EndColor = Color.White.WithAlpha(0);
    /// <summary>Shorter pieces of the way are joined.</summary>
    public float MinDistance = 0.1f;
    /// <summary>Adds to the ribbon; without it what is there fades.</summary>
    public bool Emitting = true;

    readonly record struct Point(Vector3 Place, double At);
    // A ring: the oldest point stands at first.
    Point[] points = new Point[16];
    int first, count;
    EffectMesh? mesh;

    public override void OnCreated()
    {
        if (MaterialCount == 0) SharedMaterial = Runtime.Current.Module<EffectsModule>().Plain;
    }

    public override void OnEnabled()
    {
        base.OnEnabled();
        Runtime.Current.Module<EffectsModule>().Trails.Add(this);
    }

    public override void OnDisabled()
    {
        base.OnDisabled();
        Runtime.Current.Module<EffectsModule>().Trails.Remove(this);
        Clear();
    }

    public void Clear() => first = count = 0;
    public int PointCount => count;
    Point this[int i] => points[(first + i) % points.Length];

    internal void Step(double now)
    {
        while (count > 0 && now - points[first].At > Time)
        {
            first = (first + 1) % points.Length;
            count--;
        }
        if (!Emitting || Time <= 0) return;
        var here = Transform.Position;
        if (count > 0 && (this[count - 1].Place - here).LengthSquared() < MinDistance * MinDistance) return;
        if (count == points.Length)
        {
            var larger = new Point[count * 2];
            for (var i = 0; i < count; i++) larger[i] = this[i];
            (points, first) = (larger, 0);
        }
        points[(first + count++) % points.Length] = new(here, now);
    }

    internal override bool Empty => count == 0;

    public override Bounds LocalBounds
    {
        get
        {
            Vector3 low = Transform.Position, high = low;
            for (var i = 0; i < count; i++)
            {
                low = Vector3.Min(low, this[i].Place);
                high = Vector3.Max(high, this[i].Place);
            }
            var width = new Vector3(Math.Max(StartWidth, EndWidth) / 2);
            return Bounds.FromMinMax(low - width, high + width).Transformed(Transform.WorldToLocal);
        }
        set { }
    }

    internal override void Collect(RenderModule module, DrawPass pass, Camera camera, float distance)
    {
        if (count == 0) return;
        mesh ??= new();
        mesh.Clear();
        var now = Runtime.Current.Clock.Now;
        var eye = camera.Transform.Position;
        // The newest end is the object itself.
        var here = new Point(Transform.Position, now);
        for (var i = 0; i <= count; i++)
        {
            var point = i < count ? this[i] : here;
            var before = i == 0 ? point : this[i - 1];
            var after = i < count - 1 ? this[i + 1] : here;
            var side = Geo.Normalized(Vector3.Cross(after.Place - before.Place, point.Place - eye));
            var share = Time > 0 ? Math.Clamp((float)(now - point.At) / Time, 0, 1) : 1;
            side *= Geo.Lerp(StartWidth, EndWidth, share) / 2;
            mesh.Ribbon(point.Place + side, point.Place - side, share, Color.Lerp(StartColor, EndColor, share), i == 0);
        }
        mesh.Show(module, pass, this, distance);
    }
}
