namespace Client;

/// <summary>An object that is loaded when the player comes near.</summary>
public interface IQtUserData
{
    Vector3 GetCenter();
    /// <summary>Half its size.</summary>
    Vector3 GetExtends();
    void SwapIn(bool sync);
    void SwapOut();
    bool IsSwapInCompleted();
}

public static class UQtConfig
{
    /// <summary>Squares are cut into four until they are smaller.</summary>
    public const float CellSizeThreshold = 30;
    /// <summary>How far from the middle of the focus leaf others are loaded.</summary>
    public const float CellSwapInDist = 30;
    public const float SwapTriggerInterval = 0.5f;
    public const float SwapProcessInterval = 0.2f;
}

/// <summary>A rectangle of the ground that is cut into four. Its y runs along the world's z.</summary>
public class UQtNode(Rect bound)
{
    UQtNode[] subNodes = [];

    public Rect Bound { get; } = bound;
    public ReadOnlySpan<UQtNode> SubNodes => subNodes;

    public virtual void SetSubNodes(UQtNode[] nodes) => subNodes = nodes;

    /// <summary>Hands an object to all leaves that it overlaps; touching isn't enough.</summary>
    public virtual void Receive(IQtUserData data)
    {
        if (!Overlaps(data)) return;
        foreach (var node in subNodes) node.Receive(data);
    }

    public virtual void destroy()
    {
        foreach (var node in subNodes) node.destroy();
    }

    protected bool Overlaps(IQtUserData data)
    {
        Vector3 low = data.GetCenter() - data.GetExtends(), high = data.GetCenter() + data.GetExtends();
        return high.X > Bound.X && low.X < Bound.XMax && high.Z > Bound.Y && low.Z < Bound.YMax;
    }
}

/// <summary>The smallest rectangle, with the objects that reach into it.</summary>
public sealed class UQtLeaf(Rect bound) : UQtNode(bound)
{
    readonly List<IQtUserData> _ownedObjects = [];

    public bool hasOwnedObjects => _ownedObjects.Count > 0;

    public override void SetSubNodes(UQtNode[] nodes) { }

    public override void Receive(IQtUserData data)
    {
        if (Overlaps(data)) _ownedObjects.Add(data);
    }

    public void SwapIn(bool sync)
    {
        foreach (var data in _ownedObjects) data.SwapIn(sync);
    }

    public override void destroy()
    {
        foreach (var data in _ownedObjects) data.SwapOut();
    }

    public bool IsSwapInCompleted()
    {
        foreach (var data in _ownedObjects)
            if (!data.IsSwapInCompleted()) return false;
        return true;
    }
}

/// <summary>Builds the tree and finds its leaves.</summary>
public static class UQtAlgo
{
    public static void BuildRecursively(UQtNode node)
    {
        var b = node.Bound;
        float w = b.Width * 0.5f, h = b.Height * 0.5f;
        bool goesOn = w >= UQtConfig.CellSizeThreshold && h >= UQtConfig.CellSizeThreshold;
        node.SetSubNodes([Make(b.X, b.Y), Make(b.X + w, b.Y), Make(b.X, b.Y + h), Make(b.X + w, b.Y + h)]);

        UQtNode Make(float x, float y)
        {
            if (!goesOn) return new UQtLeaf(new(x, y, w, h));
            var inner = new UQtNode(new(x, y, w, h));
            BuildRecursively(inner);
            return inner;
        }
    }

    public static UQtLeaf? FindLeafRecursively(UQtNode node, Vector2 point)
    {
        if (!node.Bound.Contains(point)) return null;
        if (node is UQtLeaf leaf) return leaf;
        foreach (var sub in node.SubNodes)
            if (FindLeafRecursively(sub, point) is { } found) return found;
        return null;
    }

    /// <summary>Adds the leaves with objects that a square around the active leaf's middle reaches; touching is enough.</summary>
    public static void GenerateLeavesByDist(UQtNode node, UQtLeaf active, float distance, List<UQtLeaf> leaves)
    {
        Rect b = node.Bound;
        var c = active.Bound.Center;
        if (b.X > c.X + distance || b.XMax < c.X - distance || b.Y > c.Y + distance || b.YMax < c.Y - distance) return;
        if (node is UQtLeaf { hasOwnedObjects: true } leaf) leaves.Add(leaf);
        foreach (var sub in node.SubNodes) GenerateLeavesByDist(sub, active, distance, leaves);
    }

    public static void ForeachLeaf(UQtNode node, Action<UQtLeaf> visit)
    {
        if (node is UQtLeaf leaf) visit(leaf);
        foreach (var sub in node.SubNodes) ForeachLeaf(sub, visit);
    }
}
