namespace Client;

/// <summary>Darkens everything but the control that the player is to press, and takes all other presses.</summary>
[LuaVisible]
public sealed class HollowOutMask : Graphic, IHitFilter, IPointerDown
{
    RectNode? _target;
    Vector2 _targetMin, _targetMax;

    public override void OnCreated()
    {
        base.OnCreated();
        Color = new(0, 0, 0, 0.5f);
    }

    /// <summary>Without a target the mask covers all.</summary>
    public void SetTarget(RectNode? target)
    {
        _target = target;
        TakesHits = true;
        Refresh();
    }

    // The target may slide, grow with its window, or be gone.
    public override void OnFrame() => Refresh();

    void Refresh()
    {
        Vector2 min = default, max = default;
        if (_target.Alive())
        {
            (min, max) = (new(float.MaxValue), new(float.MinValue));
            Span<Vector3> corners = stackalloc Vector3[4];
            _target.GetWorldCorners(corners);
            foreach (var corner in corners)
            {
                var place = Transform.PointToLocal(corner);
                min = Vector2.Min(min, new(place.X, place.Y));
                max = Vector2.Max(max, new(place.X, place.Y));
            }
        }
        if (min == _targetMin && max == _targetMax) return;
        (_targetMin, _targetMax) = (min, max);
        SetAllDirty();
    }

    protected override void OnBuildMesh(MeshBuilder mesh)
    {
        if (_targetMin == _targetMax)
        {
            base.OnBuildMesh(mesh);
            return;
        }
        var all = Node.Rect;
        Frame(mesh, all.Min, all.Max);
        Frame(mesh, _targetMin, _targetMax);
        // Two triangles for each side, between the corners of the whole and those of the hole.
        for (var i = 0; i < 4; i++)
        {
            var next = (i + 1) % 4;
            mesh.AddTriangle(4 + i, i, next);
            mesh.AddTriangle(4 + i, next, 4 + next);
        }
    }

    void Frame(MeshBuilder mesh, Vector2 min, Vector2 max)
    {
        ReadOnlySpan<Vector2> corners = [new(min.X, max.Y), max, new(max.X, min.Y), min];
        foreach (var corner in corners) mesh.AddVertex(new(corner, 0), Color, default);
    }

    public bool AcceptsHit(Vector2 point, Camera? camera) => !_target.Alive() || !RectNode.Contains(_target, point, camera);

    public void OnPointerDown(PointerEvent e) => EventManager.getInstance().Send(UIEvent.UI_GUIDE_CLICK_ERROR);
}
