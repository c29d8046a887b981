namespace Engine;

public sealed class PathPoint
{
    public Vector3 Position;
    public Quaternion Rotation = Quaternion.Identity;
}

/// <summary>A smooth curve through control points, in the local space of its object.</summary>
public sealed class CurvePath : Component
{
    public List<PathPoint> Points = [];
    public bool Closed;
    public int Count => Points.Count;
    public float Length => 0;
    public void Add(Vector3 position, Quaternion rotation) { }
    public void Insert(int index, Vector3 position, Quaternion rotation) { }
    public void Change(int index, Vector3 position, Quaternion rotation) { }
    public void RemoveAt(int index) { }
    public void RemoveAll() { }
    /// <summary>World position at a share of the length, 0 to 1.</summary>
    public Vector3 PositionAt(float share) => default;
    public Quaternion RotationAt(float share) => Quaternion.Identity;
    public Vector3 DirectionAt(float share) => Vector3.UnitZ;
}

public enum PathPlay { Once = 0, Loop = 1, Reverse = 2, ReverseLoop = 3, PingPong = 4 }
public enum PathLook { Path = 0, Target = 1, Points = 2, None = 3 }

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
    public bool Playing => false;
    public float Share => 0;
    public event Action? Started;
    /// <summary>With the number of the control point.</summary>
    public event Action<int>? PointReached;
    public event Action? Ended;
    public void Play() { }
    public void Pause() { }
    public void Stop() { }
    public void Reset() { }
    public void Seek(float share) { }
}
