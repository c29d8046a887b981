namespace Client;

public enum UpdateState { UpdateState_Updating = 1, UpdateState_UpdateOk }

/// <summary>Loads the objects around a moving point, a few leaves at a time. What was loaded stays until the tree ends.</summary>
public sealed class UQuadtree
{
    const float LineHeight = 0.1f, LineInset = 1;

    readonly UQtNode _root;
    readonly HashSet<UQtLeaf> _holdingLeaves = [];
    readonly List<UQtLeaf> _swapInQueue = [], near = [];
    UQtLeaf? _focusLeaf;
    Action? updateFinished;
    float _lastSwapTriggeredTime, _lastSwapProcessedTime;

    /// <summary>The point has gone from one leaf into another; none lies outside.</summary>
    public event Action<UQtLeaf?, UQtLeaf?>? FocusCellChanged;
    public event Action<UQtLeaf>? CellSwapIn;

    public UQuadtree(Rect bound)
    {
        _root = new(bound);
        UQtAlgo.BuildRecursively(_root);
    }

    public UpdateState updateState { get; private set; } = UpdateState.UpdateState_Updating;
    public Rect SceneBound => _root.Bound;

    public void Receive(IQtUserData data) => _root.Receive(data);

    /// <summary>Starts the first pass; the callback comes when all near the focus is there.</summary>
    public void initUpdate(Vector2 focus, Action? finished)
    {
        updateFinished = finished;
        updateState = UpdateState.UpdateState_Updating;
        // Due at once, also in the first half second of a run.
        _lastSwapTriggeredTime = float.NegativeInfinity;
        Update(focus);
    }

    /// <summary>Each frame.</summary>
    public void Update(Vector2 focus)
    {
        float now = GameTime.Now;
        if (now - _lastSwapTriggeredTime > UQtConfig.SwapTriggerInterval)
        {
            if (UpdateFocus(focus) && _focusLeaf != null) PerformSwapInOut(_focusLeaf, updateFinished == null);
            _lastSwapTriggeredTime = now;
        }
        if (now - _lastSwapProcessedTime > UQtConfig.SwapProcessInterval)
        {
            ProcessSwapQueues();
            _lastSwapProcessedTime = now;
        }
        if (_swapInQueue.Count > 0 || updateState != UpdateState.UpdateState_Updating) return;
        updateState = UpdateState.UpdateState_UpdateOk;
        updateFinished?.Invoke();
    }

    bool UpdateFocus(Vector2 focus)
    {
        var leaf = UQtAlgo.FindLeafRecursively(_root, focus);
        if (leaf == _focusLeaf) return false;
        var left = _focusLeaf;
        _focusLeaf = leaf;
        FocusCellChanged?.Invoke(left, leaf);
        return true;
    }

    void PerformSwapInOut(UQtLeaf active, bool sync)
    {
        near.Clear();
        UQtAlgo.GenerateLeavesByDist(_root, active, UQtConfig.CellSwapInDist, near);
        foreach (var leaf in near)
        {
            if (_holdingLeaves.Contains(leaf) || _swapInQueue.Contains(leaf)) continue;
            _swapInQueue.Add(leaf);
            leaf.SwapIn(sync);
            CellSwapIn?.Invoke(leaf);
        }
    }

    void ProcessSwapQueues()
    {
        for (int i = 0; i < _swapInQueue.Count; i++)
        {
            if (!_swapInQueue[i].IsSwapInCompleted()) continue;
            _holdingLeaves.Add(_swapInQueue[i]);
            _swapInQueue.RemoveAt(i--);
        }
    }

    /// <summary>For <see cref="Component.OnOverlay"/>: the focus leaf is blue, loaded ones are white, all others grey.</summary>
    public void DrawLeaves() => UQtAlgo.ForeachLeaf(_root, leaf =>
        DrawRect(leaf.Bound, LineHeight, leaf == _focusLeaf ? new(0, 0, 1) : _holdingLeaves.Contains(leaf) ? Color.White : Color.Gray, LineInset));

    static void DrawRect(Rect r, float height, Color color, float inset)
    {
        Vector3 At(float x, float z) => new(x, height, z);
        var (low, high) = (r.Min + new Vector2(inset), r.Max - new Vector2(inset));
        Overlay.Line(At(low.X, low.Y), At(low.X, high.Y), color);
        Overlay.Line(At(low.X, low.Y), At(high.X, low.Y), color);
        Overlay.Line(At(high.X, high.Y), At(low.X, high.Y), color);
        Overlay.Line(At(high.X, high.Y), At(high.X, low.Y), color);
    }

    /// <summary>Unloads all. The tree is done with then.</summary>
    public void destroy() => _root.destroy();
}
