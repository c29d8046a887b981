namespace Client;

/// <summary>Tells the server where the own player goes and looks, and asks it for jumps. The server answers only to correct.</summary>
public sealed partial class MainPlayerMoveSender : Component
{
    const int StepEvery = 10;
    /// <summary>A place this far from the last one that was sent is a new place; a corner counts earlier, and a walk's end nearly always.</summary>
    const float CornerDistance = 1, LeastDistance = 0.05f;
    /// <summary>A smaller difference to the server's place isn't corrected.</summary>
    const float Drift = 2;
    const int SmallestTurn = 6;

    MainPlayer? player;
    readonly stMoveCmd moveCmd = new();
    readonly rqFreshChangeDirNineUserCmd changeRotationCmd = new();

    /// <summary>Shows the points of a found path.</summary>
    public bool showPath;
    public bool testExecuteTask;

    // In grid cells; zero until the first step.
    Vector2 lastSendPos;
    Vector2 curPos;
    ushort lastRotation;

    internal bool HasSent => lastSendPos != default;

    public void setOwner(MainPlayer? owner) => player = owner;

    /// <summary>World units a second.</summary>
    public float moveSpeed => player?.getMoveSpeed() - 0.5f is { } speed && speed > 0 && float.IsFinite(speed) ? speed : 0;

    public override void OnFirstFrame() => testExecuteTask = MainPlayer.TestExecuteTask;

    public override void OnFrame()
    {
        if (GameTime.Frame % StepEvery != 0 || player == null) return;
        MainPlayer.TestExecuteTask = testExecuteTask;
        player.transitionMoveSpeed();
        if (MainPlayer.IsMoveDisableByState(EMoveDisabledState.SKILL_AIM)) updateRotation();
    }

    public bool desableMoveState() =>
        GameMain.getInstance().OrNull()?.m_SelfPlayer is { } self && (self.IsHaveState(StateDict.USTATE_SKILL_TUOGUAN) || self.IsHaveState(StateDict.USTATE_STOP));

    /// <summary>Sends a step, if the player is far enough from the last place that was sent.</summary>
    public void move(bool force, float synchroDis) => Send(force ? CornerDistance : synchroDis, player?.getServerRotation() ?? 0);

    void Send(float least, ushort rotation)
    {
        if (AppConst.singlePlayer || desableMoveState() || DataManager.getInstance().m_isSceneLoading || player == null
            || GameMain.checkDebugState(EDebugStateMark.UseMainPlayerMoveSender)) return;
        moveCmd.ClearBuffer();
        if (player.getTransformForPos() is not { } place) return;
        curPos = MapLoader.pos3DToGrid(place.Position);
        float distance = Vector2.Distance(lastSendPos, curPos);
        if (distance < least) return;
        if (lastSendPos == default) lastSendPos = curPos;
        moveCmd.byRotation = lastRotation = rotation;
        (moveCmd.last_x, moveCmd.last_y, moveCmd.x, moveCmd.y) = (lastSendPos.X, lastSendPos.Y, curPos.X, curPos.Y);
        moveCmd.timestamp_ms = (uint)(GameTime.UnscaledNow % 1 * 1000);
        moveCmd.moveStepIdx = ++MainPlayer.moveStepIdx;
        lastSendPos = curPos;
        moveCmd.SendCmd();
        if (AppConst.debugMyMove)
            Util.Log($"sendMoveToCmd:{moveCmd.x},{moveCmd.y} ----- {GameTime.Now} step:{moveCmd.moveStepIdx} condition:1 dis:{distance} least:{least}");
    }

    /// <summary>The end of a walk is always sent, with the direction in which the player still turns.</summary>
    public void endMove(Vector3 heading = default)
    {
        if (player == null) return;
        ushort rotation = heading == default ? player.getServerRotation() : GameAvatar.ServerRotationOf(heading);
        Send(Turn(rotation) < SmallestTurn ? LeastDistance : 0, rotation);
    }

    int Turn(int rotation) => 180 - Math.Abs(Math.Abs(lastRotation - rotation) - 180);

    public void synLastRotation() => lastRotation = player?.getServerRotation() ?? lastRotation;

    /// <summary>The player was put somewhere else.</summary>
    public void updateLastPos()
    {
        if (player?.getTransformForPos() is { } place) lastSendPos = MapLoader.pos3DToGrid(place.Position);
    }

    /// <summary>Tells where the player looks, once it has turned far enough.</summary>
    public void updateRotation()
    {
        if (AppConst.singlePlayer || player == null) return;
        changeRotationCmd.ClearBuffer();
        int now = player.getServerRotation(), before = lastRotation;
        int turn = Math.Abs(before - now);
        if (turn < SmallestTurn) return;
        if (turn > 180) before += now < before ? -360 : 360;
        lastRotation = changeRotationCmd.rotation = (ushort)now;
        changeRotationCmd.clockwise = (byte)(now < before ? 1 : 0);
        changeRotationCmd.SendCmd();
    }

    /// <summary>The server's place for an own step: only a newer and distant one counts.</summary>
    public void recvMoveCmd(float gridx, float gridy, uint moveStep)
    {
        if (moveStep < MainPlayer.moveStepIdx || (MathF.Abs(gridx - lastSendPos.X) < Drift && MathF.Abs(gridy - lastSendPos.Y) < Drift)) return;
        if (AppConst.debugMyMove) Util.Log($"recv move cmd:{gridx},{gridy}  ----  {GameTime.Now} step:{moveStep}");
        player?.updatePosByServer(gridx, gridy);
    }

    /// <summary>Asks for a jump or a dash. A blocked target is refused here.</summary>
    public bool jumptoPos(Vector3 destination, int type, int pointID)
    {
        if (player == null) return false;
        var cell = ZjGridManager.GetInstance().GetGridNode(destination);
        if (cell == null || cell.hasFlag(TileBlockType.TILE_BLOCK))
        {
            var at = cell?.m_v2gridpos ?? default;
            Util.Log($"目标点在阻挡点上 pos:{destination.X},{destination.Y},{destination.Z} girdPt:{at.X},{at.Y} type:{type}");
            return false;
        }
        var grid = MapLoader.pos3DToGrid(destination);
        if (AppConst.singlePlayer)
        {
            player.jump(grid.X, grid.Y, type, 0);
            return true;
        }
        var kind = (JumpTypeDict)type;
        if (kind != JumpTypeDict.MOVE_JUMP) player.StopMovePos("jumptoPos", true);
        if (kind == JumpTypeDict.MOVE_DART)
        {
            new rqApproachMoveCmd { flyType = (byte)type, flyPosX = (ushort)grid.X, flyPosY = (ushort)grid.Y }.SendCmd();
            return true;
        }
        new RqJumpRqst(grid.X, grid.Y, kind, (short)pointID).SendCmd();
        Util.Log($"客户端请求跳跃目标x:{grid.X} y:{grid.Y}");
        return true;
    }
}
