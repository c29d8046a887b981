namespace Engine;

public partial class Transform
{
    /// <summary>The children that are there: a destroyed one leaves at once.</summary>
    internal readonly List<Transform> ChildList = [];
    internal Transform? ParentNode;

    /// <summary>Setting it keeps the place in the world.</summary>
    public Transform? Parent { get => ParentNode; set => SetParent(value, true); }

    public Transform Root
    {
        get
        {
            var t = this;
            while (t.ParentNode is { } parent) t = parent;
            return t;
        }
    }

    public int ChildCount => ChildList.Count;
    public Transform Child(int index) => ChildList[index];
    /// <summary>A snapshot, so children may move or vanish during a walk.</summary>
    public Transform[] Children => [.. ChildList];

    List<Transform> Siblings => ParentNode?.ChildList ?? Runtime.Current.World.Roots;

    /// <summary>The drawing order of the interface; values beyond the ends are held at them.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            var from = siblings.IndexOf(this);
            value = Math.Clamp(value, 0, siblings.Count - 1);
            if (from < 0 || from == value) return;
            siblings.RemoveAt(from);
            siblings.Insert(value, this);
            ParentNode?.TellChildrenChanged();
        }
    }

    public void SetAsFirst() => SiblingIndex = 0;
    public void SetAsLast() => SiblingIndex = int.MaxValue;

    /// <summary>With keepWorld it stays where it is seen, otherwise its local values stay.</summary>
    public void SetParent(Transform? parent, bool keepWorld)
    {
        if (Gone || ReferenceEquals(parent, ParentNode)) return;
        if (parent is not null && parent.IsBelow(this))
        {
            EngineLog.Error($"{Owner.Path} can't stand below itself.");
            return;
        }
        var (position, rotation, scale) = keepWorld ? (Position, Rotation, WorldScale) : default;
        var old = ParentNode;
        var stays = Root.Owner.Stays;
        Siblings.Remove(this);
        ParentNode = parent;
        Siblings.Add(this);
        if (parent is null) Owner.Stays = stays;
        MarkMoved();
        if (keepWorld)
        {
            Rotation = rotation;
            Position = position;
            var above = parent?.WorldScale ?? Vector3.One;
            LocalScale = new(Part(scale.X, above.X, LocalScale.X), Part(scale.Y, above.Y, LocalScale.Y), Part(scale.Z, above.Z, LocalScale.Z));
        }
        old?.TellChildrenChanged();
        parent?.TellChildrenChanged();
        OnParentChanged(old);
        Owner.RefreshActive();

        static float Part(float whole, float above, float own) => Math.Abs(above) < 1e-10f ? own : whole / above;
    }

    /// <summary>True for the node itself and everything above it that is or stands below the other.</summary>
    public bool IsBelow(Transform other)
    {
        for (var t = this; t is not null; t = t.ParentNode)
            if (ReferenceEquals(t, other)) return true;
        return false;
    }

    /// <summary>Walks child names ("a/b/c"); finds inactive children too.</summary>
    public Transform? Find(string path) => path.Length == 0 ? this : Search(path, false);

    internal Transform? Search(ReadOnlySpan<char> path, bool activeOnly)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        foreach (var child in ChildList)
        {
            if (!name.SequenceEqual(child.Owner.Name)) continue;
            if (slash >= 0)
            {
                if (child.Search(path[(slash + 1)..], activeOnly) is { } found) return found;
            }
            else if (!activeOnly || child.Owner.ActiveInScene)
            {
                return child;
            }
        }
        return null;
    }

    internal void Enter(Transform? parent)
    {
        ParentNode = parent;
        Siblings.Add(this);
        if (parent is null) return;
        OnParentChanged(null);
        parent.TellChildrenChanged();
    }

    /// <summary>Out of the parent's list, while the way up stays usable for the last callbacks.</summary>
    internal void LeaveParent()
    {
        Siblings.Remove(this);
        ParentNode?.TellChildrenChanged();
    }

    internal void TakeOver(Transform old)
    {
        ParentNode = old.ParentNode;
        var siblings = Siblings;
        siblings[siblings.IndexOf(old)] = this;
        foreach (var child in old.ChildList)
        {
            child.ParentNode = this;
            ChildList.Add(child);
        }
        old.ChildList.Clear();
        LocalPosition = old.LocalPosition;
        LocalRotation = old.LocalRotation;
        LocalScale = old.LocalScale;
        foreach (var child in ChildList)
        {
            child.MarkMoved();
            child.OnParentChanged(old);
        }
        OnParentChanged(null);
        ParentNode?.TellChildrenChanged();
    }

    internal void TellChildrenChanged() => OnChildrenChanged();

    protected virtual void OnParentChanged(Transform? old) { }
    /// <summary>A child was added, removed, moved among its siblings, activated or deactivated.</summary>
    protected virtual void OnChildrenChanged() { }
}
