/*
 * Turns a reported jump kind into movement: a dash by AvatarQuickNear, a jump by the NormalJump
 * component, a jump through a free jump point, or a plain change of place. Normal jumps begin with
 * OnJumpStart, which stops the mover. StopNormalJump ends a running one early through
 * OnJumpComplete, which returns to idle and lets the mover go on.
 */
namespace Client;

// Jumps and dashes that the server reports, by kind.
public partial class GameAvatar
{
    const float DefaultJumpSpeed = 10;
    const float QuizJumpSpeed = 28, QuizPunishedJumpSpeed = 35;

    protected float jumpSpeed = DefaultJumpSpeed;
    protected NormalJump? normalJump;

    /// <summary>The avatar leaves the map with its jump.</summary>
    public bool jumpDispear;

    public float getJumpSpeed() => jumpSpeed;
    public void setJumpSpeed(float pJumpSpeed) => jumpSpeed = pJumpSpeed;

    public virtual void jump(float gridx, float gridy, int jumpType, int jumpID)
    {
        if (!transGameObject.Alive() || ArenaPkManager.IsInArenaScene) return;
        if (m_MoveController.Alive()) m_MoveController.stopMove();
        switch ((JumpTypeDict)jumpType)
        {
            case JumpTypeDict.MOVE_DART or JumpTypeDict.MOVE_JUMP_SABRECUT:
                transGameObject.GetOrAdd<AvatarQuickNear>().startQuickNear(this, gridx, gridy, jumpType);
                break;
            case JumpTypeDict.MOVE_ROLL or JumpTypeDict.MOVE_JUMP_NORMAL:
                StartNormalJump(gridx, gridy, MapJumpSpeed(), jumpType);
                break;
            case JumpTypeDict.MOVE_JUMPTPMOON:
                // This kind starts no jump here; it only removes the avatar if jumpDispear is set,
                // and the main role stays.
                if (jumpDispear && !isMainRole()) ScenePlayerManager.getInstance().RemPlayer(tempId);
                break;
            case JumpTypeDict.MOVE_JUMP:
                // The running jump ends before the change of place, because its completion reports
                // the position that getPos gives at that moment.
                StopNormalJump();
                updatePosition(MapLoader.gridToPos3DX(gridx), MapLoader.gridToPos3DY(gridy));
                if (isMainRole()) EventManager.getInstance().Send(MoveEvent.MOVE_JUMP_COMPLETE);
                break;
            case JumpTypeDict.MOVE_REPLACEJUMP:
                // Needed for the jump point's sake; the fallback onNormalJump calls it again
                // itself.
                OnJumpStart(EMoveDisabledState.JUMP);
                if (World.getInstance().getFreeJumpPointCom(jumpID) is { } point) point.PlayJump(this);
                else onNormalJump(gridx, gridy);
                break;
            default:
                // Other kinds use the avatar's own jumpSpeed, without the quiz map's values.
                onNormalJump(gridx, gridy);
                break;
        }
    }

    // On the quiz map all jump fast.
    float MapJumpSpeed()
    {
        var game = GameMain.getInstance();
        // Off the quiz map, or with no game, jumpSpeed holds, which is 10 unless set. On it the
        // result is 28, or 35 while m_SelfPlayer has the punish state.
        if (game == null || game.currMapVo?.mapId != game.DatiMapId) return jumpSpeed;
        return StateManager.HasState(game.m_SelfPlayer, (int)StateDict.USTATE_GUILD_PUNISH) ? QuizPunishedJumpSpeed : QuizJumpSpeed;
    }

    [LuaHidden]
    public void onNormalJump(float gridx, float gridy) => StartNormalJump(gridx, gridy, jumpSpeed, (int)JumpTypeDict.MOVE_JUMP_NORMAL);

    void StartNormalJump(float gridx, float gridy, float speed, int jumpType)
    {
        OnJumpStart(EMoveDisabledState.JUMP);
        // OnJumpStart is virtual, so the node is checked again after it.
        if (!transGameObject.Alive()) return;
        normalJump = transGameObject.GetOrAdd<NormalJump>();
        normalJump.onRecvJumpCmd(this, gridx, gridy, speed, jumpType);
    }

    public void StopNormalJump()
    {
        if (!transGameObject.Alive() || !normalJump.Alive()) return;
        // The kind is read before the component goes, and the field is emptied before
        // OnJumpComplete, so a nested call finds nothing to stop.
        int jumpType = normalJump.jumpType;
        Objects.Destroy(normalJump);
        normalJump = null;
        OnJumpComplete(getPos(), jumpType);
    }

    public virtual void OnJumpStart(EMoveDisabledState state)
    {
        if (m_MoveController.Alive()) m_MoveController.stopMove();
    }

    /// <summary>A move that came during the jump goes on now.</summary>
    [LuaHidden]
    public virtual void OnJumpComplete(Vector3 pos, int jumpType)
    {
        // Whoever is dead or still in the death clip isn't put back to idle, and the mover isn't
        // told to go on.
        if (_isDeath || Plays(LoopAnimationState.Loop_Die)) return;
        avatarAni.OrNull()?.PlayIdle(true, true);
        if (m_MoveController.Alive()) m_MoveController.OnJumpComplete();
    }

    public virtual void OnQuickNearComplete() { }

    public virtual void OnNormalJump(bool isRoll) => avatarAni.OrNull()?.PlayNormalJump(isRoll);
    public void PlayJumpPointAnimation(string aniName) => avatarAni.OrNull()?.PlayJumpPointAnimation(aniName);
}
