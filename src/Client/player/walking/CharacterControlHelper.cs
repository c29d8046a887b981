namespace Client;

/// <summary>
/// Walks the own player step by step: ahead along its facing, or toward a point. The map's grid stops it; the walking body
/// slides along what is solid. It runs only while there is a target.
/// </summary>
public sealed partial class CharacterControlHelper : Component
{
    const int MaxTryMoveCount = 10;
    const float Stuck = 0.1f, TurnSeconds = 0.2f, SyncDistance = 3;
    // In cells; less than the body's radius.
    const float LongestStep = 0.25f;
    const float There = 0.1f;

    Transform? targetTrans, targetRot;
    MainPlayerMoveSender? moveSender;
    GameAvatar? gameAvatar;
    // Zero for no target.
    Vector3 moveToTarget;
    Vector3 walkDir, lastPosition;
    // Where a leg of a path leads. It may be over before the player has turned there.
    Vector3 heading;
    int tryMoveCount;
    ECharacterControlMoveType locker;

    public Action<PMoveState>? onAni;
    /// <summary>After each step.</summary>
    public Action? onMoveUpdate;
    /// <summary>A move ended on its way.</summary>
    public Action? onMoveStop;
    /// <summary>A move arrived.</summary>
    public Action? onMoveFinish;

    static MainPlayer? Self => GameMain.getInstance().OrNull()?.m_SelfPlayer;

    public void setTargetTrans(GameAvatar? target)
    {
        gameAvatar = target;
        targetRot = targetTrans = null;
        TakeNodes();
    }

    void TakeNodes()
    {
        if (!targetRot.Alive()) targetRot = gameAvatar?.getTransformForDir();
        if (!targetTrans.Alive()) targetTrans = gameAvatar?.getTransformForPos();
        if (!moveSender.Alive() && targetTrans.Alive()) moveSender = targetTrans.Owner.GetOrAdd<MainPlayerMoveSender>();
    }

    public ECharacterControlMoveType getCurrentMoveType() => locker;
    public Vector3 getMoveTarget() => moveToTarget;

    public void setMoveTarget(Vector3 des, ECharacterControlMoveType pLocker)
    {
        TakeNodes();
        if (!targetRot.Alive() || !targetTrans.Alive()) return;
        Tweens.Kill(targetRot);
        if (locker == ECharacterControlMoveType.PathMove) stopMove(goesOn: des != default);
        moveToTarget = des;
        locker = pLocker;
        heading = pLocker == ECharacterControlMoveType.PathMove ? Geo.Normalized((des - targetTrans.Position) with { Y = 0 }) : default;
        if (heading != default) Tweens.LookAt(targetRot, targetRot.Position + heading * GameAvatar.FarAhead, TurnSeconds, true);
        if (des != default) Enabled = true;
    }

    /// <summary>The next frame finds no target and stops.</summary>
    public void ClearTarget()
    {
        moveToTarget = default;
        if (targetRot.Alive()) Tweens.Kill(targetRot);
    }

    public void stopMove() => stopMove(false);

    void stopMove(bool goesOn)
    {
        moveEnd(false, goesOn);
        UIManager.getInstance().SetAutoMoveMark(false);
    }

    /// <summary>Nobody steers any more. Whoever is held stands already, and the server takes no more steps from there.</summary>
    public void StopSteering()
    {
        if (MainPlayer.IsMoveDisabled()) ClearTarget();
        else stopMove();
    }

    /// <summary>The walk is held up here.</summary>
    internal void TellPlace()
    {
        if (moveToTarget != default) moveSender.OrNull()?.endMove(heading);
    }

    public void moveEnd(bool isFinish) => moveEnd(isFinish, isFinish && Self?.hasValidWillPath() == true);

    void moveEnd(bool isFinish, bool goesOn)
    {
        if (moveToTarget != default && moveSender.Alive())
        {
            if (goesOn) moveSender.move(true, SyncDistance);
            else moveSender.endMove(heading);
        }
        moveToTarget = default;
        locker = ECharacterControlMoveType.NotMove;
        (isFinish ? onMoveFinish : onMoveStop)?.Invoke();
    }

    public override void OnFrame()
    {
        // What a long frame takes is walked in short steps: a single one would end in the wall that one slides along.
        float time = GameTime.Delta, used;
        do
        {
            if (Self is not { } self) return;
            if (MainPlayer.IsMoveDisabled() && !MainPlayer.IsMoveDisableByState(EMoveDisabledState.TUOGUAN)) return;
            if (self.getFreshTarget() != null || self.isLockDirAndPos() || !MainPlayer.MayWalk) return;
            if (moveToTarget == default) self.GoToNextPlace();
            if (moveToTarget == default)
            {
                Enabled = false;
                onAni?.Invoke(PMoveState.IDEL);
                stopMove();
                return;
            }
            if (!moveSender.Alive() || !targetTrans.Alive() || !targetRot.Alive()) return;
            if (locker == ECharacterControlMoveType.PathMove) walkDir = moveToTarget with { Y = targetTrans.Position.Y } - targetTrans.Position;
            updateMove(time, out used);
            time -= used;
        }
        while (used > 0 && time > 0 && moveToTarget != default);
        if (moveToTarget != default) onAni?.Invoke(PMoveState.RUN);
    }

    /// <summary>One step; true when it was made and the way goes on. It uses no more time than a short step takes, and none when the way ends early.</summary>
    public bool updateMove(float time, out float used)
    {
        used = 0;
        if (Self?.getCharacterController() is not { } body || GameMain.checkDebugState(EDebugStateMark.UseCharacterControlHelper)) return false;
        bool onPath = locker == ECharacterControlMoveType.PathMove;
        if (locker == ECharacterControlMoveType.JoystickMove) walkDir = targetRot.OrNull()?.Forward ?? default;
        walkDir = Geo.Normalized(walkDir) with { Y = 0 };
        float speed = moveSender.OrNull()?.moveSpeed ?? 0;
        if (speed > 0) time = MathF.Min(time, LongestStep / speed);
        var here = Transform.Position;
        var next = here + walkDir * time * speed;
        bool arrived = false;
        if (onPath && Vector3.Dot(walkDir, moveToTarget - next) <= 0)
        {
            moveToTarget.Y = here.Y;
            float step = Vector3.Distance(here, next with { Y = here.Y });
            // Who stands on the point already has arrived without a step.
            time = step > 0 ? time * Vector3.Distance(here, moveToTarget) / step : 0;
            next = moveToTarget;
            arrived = speed > 0;
        }
        if (ZjGridManager.GetInstance().getNextGridHasObstacle(next))
        {
            stopMove();
            return false;
        }
        var touched = body.Move(walkDir * time * speed);
        var now = Transform.Position;
        if (!float.IsFinite(now.X + now.Y + now.Z)) return false;
        // Sliding along a wall is no slower than half a step.
        if (!onPath || (touched & WalkSides.Sides) == 0) tryMoveCount = 0;
        else if (Vector3.Distance(now, lastPosition) < MathF.Min(Stuck, time * speed / 2) && tryMoveCount++ > MaxTryMoveCount)
        {
            stopMove();
            return false;
        }
        lastPosition = now;
        used = time;
        var target = moveToTarget;
        onMoveUpdate?.Invoke();
        // A listener may have sent the player elsewhere.
        if (moveToTarget != target) return false;
        if (arrived)
        {
            moveEnd(true);
            return false;
        }
        moveSender.OrNull()?.move(false, SyncDistance);
        return true;
    }

    /// <summary>Whether one gets straight from one place to another, sliding along what is solid.</summary>
    internal bool Leads(Vector3 from, Vector3 to)
    {
        if (Self is not { } self || self.getCharacterController() is not { } body) return false;
        // Walls are only as high as they look, and elsewhere the ground lies higher or lower.
        self.getSelfHeight(ref from);
        var (before, grid) = (Transform.Position, ZjGridManager.GetInstance());
        Transform.Position = from;
        bool arrives = false;
        for (int steps = (int)(Vector3.Distance(from, to) / LongestStep) + 4; steps > 0 && !arrives; steps--)
        {
            var way = (to - Transform.Position) with { Y = 0 };
            float rest = way.Length();
            // Something holds the body up.
            if (rest > steps * LongestStep + There) break;
            if (rest > LongestStep) way *= LongestStep / rest;
            if (grid.getNextGridHasObstacle(Transform.Position + way)) break;
            body.Move(way);
            arrives = Vector3.Distance(Transform.Position with { Y = to.Y }, to) < There;
        }
        Transform.Position = before;
        return arrives;
    }

    /// <summary>Whether one can stand at a place, and isn't pushed away by what is solid beside it.</summary>
    internal bool HasRoom(Vector3 at)
    {
        if (Self is not { } self || self.getCharacterController() is not { } body) return false;
        self.getSelfHeight(ref at);
        var before = Transform.Position;
        Transform.Position = at;
        body.Move(new(0, LongestStep / 10, 0));
        // Whoever is wedged in can't even rise.
        bool stays = Transform.Position.Y > at.Y && Vector3.Distance(Transform.Position with { Y = at.Y }, at) < There;
        Transform.Position = before;
        return stays;
    }

    /// <summary>Turns a direction back from what blocks it, if one of its mirror images is free.</summary>
    public bool FixMoveDir(ref Vector3 dir)
    {
        float length = GameTime.Delta * (moveSender.OrNull()?.moveSpeed ?? 0);
        foreach (var other in (ReadOnlySpan<Vector3>)[dir with { X = -dir.X }, dir with { Z = -dir.Z }])
        {
            if (ZjGridManager.GetInstance().IsObtacle(Transform.Position + other * length, false, false, true)) continue;
            dir = other;
            return true;
        }
        return false;
    }
}
