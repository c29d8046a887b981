namespace Client;

// Place, facing and size. The server speaks in grid cells and whole degrees.
public partial class GameAvatar
{
    const float TurnSeconds = 0.5f;
    // Stands where a cell has no height.
    const float UnknownHeight = 1000.5f;
    /// <summary>Whoever walks and turns looks to a point this far away: in a long frame he passes a near one before the turn begins.</summary>
    internal const float FarAhead = 1000;

    /// <summary>0 until measured.</summary>
    public float bodyHeight;

    public virtual Transform? getTransformForPos() => transGameObject.OrNull()?.Transform;
    public virtual Transform? getTransformForDir() => dirGameObject.OrNull()?.Transform;

    public Vector3 getPos() => transGameObject.OrNull()?.Transform.Position ?? default;

    /// <summary>The point on the ground.</summary>
    public Vector3 getPos(float x, float z)
    {
        var pos = new Vector3(x, UnknownHeight, z);
        getSelfHeight(ref pos);
        return pos;
    }

    /// <summary>Puts the point on the ground, as long as no scene is loading.</summary>
    [LuaHidden]
    public virtual void getSelfHeight(ref Vector3 pos)
    {
        if (!DataManager.getInstance().m_isSceneLoading) World.getGridHeight(ref pos, 0.1f);
    }

    [LuaHidden] public virtual string getPosErrorInfo() => "";

    /// <summary>While true, nothing places or turns the avatar.</summary>
    public virtual bool isLockDirAndPos() => false;

    public virtual void updatePosition(float sx, float sz)
    {
        if (!ArenaPkManager.IsInArenaScene) updatePosition(getPos(sx, sz));
    }

    public void updatePosition(Vector3 pos)
    {
        if (!isLockDirAndPos() && transGameObject.Alive()) transGameObject.Transform.Position = pos;
    }

    /// <summary>Back to where the record says.</summary>
    public virtual void updateAvatarPos()
    {
        if (getElementBaseVo() is { } record) updatePosition(MapLoader.gridToPos3DX(record.x), MapLoader.gridToPos3DY(record.y));
    }

    public Vector2 GetGridPos()
    {
        GetGridPos(out var grid);
        return grid;
    }

    [LuaHidden]
    public void GetGridPos(out Vector2 pos)
    {
        var at = getPos();
        pos = new(MapLoader.pos3DToGridX(at.X), MapLoader.pos3DToGridY(at.Z));
    }

    public virtual Vector2 GetRealGridPos() => default;

    public float ServerRotationToClicken(ushort rotation) => YawOf(rotation);

    static uint YawOf(ushort rotation) => unchecked(450u - rotation) % 360;

    public ushort getServerRotation() => dirGameObject.Alive() ? ServerRotationOf(dirGameObject.Transform.Euler.Y) : (ushort)0;

    internal static ushort ServerRotationOf(Vector3 direction) => ServerRotationOf(float.RadiansToDegrees(MathF.Atan2(direction.X, direction.Z)));

    static ushort ServerRotationOf(float yaw)
    {
        // A yaw that was set as whole degrees may come back a hair beside them.
        int rotation = (int)MathF.Floor(450 - yaw + 0.001f) % 360;
        return (ushort)(rotation < 0 ? rotation + 360 : rotation);
    }

    public virtual void turnServerRotation(ushort rotation, bool immediately)
    {
        if (isLockDirAndPos() || !dirGameObject.Alive() || isMoving()) return;
        var node = dirGameObject.Transform;
        float yaw = YawOf(rotation), from = node.LocalEuler.Y;
        if (MathF.Abs(yaw - from) > 180) yaw += from < yaw ? -360 : 360;
        Tweens.Kill(node);
        var euler = node.Euler with { Y = yaw };
        if (immediately) node.Euler = euler;
        else Tweens.Rotate(node, euler, TurnSeconds);
    }

    public void setRotation(Quaternion value)
    {
        if (dirGameObject.Alive()) dirGameObject.Transform.Rotation = value;
    }

    /// <summary>Faces a direction, at once or within some seconds. The latest request wins.</summary>
    public virtual void setDir(Vector3 dir, float time)
    {
        if (dir == default || isLockDirAndPos() || !Model.Alive() || !dirGameObject.Alive()) return;
        var node = dirGameObject.Transform;
        Tweens.Kill(node);
        if (time != 0) Tweens.LookAt(node, node.Position + dir * FarAhead, time, true);
        else node.Forward = dir;
    }

    public Vector3 getVec3Dir() => dirGameObject.OrNull()?.Transform.Forward ?? default;

    public void LookAt(Vector3 pos)
    {
        if (Model.Alive() && dirGameObject.Alive()) dirGameObject.Transform.LookAt(pos);
    }

    public void LookAtAvatar(GameAvatar? avatar)
    {
        if (avatar != null) LookAtPos(avatar.getPos());
    }

    public void LookAtPos(Vector3 pos) => setDir(Geo.Normalized(pos - getPos()) with { Y = 0 }, 0);

    public virtual float getBodyHeight()
    {
        if (bodyHeight == 0 && Model is { } model) bodyHeight = model.GetComponent<BoxShape>()?.Bounds.Size.Y ?? model.Transform.LocalScale.Y;
        return bodyHeight;
    }

    [LuaHidden] public float GetBoxColliderWith() => Model?.GetComponent<BoxShape>()?.Bounds.Size.X ?? 1;
    public float GetBoxColliderHeight() => Model?.GetComponent<BoxShape>()?.Bounds.Size.Y ?? 0;
}
