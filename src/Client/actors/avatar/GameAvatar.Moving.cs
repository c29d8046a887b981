namespace Client;

// Server moves, and the speed in milliseconds for each grid step.
public partial class GameAvatar
{
    /// <summary>None for avatars that never walk.</summary>
    public AvatarMoveBase? m_MoveController;

    protected float moveSpeed = DEFAULT_MOVESPEED;
    // What others see while the speed goes over to a new one.
    protected float lastMoveSpeed = DEFAULT_MOVESPEED;
    protected float speedTransitionEndTime;
    protected Vector3 moveDstPos;

    bool SpeedChanges => speedTransitionEndTime > GameTime.Now;

    public AvatarMoveBase? getMoveController() => m_MoveController.OrNull();

    public virtual bool canMove() => true;

    public virtual void move(float gridx, float gridy, uint stepIdx)
    {
        if (!canMove()) return;
        if (m_MoveController.Alive())
        {
            moveDstPos = new(MapLoader.gridToPos3DX(gridx), 0, MapLoader.gridToPos3DY(gridy));
            World.getGridHeight(ref moveDstPos);
            m_MoveController.onRecvMoveCmd(moveDstPos, getSrcMoveSpeed());
        }
        EventManager.getInstance().Send(ElementEvent.ELEMENT_UPDATE, this);
    }

    /// <summary>The step of every frame.</summary>
    public virtual void updateMovePos()
    {
        if (!m_MoveController.Alive()) return;
        transitionMoveSpeed();
        m_MoveController.updateMovePos();
    }

    /// <summary>Whoever is put elsewhere doesn't go on from where it was.</summary>
    internal void EndWay()
    {
        StopNormalJump();
        if (m_MoveController.Alive()) m_MoveController.stopMove();
    }

    [LuaHidden]
    public virtual void onMoveComplete(Vector3 p)
    {
        if (!_isDeath) playIdle(true);
    }

    /// <summary>World units a second, gliding while the speed changes.</summary>
    public float getMoveSpeed() => UnitsPerSecond(SpeedChanges ? lastMoveSpeed : moveSpeed);

    /// <summary>World units a second as the server set it.</summary>
    public float getSrcMoveSpeed() => UnitsPerSecond(moveSpeed);

    static float UnitsPerSecond(float stepMilliseconds) => AppConst.gridToWorldScale / (stepMilliseconds / 1000);

    [LuaHidden]
    public void setMoveSpeed(float pMoveSpeed)
    {
        if (moveSpeed == pMoveSpeed) return;
        if (!SpeedChanges) lastMoveSpeed = moveSpeed;
        moveSpeed = pMoveSpeed;
    }

    public void setMoveStartSpeed(float pMoveSpeed) => lastMoveSpeed = pMoveSpeed;
    public void startSpeedTransition(bool isAdd) => speedTransitionEndTime = GameTime.Now + SpeedTransitionTime;

    /// <summary>A buff's change of speed, in milliseconds for each step.</summary>
    [LuaHidden]
    public void executeAheadDecay(AheadDecayVo? value)
    {
        if (value?.type != EAheadDecay.ShipMoveSpeed) return;
        setMoveSpeed(moveSpeed + value.value);
        startSpeedTransition(value.value < 0);
    }

    [LuaHidden]
    public void transitionMoveSpeed()
    {
        float step = DataManager.getInstance().MoveSpeedTransition;
        if (moveSpeed < lastMoveSpeed) lastMoveSpeed = MathF.Max(lastMoveSpeed - step, moveSpeed);
        else if (moveSpeed > lastMoveSpeed) lastMoveSpeed = MathF.Min(lastMoveSpeed + step, moveSpeed);
    }
}
