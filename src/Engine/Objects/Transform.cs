namespace Engine;

/// <summary>Place in the hierarchy and in space. World values are kept until the node or an ancestor changes.</summary>
public partial class Transform : Component
{
    Vector3 localPosition, localScale = Vector3.One;
    Quaternion localRotation = Quaternion.Identity;
    Matrix4x4 toWorld = Matrix4x4.Identity, toLocal = Matrix4x4.Identity;
    Quaternion worldRotation = Quaternion.Identity;
    // A node whose world values are known has ancestors with known ones, so the marking of a moved branch can stop at the first unknown.
    bool known, inverseKnown;
    int moves;

    public virtual Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value) return;
            localPosition = value;
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            var length = value.Length();
            value = length > 1e-6f ? value * (1 / length) : Quaternion.Identity;
            if (localRotation == value) return;
            localRotation = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value) return;
            localScale = value;
            MarkMoved();
        }
    }

    /// <summary>Degrees, read back as 0 to 360.</summary>
    public Vector3 LocalEuler { get => Geo.ToEuler(localRotation); set => LocalRotation = Geo.FromEuler(value); }

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = ParentNode is null ? value : ParentNode.PointToLocal(value);
    }

    public Quaternion Rotation
    {
        get
        {
            Know();
            return worldRotation;
        }
        set => LocalRotation = ParentNode is null ? value : Quaternion.Conjugate(ParentNode.Rotation) * value;
    }

    public Vector3 Euler { get => Geo.ToEuler(Rotation); set => Rotation = Geo.FromEuler(value); }

    public Vector3 WorldScale
    {
        get
        {
            var scale = localScale;
            for (var t = ParentNode; t is not null; t = t.ParentNode) scale *= t.localScale;
            return scale;
        }
    }

    /// <summary>A zero direction changes nothing.</summary>
    public Vector3 Forward
    {
        get => Vector3.Transform(Vector3.UnitZ, Rotation);
        set
        {
            if (Geo.Normalized(value) != default) Rotation = Geo.LookRotation(value);
        }
    }

    public Vector3 Right
    {
        get => Vector3.Transform(Vector3.UnitX, Rotation);
        set => Rotation = Geo.FromToRotation(Vector3.UnitX, value);
    }

    public Vector3 Up
    {
        get => Vector3.Transform(Vector3.UnitY, Rotation);
        set => Rotation = Geo.FromToRotation(Vector3.UnitY, value);
    }

    /// <summary>Row vectors: world = local point × matrix.</summary>
    public Matrix4x4 LocalToWorld
    {
        get
        {
            Know();
            return toWorld;
        }
    }

    public Matrix4x4 WorldToLocal
    {
        get
        {
            Know();
            if (inverseKnown) return toLocal;
            inverseKnown = true;
            if (!Matrix4x4.Invert(toWorld, out toLocal)) toLocal = FlatInverse();
            return toLocal;
        }
    }

    // A branch that is scaled to nothing has no inverse; the flat directions then give 0 instead of numbers that poison what is placed below.
    Matrix4x4 FlatInverse()
    {
        var scale = WorldScale;
        static float Part(float s) => Math.Abs(s) < 1e-10f ? 0 : 1 / s;
        return Matrix4x4.CreateTranslation(-toWorld.Translation)
            * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(worldRotation))
            * Matrix4x4.CreateScale(Part(scale.X), Part(scale.Y), Part(scale.Z));
    }

    /// <summary>Changes whenever the node or an ancestor moved.</summary>
    public int Moves
    {
        get
        {
            Know();
            return moves;
        }
    }

    void Know()
    {
        if (known) return;
        var m = Matrix4x4.CreateFromQuaternion(localRotation);
        var s = localScale;
        m.M11 *= s.X; m.M12 *= s.X; m.M13 *= s.X;
        m.M21 *= s.Y; m.M22 *= s.Y; m.M23 *= s.Y;
        m.M31 *= s.Z; m.M32 *= s.Z; m.M33 *= s.Z;
        m.Translation = LocalPosition;
        if (ParentNode is { } parent)
        {
            parent.Know();
            toWorld = m * parent.toWorld;
            worldRotation = parent.worldRotation * localRotation;
        }
        else
        {
            toWorld = m;
            worldRotation = localRotation;
        }
        known = true;
        inverseKnown = false;
        moves++;
    }

    /// <summary>Forgets the kept world values of this node and everything below. To be called when <see cref="LocalPosition"/> changes by itself.</summary>
    protected internal void MarkMoved()
    {
        if (!known) return;
        known = false;
        OnMoved();
        foreach (var child in ChildList) child.MarkMoved();
    }

    /// <summary>The node or an ancestor moved, for the first time since its world values were read.</summary>
    protected virtual void OnMoved() { }

    /// <summary>A target at zero distance changes nothing.</summary>
    public void LookAt(Vector3 point) => LookAt(point, Vector3.UnitY);

    public void LookAt(Vector3 point, Vector3 up)
    {
        var way = point - Position;
        if (Geo.Normalized(way) != default) Rotation = Geo.LookRotation(way, up);
    }

    public void LookAt(Transform target) => LookAt(target.Position);
    public void Translate(Vector3 by, bool world = false) => Position += world ? by : DirectionToWorld(by);

    public void Rotate(Vector3 euler, bool world = false)
    {
        var turn = Geo.FromEuler(euler);
        if (world) Rotation = turn * Rotation;
        else LocalRotation *= turn;
    }

    public void Rotate(Vector3 axis, float degrees, bool world = false)
    {
        var turn = Geo.AxisAngle(axis, degrees);
        if (world) Rotation = turn * Rotation;
        else LocalRotation *= turn;
    }

    public Vector3 PointToWorld(Vector3 local) => Vector3.Transform(local, LocalToWorld);
    public Vector3 PointToLocal(Vector3 world) => Vector3.Transform(world, WorldToLocal);
    /// <summary>Turns only, without scale.</summary>
    public Vector3 DirectionToWorld(Vector3 local) => Vector3.Transform(local, Rotation);
    /// <summary>Turns and scales.</summary>
    public Vector3 VectorToWorld(Vector3 local) => Vector3.TransformNormal(local, LocalToWorld);
}
