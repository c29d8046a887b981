namespace Engine;

public class Transform : Component
{
    public Transform? Parent { get => null; set => SetParent(value, true); }
    public Transform Root => this;
    public int ChildCount => 0;
    public Transform Child(int index) => throw new ArgumentOutOfRangeException(nameof(index));
    /// <summary>Walks over a snapshot, so children may move or vanish meanwhile.</summary>
    public Transform[] Children => [];
    public int SiblingIndex { get; set; }

    public void SetParent(Transform? parent, bool keepWorld) { }
    public void SetAsFirst() { }
    public void SetAsLast() { }
    public bool IsBelow(Transform other) => false;
    /// <summary>Walks child names ("a/b/c"); finds inactive children too.</summary>
    public Transform? Find(string path) => null;
    /// <summary>Takes all children away from their parent.</summary>
    public void ReleaseChildren() { }

    public virtual Vector3 LocalPosition { get; set; }
    public Quaternion LocalRotation { get; set; } = Quaternion.Identity;
    /// <summary>Degrees, read back as 0 to 360.</summary>
    public Vector3 LocalEuler { get; set; }
    public Vector3 LocalScale { get; set; } = Vector3.One;
    public Vector3 Position { get; set; }
    public Quaternion Rotation { get; set; } = Quaternion.Identity;
    public Vector3 Euler { get; set; }
    public Vector3 WorldScale => Vector3.One;
    public Vector3 Forward { get; set; } = Vector3.UnitZ;
    public Vector3 Right { get; set; } = Vector3.UnitX;
    public Vector3 Up { get; set; } = Vector3.UnitY;

    /// <summary>Row vectors: world = local point × matrix.</summary>
    public Matrix4x4 LocalToWorld => Matrix4x4.Identity;
    public Matrix4x4 WorldToLocal => Matrix4x4.Identity;
    /// <summary>Changes whenever the node or an ancestor moved.</summary>
    public int Moves => 0;

    public void LookAt(Vector3 point) { }
    public void LookAt(Vector3 point, Vector3 up) { }
    public void LookAt(Transform target) { }
    public void Translate(Vector3 by, bool world = false) { }
    public void Rotate(Vector3 euler, bool world = false) { }
    public void Rotate(Vector3 axis, float degrees, bool world = false) { }
    public void RotateAround(Vector3 point, Vector3 axis, float degrees) { }
    public Vector3 PointToWorld(Vector3 local) => local;
    public Vector3 PointToLocal(Vector3 world) => world;
    /// <summary>Turns only, without scale.</summary>
    public Vector3 DirectionToWorld(Vector3 local) => local;
    public Vector3 DirectionToLocal(Vector3 world) => world;
    /// <summary>Turns and scales.</summary>
    public Vector3 VectorToWorld(Vector3 local) => local;
    public Vector3 VectorToLocal(Vector3 world) => world;

    /// <summary>Forgets the kept world values of this node and everything below. To be called when <see cref="LocalPosition"/> changes by itself.</summary>
    protected internal void MarkMoved() { }
    /// <summary>The node or an ancestor moved, for the first time since its world values were read.</summary>
    protected virtual void OnMoved() { }
    protected virtual void OnParentChanged(Transform? old) { }
    /// <summary>A child was added, removed, moved among its siblings, activated or deactivated.</summary>
    protected virtual void OnChildrenChanged() { }
}
