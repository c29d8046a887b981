namespace Engine;

public sealed class PathPoint
{
    public Vector3 Position;
    public Quaternion Rotation = Quaternion.Identity;
}

/// <summary>A smooth curve through control points, which are given in world space.</summary>
public sealed class CurvePath : Component
{
    const int Resolution = 20;

    public List<PathPoint> Points = [];
    public bool Closed;
    SmoothCurve? curve;

    internal SmoothCurve Curve
    {
        get
        {
            if (curve != null) return curve;
            var places = new Vector3[Points.Count];
            for (var i = 0; i < places.Length; i++) places[i] = Points[i].Position;
            return curve = new SmoothCurve(places, Resolution, Closed);
        }
    }

    public int Count => Points.Count;
    public float Length => Curve.Length;

    /// <summary>To be called after changes of <see cref="Points"/> that did not come through the methods here.</summary>
    public void Changed() => curve = null;

    public void Add(Vector3 position, Quaternion rotation) => Insert(Points.Count, position, rotation);

    public void Insert(int index, Vector3 position, Quaternion rotation)
    {
        Points.Insert(index, new PathPoint { Position = position, Rotation = rotation });
        Changed();
    }

    public void Change(int index, Vector3 position, Quaternion rotation)
    {
        Points[index].Position = position;
        Points[index].Rotation = rotation;
        Changed();
    }

    public void RemoveAt(int index)
    {
        Points.RemoveAt(index);
        Changed();
    }

    public void RemoveAll()
    {
        Points.Clear();
        Changed();
    }

    /// <summary>The place at a share of the length, 0 to 1.</summary>
    public Vector3 PositionAt(float share) => Curve.At(share);
    public Vector3 DirectionAt(float share) => Curve.Direction(share);

    public Quaternion RotationAt(float share)
    {
        if (Points.Count == 0) return Quaternion.Identity;
        var (piece, part) = Curve.Locate(share);
        return Geo.Slerp(Points[piece].Rotation, Points[(piece + 1) % Points.Count].Rotation, part);
    }
}

public enum PathPlay { Once, Loop, Reverse, ReverseLoop, PingPong }

public enum PathLook
{
    /// <summary>Turned as the control points are.</summary>
    Points,
    /// <summary>Looks at <see cref="PathAnimator.LookTarget"/>.</summary>
    Target,
    /// <summary>Looks along the path.</summary>
    Along,
    None,
}

/// <summary>Moves an object along a path.</summary>
public sealed class PathAnimator : Component
{
    public CurvePath? Path;
    /// <summary>What is moved; the own object when it is empty.</summary>
    public Transform? Moved;
    public Transform? LookTarget;
    public PathPlay Mode;
    public PathLook Look;
    /// <summary>Units a second.</summary>
    public float Speed = 5;
    public bool PlayOnStart;

    bool back, begun;

    public bool Playing { get; private set; }
    /// <summary>How much of the length lies behind, 0 to 1.</summary>
    public float Share { get; private set; }

    public event Action? Started;
    /// <summary>With the number of the control point, the first and the last one included.</summary>
    public event Action<int>? PointReached;
    public event Action? Ended;

    bool StartsAtEnd => Mode is PathPlay.Reverse or PathPlay.ReverseLoop;

    public override void OnFirstFrame()
    {
        if (PlayOnStart) Play();
    }

    /// <summary>From the start, or from where it was paused or put.</summary>
    public void Play()
    {
        if (Playing || Path == null || Path.Count == 0) return;
        Playing = true;
        if (begun) return;
        begun = true;
        back = StartsAtEnd;
        if (Share is 0 or 1) Share = back ? 1 : 0;
        Runtime.Guard(Started, "start of a path");
        // The handler may have put other points into the path.
        if (!Playing || Path == null) return;
        if (Share is 0 or 1) Runtime.Guard(PointReached, back ? Path.Count - 1 : 0, "point of a path");
        Place();
    }

    public void Pause() => Playing = false;

    public void Stop()
    {
        Playing = begun = false;
        Share = StartsAtEnd ? 1 : 0;
    }

    /// <summary>Back to the start, where the object is put at once.</summary>
    public void Reset()
    {
        Stop();
        Place();
    }

    /// <summary>To a share of the length, without notices.</summary>
    public void Seek(float share)
    {
        Share = Math.Clamp(share, 0, 1);
        Place();
    }

    public override void OnFrame()
    {
        if (!Playing) return;
        if (Path == null || Path.Count == 0)
        {
            Playing = false;
            return;
        }
        var length = Path.Length;
        Advance(length > 0 ? Speed * GameTime.Delta / length : 1);
    }

    void Advance(float step)
    {
        var from = Share;
        var to = Math.Clamp(back ? from - step : from + step, 0, 1);
        Share = to;
        Place();
        Tell(from, to);
        if (!Playing || Share != to || to != (back ? 0 : 1)) return;
        switch (Mode)
        {
            case PathPlay.Loop or PathPlay.ReverseLoop:
                Share = back ? 1 : 0;
                break;
            case PathPlay.PingPong:
                back = !back;
                break;
            default:
                Playing = begun = false;
                Runtime.Guard(Ended, "end of a path");
                break;
        }
    }

    void Tell(float from, float to)
    {
        if (PointReached == null || Path == null) return;
        var curve = Path.Curve;
        var count = Path.Count;
        for (var i = 0; i < count && Playing && Path != null; i++)
        {
            var point = back ? count - 1 - i : i;
            var place = curve.ShareOf(point);
            if (back ? place < from && place >= to : place > from && place <= to) Runtime.Guard(PointReached, point, "point of a path");
        }
    }

    void Place()
    {
        if (Path == null || Path.Count == 0) return;
        var moved = Moved.OrNull() ?? Transform;
        moved.Position = Path.PositionAt(Share);
        switch (Look)
        {
            case PathLook.Points: moved.Rotation = Path.RotationAt(Share); break;
            case PathLook.Target when LookTarget.Alive(): moved.LookAt(LookTarget.Position); break;
            case PathLook.Along: moved.Forward = back ? -Path.DirectionAt(Share) : Path.DirectionAt(Share); break;
        }
    }
}
