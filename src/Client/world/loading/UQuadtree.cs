namespace Client;

/// <summary>An object that is loaded when the player comes near.</summary>
public interface IQtUserData
{
    Vector3 GetCenter();
    Vector3 GetExtends();
    void SwapIn(bool sync);
    void SwapOut();
    bool IsSwapInCompleted();
}

/// <summary>Loads the objects around a moving point. All squares of the tree are equally large, so they lie in a plain table.</summary>
public sealed class UQuadtree
{
    const float CellSizeThreshold = 30, CellSwapInDist = 30;
    const float SwapTriggerInterval = 0.5f, SwapProcessInterval = 0.2f;

    sealed class Leaf(Rect bound)
    {
        public readonly Rect Bound = bound;
        public readonly List<IQtUserData> Objects = [];
        public bool SwappedIn;
    }

    readonly Leaf[,] leaves;
    readonly Vector2 cell;
    readonly List<Leaf> loading = [];
    Action? updateFinished;
    Leaf? focusLeaf;
    bool updating = true;
    float lastTriggered, lastProcessed;

    public UQuadtree(Rect bound)
    {
        SceneBound = bound;
        int side = 2;
        while (bound.Width / side >= CellSizeThreshold && bound.Height / side >= CellSizeThreshold) side *= 2;
        cell = new Vector2(bound.Width, bound.Height) / side;
        leaves = new Leaf[side, side];
        for (int y = 0; y < side; y++)
            for (int x = 0; x < side; x++) leaves[y, x] = new(new(bound.X + x * cell.X, bound.Y + y * cell.Y, cell.X, cell.Y));
    }

    /// <summary>Its y runs along the world's z.</summary>
    public Rect SceneBound { get; }

    /// <summary>Puts an object into every square that it overlaps; touching isn't enough.</summary>
    public void Receive(IQtUserData data)
    {
        Vector3 low = data.GetCenter() - data.GetExtends(), high = data.GetCenter() + data.GetExtends();
        foreach (var leaf in leaves)
            if (high.X > leaf.Bound.X && low.X < leaf.Bound.XMax && high.Z > leaf.Bound.Y && low.Z < leaf.Bound.YMax) leaf.Objects.Add(data);
    }

    /// <summary>Starts the first pass; the callback comes when all near the focus is there.</summary>
    public void initUpdate(Vector2 focus, Action? finished)
    {
        updateFinished = finished;
        updating = true;
        lastTriggered = float.NegativeInfinity;
        Update(focus);
    }

    public void Update(Vector2 focus)
    {
        float now = GameTime.Now;
        if (now - lastTriggered > SwapTriggerInterval)
        {
            lastTriggered = now;
            if (LeafAt(focus) is var leaf && leaf != focusLeaf)
            {
                focusLeaf = leaf;
                if (leaf != null) SwapInAround(leaf);
            }
        }
        if (now - lastProcessed > SwapProcessInterval)
        {
            lastProcessed = now;
            loading.RemoveAll(leaf => leaf.Objects.TrueForAll(o => o.IsSwapInCompleted()));
        }
        if (!updating || loading.Count > 0) return;
        updating = false;
        updateFinished?.Invoke();
    }

    Leaf? LeafAt(Vector2 point)
    {
        var at = (point - new Vector2(SceneBound.X, SceneBound.Y)) / cell;
        return at.X >= 0 && at.Y >= 0 && at.X < leaves.GetLength(1) && at.Y < leaves.GetLength(0) ? leaves[(int)at.Y, (int)at.X] : null;
    }

    void SwapInAround(Leaf middle)
    {
        var center = new Vector2(middle.Bound.X, middle.Bound.Y) + cell / 2;
        foreach (var leaf in leaves)
        {
            if (leaf.SwappedIn || leaf.Objects.Count == 0 || leaf.Bound.X > center.X + CellSwapInDist || leaf.Bound.XMax < center.X - CellSwapInDist
                || leaf.Bound.Y > center.Y + CellSwapInDist || leaf.Bound.YMax < center.Y - CellSwapInDist) continue;
            leaf.SwappedIn = true;
            loading.Add(leaf);
            foreach (var data in leaf.Objects) data.SwapIn(updateFinished == null);
        }
    }

    public void destroy()
    {
        foreach (var leaf in leaves)
            foreach (var data in leaf.Objects) data.SwapOut();
    }
}
