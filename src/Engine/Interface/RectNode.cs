namespace Engine;

/// <summary>The transform of interface objects: a rectangle that hangs on its parent's by anchors.</summary>
public class RectNode : Transform
{
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), anchoredPosition, sizeDelta = new(100);
    float z;
    Vector2 size;
    bool sizeKnown;
    readonly List<UiComponent> parts = [];

    internal Graphic? Graphic;
    internal RectMask? Mask;
    internal FadeGroup? Fade;
    internal Canvas? OwnCanvas;

    /// <summary>Fractions of the parent's rectangle at which the lower left corner hangs.</summary>
    public Vector2 AnchorMin { get => anchorMin; set { if (anchorMin == value) return; anchorMin = value; SizeMayChange(); MarkMoved(); } }
    /// <summary>Fractions of the parent's rectangle at which the upper right corner hangs.</summary>
    public Vector2 AnchorMax { get => anchorMax; set { if (anchorMax == value) return; anchorMax = value; SizeMayChange(); MarkMoved(); } }
    /// <summary>The point of the rectangle, as a fraction, that is its position and the centre of turning and scaling.</summary>
    public Vector2 Pivot { get => pivot; set { if (pivot == value) return; pivot = value; SizeMayChange(); MarkMoved(); } }
    /// <summary>The way from the anchors to the pivot. It stays when the parent's size changes.</summary>
    public Vector2 AnchoredPosition { get => anchoredPosition; set { if (anchoredPosition == value) return; anchoredPosition = value; MarkMoved(); } }
    /// <summary>What the size has beyond the part that the anchors give.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set { if (sizeDelta == value) return; sizeDelta = value; SizeMayChange(); } }

    RectNode? ParentRect => Parent as RectNode;

    public override Vector3 LocalPosition
    {
        get => new(AnchorPoint() + anchoredPosition, z);
        set
        {
            var anchored = new Vector2(value.X, value.Y) - AnchorPoint();
            if (anchored == anchoredPosition && z == value.Z) return;
            anchoredPosition = anchored;
            z = value.Z;
            MarkMoved();
        }
    }

    // In the parent's space, whose origin is the parent's pivot.
    Vector2 AnchorPoint()
    {
        if (ParentRect is not { } parent) return default;
        var mix = anchorMin + (anchorMax - anchorMin) * pivot;
        return parent.Size * (mix - parent.pivot);
    }

    public Vector2 Size
    {
        get
        {
            if (sizeKnown) return size;
            size = sizeDelta;
            if (anchorMin != anchorMax && ParentRect is { } parent) size += parent.Size * (anchorMax - anchorMin);
            sizeKnown = true;
            return size;
        }
    }

    public float Width { get => Size.X; set => SetSize(new(value, Size.Y)); }
    public float Height { get => Size.Y; set => SetSize(new(Size.X, value)); }

    /// <summary>The rectangle relative to the pivot.</summary>
    public Rect Rect => new(-pivot * Size, Size);

    /// <summary>The way from the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set
        {
            var by = value - OffsetMin;
            SizeDelta -= by;
            AnchoredPosition += by * (Vector2.One - pivot);
        }
    }

    /// <summary>The way from the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set
        {
            var by = value - OffsetMax;
            SizeDelta += by;
            AnchoredPosition += by * pivot;
        }
    }

    /// <summary>Gives the rectangle this size whatever the anchors are; the anchored position stays.</summary>
    public void SetSize(Vector2 wanted)
    {
        var fromAnchors = ParentRect is { } parent ? parent.Size * (anchorMax - anchorMin) : default;
        SizeDelta = wanted - fromAnchors;
    }

    public void SetSize(float width, float height) => SetSize(new Vector2(width, height));

    /// <summary>Hangs all four sides on the parent's, with these margins.</summary>
    public void Stretch(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        AnchorMin = default;
        AnchorMax = Vector2.One;
        SizeDelta = new(-left - right, -bottom - top);
        AnchoredPosition = new Vector2(left, bottom) + SizeDelta * pivot;
    }

    /// <summary>Lower left, upper left, upper right, lower right.</summary>
    public void GetLocalCorners(Span<Vector3> corners)
    {
        var r = Rect;
        corners[0] = new(r.XMin, r.YMin, 0);
        corners[1] = new(r.XMin, r.YMax, 0);
        corners[2] = new(r.XMax, r.YMax, 0);
        corners[3] = new(r.XMax, r.YMin, 0);
    }

    /// <summary>Lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        GetLocalCorners(corners);
        var matrix = LocalToWorld;
        for (var i = 0; i < 4; i++) corners[i] = Vector3.Transform(corners[i], matrix);
    }

    public Vector3[] WorldCorners()
    {
        var corners = new Vector3[4];
        GetWorldCorners(corners);
        return corners;
    }

    /// <summary>Turns a screen point into the rectangle's own coordinates; false when the ray misses its plane. Without a camera, world units are pixels.</summary>
    public static bool ScreenToLocal(RectNode rect, Vector2 point, Camera? camera, out Vector2 result)
    {
        result = default;
        if (!ScreenToWorld(rect, point, camera, out var world)) return false;
        var local = rect.PointToLocal(world);
        result = new(local.X, local.Y);
        return true;
    }

    /// <summary>The point of the rectangle's plane under a screen point; false when the ray misses the plane.</summary>
    public static bool ScreenToWorld(RectNode rect, Vector2 point, Camera? camera, out Vector3 result)
    {
        var ray = camera.Alive() ? camera.ScreenRay(point) : new Ray(new(point, -100_000), Vector3.UnitZ);
        result = default;
        var matrix = rect.LocalToWorld;
        var normal = Vector3.Cross(new(matrix.M11, matrix.M12, matrix.M13), new(matrix.M21, matrix.M22, matrix.M23));
        var slope = Vector3.Dot(ray.Direction, normal);
        if (Math.Abs(slope) <= 1e-7f * normal.Length()) return false;
        var distance = Vector3.Dot(matrix.Translation - ray.Origin, normal) / slope;
        if (distance < 0) return false;
        result = ray.Origin + ray.Direction * distance;
        return true;
    }

    public static bool Contains(RectNode rect, Vector2 point, Camera? camera) =>
        ScreenToLocal(rect, point, camera, out var local) && rect.Rect.Contains(local);

    /// <summary>The box around the rectangles of a branch, inactive objects left out, in the space of another node.</summary>
    public static Bounds BoundsOf(Transform branch, Transform relativeTo)
    {
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        var matrix = relativeTo.WorldToLocal;
        Grow(branch, matrix, ref min, ref max);
        return min.X > max.X ? default : Bounds.FromMinMax(min, max);
    }

    static void Grow(Transform node, in Matrix4x4 matrix, ref Vector3 min, ref Vector3 max)
    {
        if (node is RectNode rect)
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            rect.GetWorldCorners(corners);
            foreach (var corner in corners)
            {
                var p = Vector3.Transform(corner, matrix);
                min = Vector3.Min(min, p);
                max = Vector3.Max(max, p);
            }
        }
        for (int i = 0, n = node.ChildCount; i < n; i++)
        {
            var child = node.Child(i);
            if (child.Owner.Active) Grow(child, matrix, ref min, ref max);
        }
    }

    internal List<UiComponent> Parts => parts;
    internal bool LayoutWaits;

    internal bool HasLayout
    {
        get
        {
            for (var i = 0; i < parts.Count; i++)
                if (parts[i] is LayoutGroup { Running: true }) return true;
            return false;
        }
    }

    internal bool HasController
    {
        get
        {
            for (var i = 0; i < parts.Count; i++)
                if (parts[i] is ILayoutController && parts[i].Running) return true;
            return false;
        }
    }

    /// <summary>Takes part in a layout, as what sets sizes or as what has one.</summary>
    internal bool HasElement
    {
        get
        {
            for (var i = 0; i < parts.Count; i++)
                if (parts[i] is ILayoutElement or ILayoutController && parts[i].Running) return true;
            return false;
        }
    }

    internal bool IgnoresLayout
    {
        get
        {
            for (var i = 0; i < parts.Count; i++)
                if (parts[i] is LayoutSize { Ignored: true, Running: true }) return true;
            return false;
        }
    }

    /// <summary>All at once, so that what depends on it is told at most once.</summary>
    internal void SetAll(Vector2 min, Vector2 max, Vector2 delta, Vector2 position)
    {
        if (min == anchorMin && max == anchorMax && delta == sizeDelta && position == anchoredPosition) return;
        var before = Size;
        (anchorMin, anchorMax, sizeDelta, anchoredPosition) = (min, max, delta, position);
        sizeKnown = false;
        if (Size != before) SizeMayChange();
        MarkMoved();
    }

    internal void Add(UiComponent part)
    {
        if (!parts.Contains(part)) parts.Add(part);
    }

    internal void Remove(UiComponent part) => parts.Remove(part);

    internal void Modify(MeshBuilder mesh)
    {
        for (var i = 0; i < parts.Count; i++)
            if (parts[i] is MeshModifier { Running: true } modifier) modifier.ModifyMesh(mesh);
    }

    internal bool Accepts(Vector2 point, Camera? camera)
    {
        var filters = InterfaceModule.Current.Filters;
        filters.Clear();
        Owner.GetComponents(filters);
        foreach (var filter in filters)
            if (filter is Component { Running: true } && !filter.AcceptsHit(point, camera)) return false;
        return true;
    }

    void SizeMayChange()
    {
        sizeKnown = false;
        for (var i = 0; i < ChildCount; i++)
            if (Child(i) is RectNode child) child.ParentSizeChanged();
        for (var i = 0; i < parts.Count; i++) parts[i].RectChanged();
        if (Parent is RectNode { HasLayout: true } && InterfaceModule.Current.Layouts.Setting is null) Layout.MarkDirty(this);
    }

    void ParentSizeChanged()
    {
        MarkMoved();
        if (anchorMin != anchorMax && sizeKnown) SizeMayChange();
    }

    protected override void OnMoved()
    {
        if (Graphic is { } graphic) graphic.Moved();
        if (Mask is { } mask) mask.Moved();
    }

    protected override void OnParentChanged(Transform? old)
    {
        if (old is RectNode before) InterfaceModule.HierarchyChanged(before);
        if (anchorMin != anchorMax) SizeMayChange();
        InterfaceModule.HierarchyChanged(this);
    }

    protected override void OnChildrenChanged()
    {
        InterfaceModule.HierarchyChanged(this);
        if (HasLayout) Layout.MarkDirty(this);
    }
}
