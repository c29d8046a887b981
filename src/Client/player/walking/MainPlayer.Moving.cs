namespace Client;

// The player moves here first and tells the server afterwards.
public partial class MainPlayer
{
    const float AnnounceDistance = 1;
    /// <summary>Whoever is put this far off is in another place; the server also sets steps right.</summary>
    const float Elsewhere = 5;
    const int RepairCells = 32;

    Vector3 lastMovePos;

    public override void move(float gridx, float gridy, uint stepIdx)
    {
        // Only steering by hand can drift; a path knows where it leads, and a jump has its own answer.
        if (getJumpTargetDistance() < 1 || characterControlHelp.OrNull()?.getCurrentMoveType() != ECharacterControlMoveType.JoystickMove) return;
        moveSender.OrNull()?.recvMoveCmd(gridx, gridy, stepIdx);
    }

    /// <summary>The server puts the player there.</summary>
    public void updatePosByServer(float gridx, float gridy)
    {
        updatePosition(MapLoader.gridToPos3DX(gridx), MapLoader.gridToPos3DY(gridy));
        moveSender.OrNull()?.updateLastPos();
    }

    /// <summary>The next step that is sent begins here; the first of all is told where it is taken.</summary>
    public override void updateAvatarPos()
    {
        var before = getPos();
        base.updateAvatarPos();
        if (Vector3.Distance(before, getPos()) > Elsewhere) CameraManager.getInstance().LeaveArea();
        updateArea();
        if (moveSender.OrNull() is { HasSent: true } sender) sender.updateLastPos();
    }

    /// <summary>Off the map there is nothing to see and no way back, so the player stays where it is.</summary>
    public override void updatePosition(float sx, float sz)
    {
        if (GameMain.getInstance().OrNull()?.currMapVo == null || AvatarMoveBase.checkMoveCmd(MapLoader.pos3DToGridX(sx), MapLoader.pos3DToGridY(sz), 1, out string error))
            base.updatePosition(sx, sz);
        else Util.LogError(error);
    }

    /// <summary>The own mover moves the player.</summary>
    public override void updateMovePos() { }

    public override void setDir(Vector3 dir, float time)
    {
        if (!AtSea && !isMoving()) base.setDir(dir, time);
    }

    [LuaHidden]
    public override void getSelfHeight(ref Vector3 pos)
    {
        if (GameMain.checkDebugState(EDebugStateMark.UseMainPlayerSelfHeight)) base.getSelfHeight(ref pos);
        else World.getTerrainHeight(ref pos);
    }

    // After each step of the mover.
    void updateMove()
    {
        if (!isLoaded() || !transGameObject.Alive()) return;
        var pos = transGameObject.Transform.Position;
        getSelfHeight(ref pos);
        updatePosition(pos);
        // Walking on makes the pause of the automatic battle begin again.
        if (getAutoAttackState() is AutoAttackTarget.EAutoAttackState.TempStopAuto or AutoAttackTarget.EAutoAttackState.GoPathTempStopAuto)
            setAutoAttackState(getAutoAttackState());
        onMoveUpdate?.Invoke();
        if (Vector3.Distance(lastMovePos, pos) >= AnnounceDistance)
        {
            Events.Send(RoleEvent.MAINROLE_GRIDCHANGE);
            lastMovePos = pos;
        }
        stopDance(true);
        if (hasLuaFunction("updateMove")) tryCallLuaFunction("updateMove");
    }

    public override void transGridPos(float x, float y)
    {
        base.transGridPos(x, y);
        Events.Send(RoleEvent.MAINROLE_GRIDCHANGE);
    }

    /// <summary>The record stands on the target of a jump already: only the HP is taken from it.</summary>
    public override void UpdatePlayerBaseInfo(bool isUpdatePos)
    {
        if (getJumpTargetDistance() > 1) base.UpdatePlayerBaseInfo(isUpdatePos);
        else if (titleUUid != NoTitle && roleVo is { } role) setHp(role.hp, role.maxHp);
    }

    /// <summary>In cells, from the server's place of the player to the target of the pending jump.</summary>
    public float getJumpTargetDistance() => roleVo is { } role ? Vector2.Distance(jumpTargetGridPt, new(role.x, role.y)) : float.MaxValue;

    /// <summary>In cells, from the server's place of the player; 0 without one.</summary>
    public static float getTargetPosDistance(float x, float y) =>
        GameMain.getInstance().OrNull()?.m_SelfPlayer.roleVo is { } role ? Vector2.Distance(new(x, y), new(role.x, role.y)) : 0;

    public void faceSetEndMove() => moveSender.OrNull()?.updateRotation();

    /// <summary>Whoever stands inside an obstacle is sent to the nearest free cell.</summary>
    void FixMainPlayerGridPos()
    {
        var grid = GetGridPos();
        if (Blocked(grid.X, grid.Y)) ZjGridManager.GetInstance().CenterToOutScanGrid(new(grid, 0), RepairCells, onScanGrid);
    }

    static bool Blocked(float x, float y) => ZjGridManager.GetInstance().IsObtacle((int)MathF.Floor(y), (int)MathF.Floor(x), false, false, true);

    bool onScanGrid(Vector3 cell)
    {
        if (Blocked(cell.X, cell.Y)) return false;
        if (moveSender.Alive())
        {
            moveSender.jumptoPos(MapLoader.gridToPos3D(cell.X, cell.Y), (int)JumpTypeDict.MOVE_JUMP, 0);
            Util.Log($"修复主角位置成功:{cell.X},{cell.Y}");
        }
        return true;
    }

    /// <summary>In milliseconds for each grid step.</summary>
    public void updateMoveSpeed(uint speed)
    {
        if (roleVo is { } role) role.movespeed = (ushort)speed;
        if (mainData is { } data) data.moveSpeed = (ushort)speed;
        setMoveSpeed((ushort)speed);
    }
}
