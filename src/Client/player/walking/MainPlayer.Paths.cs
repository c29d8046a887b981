namespace Client;

// Walks to a point: a path over the grid, straightened, walked point by point.
public partial class MainPlayer
{
    const int EscapeCells = 32;
    const float MountDistance = 10, DashMountDistance = 18;
    const string PathObject = "PathParentObject", PathPoint = "Prefab/Editor/PathPoint";

    // The next point is the first one.
    List<Vector3>? willPaths;
    readonly List<ZjNode> rawPath = [], straightPath = [];
    // Where to go after leaving a place from which no path can start; zero for nowhere.
    Vector3 gotoDestPt;
    // Where to go after a blow, a dash or a jump; zero for nowhere.
    Vector3 nextPlace;
    Vector3 moveOutFidPathObstaclePt;
    float moveOutFidPathDis;
    bool moveToAttackMonster;
    AssetGameObjectProxy? pathPointProxy;

    /// <summary>False when there is no way, or the player may not go.</summary>
    public bool gotoPos(Vector3 pos) => getFreshTarget() == null && forceGotoPos(pos);

    /// <summary>Goes there at once, or as soon as what holds the player is over.</summary>
    internal void GoWhenFree(Vector3 pos)
    {
        if (!IsMoveDisabled())
        {
            gotoPos(pos);
            return;
        }
        ClearCurrentTarget();
        nextPlace = pos;
        if (GetCharacterControlHelp() is { } mover) mover.Enabled = true;
    }

    /// <summary>The player may move again.</summary>
    internal void GoToNextPlace()
    {
        if (nextPlace != default) gotoPos(nextPlace);
    }

    /// <summary>The user would rather fight on, or steers.</summary>
    internal void ForgetNextPlace() => nextPlace = default;

    [LuaHidden] public bool forceGotoPos(Vector3 to)
    {
        if (!IsCreated()) return false;
        gotoDestPt = nextPlace = default;
        if (!StateManager.getInstance().canMoveOperator(true)) return false;
        var here = getPos();
        var grid = ZjGridManager.GetInstance();
        if (grid.IsFindPathObstacle(here)) return perDisposeFindPathObstacle(to);
        var end = grid.getPointNoBlock(here, to);
        // Whoever stands before a wall already, and presses on it, goes along it.
        if (grid.GetGridIndex(end) == grid.GetGridIndex(here) && grid.GetGridIndex(to) != grid.GetGridIndex(here)) end = grid.NearestPlace(here, to) ?? here;
        // Beside a fence the nearest cell of a path may lie beyond it.
        var last = grid.IsFindPathObstacle(end) ? CellBefore(end, here) : null;
        if (!grid.FindPath(here, last ?? end, false, false, rawPath)) return false;
        var points = willPaths ??= [];
        points.Clear();
        foreach (var cell in Straightened()) points.Add(cell.m_v3position);
        if (last == null) points[^1] = end;
        else points.Add(end);
        // The path was straightened from the middle of the first cell. Who stands at its edge may have to go there first.
        if (points.Count > 1 && grid.IsWayFree(here, points[1])) points.RemoveAt(0);

        float mountDistance = moveToAttackMonster && !SkillManager.getInstance().isQuickNearCDing() ? DashMountDistance : MountDistance;
        moveToAttackMonster = false;
        if (Vector3.Distance(here with { Y = end.Y }, end) > mountDistance) rideOrDown(PRideState.RIDE, false);
        ShowPath(end);
        moveToNext();
        return true;
    }

    List<ZjNode> Straightened()
    {
        if (rawPath.Count < 3) return rawPath;
        ZjGridManager.GetInstance().linePath(rawPath, straightPath);
        return straightPath;
    }

    // The free cell from which one gets straight to a place that paths avoid.
    Vector3? CellBefore(Vector3 end, Vector3 here)
    {
        if (GetCharacterControlHelp() is not { } mover || !mover.HasRoom(end)) return null;
        var free = new List<Vector3>();
        ZjGridManager.GetInstance().CenterToOutScanGrid(new(MapLoader.pos3DToGrid(end), 0), EscapeCells, cell =>
        {
            if (!Blocked(cell.X, cell.Y)) free.Add(MiddleOf(cell) with { Y = here.Y });
            return false;
        });
        // Walking there on trial takes long, so the first one that leads there ends it.
        foreach (var at in free.Distinct().OrderBy(at => Detour(end, at, here)))
            if (mover.Leads(at, end)) return at;
        return null;
    }

    static Vector3 MiddleOf(Vector3 cell) => MapLoader.gridToPos3D(MathF.Floor(cell.X) + 0.5f, MathF.Floor(cell.Y) + 0.5f);

    // As little as possible of the way leads over what paths avoid.
    static float Detour(Vector3 avoided, Vector3 free, Vector3 other) => 3 * Vector3.Distance(avoided with { Y = free.Y }, free) + Vector3.Distance(free, other with { Y = free.Y });

    // Steps out of a place from which no path can start, to a free cell in sight on the way to the goal.
    bool perDisposeFindPathObstacle(Vector3 to)
    {
        gotoDestPt = to;
        moveOutFidPathObstaclePt = default;
        moveOutFidPathDis = 10000;
        ZjGridManager.GetInstance().CenterToOutScanGrid(new(GetGridPos(), 0), EscapeCells, onFindPathScanGrid);
        if (moveOutFidPathObstaclePt == default) return false;
        if (GetCharacterControlHelp() is { } mover)
        {
            // A path move that runs ends first, without a second listener.
            mover.onMoveFinish -= onFindPathMoveFinish;
            mover.setMoveTarget(moveOutFidPathObstaclePt, ECharacterControlMoveType.PathMove);
            mover.onMoveFinish += onFindPathMoveFinish;
        }
        return true;
    }

    bool onFindPathScanGrid(Vector3 cell)
    {
        if (Blocked(cell.X, cell.Y)) return false;
        var here = getPos();
        var at = MiddleOf(cell) with { Y = here.Y };
        float distance = Detour(here, at, gotoDestPt);
        if (distance >= moveOutFidPathDis || GetCharacterControlHelp()?.Leads(here, at) == false) return false;
        (moveOutFidPathObstaclePt, moveOutFidPathDis) = (at, distance);
        return false;
    }

    void onFindPathMoveFinish()
    {
        if (characterControlHelp.Alive()) characterControlHelp.onMoveFinish -= onFindPathMoveFinish;
        if (gotoDestPt != default) gotoPos(gotoDestPt);
    }

    /// <summary>Walks along given grid points, without looking for a way.</summary>
    public void gotoPosByPath(List<Vector2> path)
    {
        autoMoveCom.OrNull()?.ClearAutoMove(false);
        willPaths = [.. path.Select(point => MapLoader.gridToPos3D(point) with { Y = 500 })];
        ShowPath(willPaths.Count > 0 ? willPaths[^1] : default);
        moveToNext();
    }

    void moveToNext()
    {
        if (!MayWalk)
        {
            willPaths = null;
            return;
        }
        if (willPaths is not [var next, ..])
        {
            Events.Send(MoveEvent.MOVE_TO_NEXT);
            return;
        }
        willPaths.RemoveAt(0);
        GetKeyBoardControllerCom()?.MoveToPos(next);
    }

    // Confusion forbids steering, not being driven about.
    internal static bool MayWalk => StateManager.getInstance().canMoveOperator(false) || StateManager.getInstance().hasConfusionState();

    bool onMoveToNext(string eventName, object? data)
    {
        if (hasValidWillPath())
        {
            moveToNext();
            return true;
        }
        Events.Send(MoveEvent.MOVE_COMPLETE);
        onMoveFinish?.Invoke();
        // The last piece of the way may be short, and end where something begins.
        Events.Send(RoleEvent.MAINROLE_GRIDCHANGE);
        return true;
    }

    public bool isCanGotoPos(float x, float y)
    {
        var grid = ZjGridManager.GetInstance();
        var here = getPos();
        return grid.FindPath(here, grid.getPointNoBlock(here, MapLoader.gridToPos3D(x, y)), false, false, rawPath) && Straightened().Count > 1;
    }

    public List<Vector3>? getWillPaths() => willPaths == null ? null : [.. willPaths];
    public bool hasValidWillPath() => willPaths is { Count: > 0 };

    internal bool IsOnPath => hasValidWillPath() || characterControlHelp.OrNull()?.getCurrentMoveType() == ECharacterControlMoveType.PathMove;

    /// <summary>A walk waits until the player may move.</summary>
    internal bool HasWalkAhead => nextPlace != default || autoMoveCom.OrNull()?.Waits == true;

    // Whether the way that is left is worth a mount.
    bool leftPathNeedRide() => IsOnPath && (willPaths is [.., var end] ? end : getMoveTarget()) is var last && Vector3.Distance(getPos() with { Y = last.Y }, last) > MountDistance;

    /// <summary>The user has other plans: what the player was on the way to isn't taken up again.</summary>
    public void OnUserOptionMove()
    {
        gotoDestPt = default;
        autoMoveCom.OrNull()?.ClearSaveMoveInfo();
        ForgetTalk();
        TaskManager.getInstance().Leave();
    }

    public void StopMovePos(string tip, bool moveBreak)
    {
        ClearCurrentTarget();
        playIdle(false);
        if (moveBreak) onMoveBreak?.Invoke();
    }

    /// <summary>Ends a walk along a path.</summary>
    public void ClearCurrentTarget()
    {
        willPaths = null;
        nextPlace = default;
        if (characterControlHelp.OrNull()?.getCurrentMoveType() == ECharacterControlMoveType.PathMove) characterControlHelp!.stopMove();
    }

    /// <summary>Ends every walk, also one that goes on by itself.</summary>
    public void ClearMoveInfo(string tip)
    {
        lastStopMoveTip = tip;
        characterControlHelp.OrNull()?.ClearTarget();
        autoMoveCom.OrNull()?.ClearAutoMove(true);
    }

    public Vector3 getMoveTarget() => characterControlHelp.OrNull()?.getMoveTarget() ?? default;

    void ShowPath(Vector3 to)
    {
        if (SceneObject.Find(PathObject) is { } old) Objects.Destroy(old);
        if (moveSender.OrNull()?.showPath != true || willPaths == null) return;
        DebugPath(to);
        var parent = new SceneObject(PathObject).Transform;
        if (pathPointProxy == null)
        {
            pathPointProxy = AssetGameObjectProxy.Create();
            pathPointProxy.LoadRes(PathPoint, GameAssetType.GameAsset_Prefab);
        }
        if (pathPointProxy.getInstObj() is not { } template) return;
        foreach (var point in willPaths)
        {
            var at = point with { Y = 1000.8f };
            getSelfHeight(ref at);
            var mark = Objects.Clone(template);
            mark.Transform.Position = at;
            mark.Transform.SetParent(parent, true);
        }
    }

    void DebugPath(Vector3 to)
    {
        if (SceneObject.Find("Path")?.GetComponent<ZjPath>() is not { } path) return;
        if (path.startPos.Alive()) path.startPos.Transform.Position = getPos();
        if (path.endPos.Alive()) path.endPos.Transform.Position = to;
    }
}
