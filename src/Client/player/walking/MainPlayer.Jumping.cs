/*
 * Takes the player through a jump or dash from request to landing. jumptoPos keeps the target cell
 * in jumpTargetGridPt, holds the player with WAITECMD and hands the request to moveSender. The
 * answer comes in through jump, which lifts that hold, while OnJumpStart sets a reason of its own
 * until OnJumpComplete or OnQuickNearComplete clears it. While the target is kept, move and
 * UpdatePlayerBaseInfo compare the server's place with it, so both endings reset it.
 */
namespace Client;

// Jumps and dashes are asked for and start with the server's answer; a wall in the way allows only a jump on the spot.
public partial class MainPlayer
{
    const float WaitForJumpSeconds = 1;
    const float ForwardJump = 7, WallGap = 0.1f, ShortestJump = 1;
    const string TrailPath = "ProjectArt/Trail/jumpTrail", LandingPath = "ProjectArt/skill/jump_duty";

    readonly DelayExecute delayEnableWaitCmd;
    AssetGameObjectProxy? jumpStudyProxy, jumpLeftTrainProxy, jumpRightTrainProxy;

    public override void jump(float gridx, float gridy, int jumpType, int jumpID)
    {
        // An answer with an invalid place is dropped whole: target and wait are undone and
        // base.jump doesn't run, so the player isn't left held for a jump that never starts.
        if (!AvatarMoveBase.checkMoveCmd(gridx, gridy, 1, out string error))
        {
            Util.LogError(error);
            jumpTargetGridPt = default;
            SetWaitCmdEnableMove();
            return;
        }
        base.jump(gridx, gridy, jumpType, jumpID);
        SetWaitCmdEnableMove();
        // This kind is over at once.
        if (jumpType == (int)JumpTypeDict.MOVE_JUMP) jumpTargetGridPt = default;
        onJumpCameraAnimation?.Invoke();
    }

    /// <summary>
    /// False when a jump is already running, the sender is gone or it refuses the target cell; true
    /// means only that the request went through.
    /// </summary>
    public bool jumptoPos(Vector3 position, int jumpType, float trailLife, int pointId)
    {
        if (isJumping() || !moveSender.Alive()) return false;
        var kind = (JumpTypeDict)jumpType;
        // These three kinds may start from the saddle; for others the player dismounts first.
        if (kind is not (JumpTypeDict.MOVE_ROLL or JumpTypeDict.MOVE_JUMP_NORMAL or JumpTypeDict.MOVE_JUMP)) rideOrDown(PRideState.DOWN, true);
        jumpTargetGridPt = new((int)MapLoader.pos3DToGridX(position.X), (int)MapLoader.pos3DToGridY(position.Z));
        if (kind == JumpTypeDict.MOVE_REPLACEJUMP) addJunpTrail(trailLife);
        // The wait and the target must be set before the sender is called: in single player it
        // runs jump at once, which lifts the wait again. Set afterwards, the wait would hold a
        // player who has had the answer.
        SetWaitCmdDisableMove();
        return moveSender.jumptoPos(position, jumpType, pointId);
    }

    /// <summary>A skill is no hindrance.</summary>
    public bool mayJump() => !IsMoveDisabled() || IsMoveDisableByState(EMoveDisabledState.SKILL);

    /// <summary>The jump button.</summary>
    public void jumpToForward()
    {
        // A pending request adds WAITECMD, so pressing again meanwhile ends here, even during a
        // skill, because SKILL is then no longer the only reason.
        if (!mayJump()) return;
        if (getTransformForDir() is not { } dir || getTransformForPos() is not { } place) return;
        joystickCom.OrNull()?.touchingForceUpdateTargetDir();
        int type = (int)(isRideState() ? JumpTypeDict.MOVE_JUMP_NORMAL : JumpTypeDict.MOVE_ROLL);
        float distance = ForwardJump;
        // A wall at 5 gives a jump of 4.9. A wall at 0.9 leaves 0.8, which is below ShortestJump,
        // so the jump is made on the spot. The same happens when jumptoPos returns false.
        if (Physics.Ray(place.Position, dir.Forward, ForwardJump, WallLayers, out var wall)) distance = wall.Distance - WallGap;
        if (distance > ShortestJump && jumptoPos(place.Position + dir.Forward * distance, type, 0, 0)) return;
        // Only the end of its clip ends a jump on the spot.
        bool roll = type == (int)JumpTypeDict.MOVE_ROLL;
        if (avatarAni.OrNull()?.HasClip(roll ? "Roll" : "jump") == true) OnNormalJump(roll);
    }

    static int WallLayers => Layers.Mask("wall", "Movie");

    /// <summary>No step until the answer comes, or a second has passed.</summary>
    public void SetWaitCmdDisableMove()
    {
        SetMoveDisabled(EMoveDisabledState.WAITECMD);
        delayEnableWaitCmd.Execute();
    }

    public void SetWaitCmdEnableMove()
    {
        // Flag and timer go together; a timer left running would act on a wait that is already
        // over.
        SetMoveEnable(EMoveDisabledState.WAITECMD);
        delayEnableWaitCmd.Clear();
    }

    /// <summary>
    /// The reason given must be the one its ending clears, JUMP in OnJumpComplete or QUICKNEAR in
    /// OnQuickNearComplete, or the player stays held.
    /// </summary>
    public override void OnJumpStart(EMoveDisabledState state)
    {
        base.OnJumpStart(state);
        SetMoveDisabled(state);
        removeSkillDisableState();
    }

    [LuaHidden]
    public override void OnJumpComplete(Vector3 pos, int jumpType)
    {
        base.OnJumpComplete(pos, jumpType);
        if (jumpType != (int)JumpTypeDict.MOVE_ROLL)
        {
            addJumpStudy();
            continueMoveToTarget();
        }
        // Whoever has pressed once more where the map's jump begins would go back there all the way round, and jump again.
        if (jumpType == (int)JumpTypeDict.MOVE_REPLACEJUMP && !ZjGridManager.GetInstance().IsWayFree(pos, nextPlace)) ForgetNextPlace();
        // Cleared before the event, so that its listeners no longer find JUMP among the reasons.
        SetMoveEnable(EMoveDisabledState.JUMP);
        Events.Send(MoveEvent.JUMP_COMPLETE);
        checkContinuePickUp();
        // With the role at (120, 80) and the target reset to (0, 0), getJumpTargetDistance gives
        // about 144 instead of 0, and the server's places count again.
        jumpTargetGridPt = default;
        FollowServer();
    }

    /// <summary>The server may have put the player elsewhere meanwhile.</summary>
    void FollowServer()
    {
        if (roleVo is { } role && Vector2.Distance(GetGridPos(), GetRealGridPos()) > 1) updatePosByServer(role.x, role.y);
    }

    public override void OnQuickNearComplete()
    {
        base.OnQuickNearComplete();
        SetMoveEnable(EMoveDisabledState.QUICKNEAR);
        jumpTargetGridPt = default;
        FollowServer();
        // Comes last, so that the automatic move finds QUICKNEAR cleared and the place already set
        // right.
        autoMoveCom.OrNull()?.OnDashEnd();
    }

    void addJunpTrail(float life)
    {
        if (life <= 0 || Model is not { } model) return;
        Trail(ref jumpLeftTrainProxy, "Bip01 L Hand");
        Trail(ref jumpRightTrainProxy, "Bip01 R Hand");

        void Trail(ref AssetGameObjectProxy? proxy, string bone)
        {
            if (UIMiscUtils.findChildTransform(model.Transform, bone) is not { } hand) return;
            // The earlier trail goes before its field is overwritten, or ReleaseJumpEffects could
            // no longer reach it.
            Release(ref proxy);
            proxy = addTrail(life, TrailPath, hand);
        }
    }

    /// <summary>Dust where the player lands.</summary>
    void addJumpStudy()
    {
        if (isRideState()) return;
        if (jumpStudyProxy != null)
        {
            onJumpStudyProxyCreate(jumpStudyProxy);
            return;
        }
        jumpStudyProxy = AssetGameObjectProxy.Create();
        // The field is set before loading starts, since the callback accepts only the proxy it
        // finds there.
        jumpStudyProxy.LoadRes(LandingPath, GameAssetType.GameAsset_Prefab, onJumpStudyProxyCreate);
    }

    void onJumpStudyProxyCreate(AssetGameObjectProxy proxy)
    {
        // Loading may end after the effect was released or replaced; such a late proxy is ignored.
        if (!ReferenceEquals(proxy, jumpStudyProxy) || proxy.getTransform() is not { } effect || getBodyTransform() is not { } body) return;
        if (effect.Parent == null) effect.SetParent(body, false);
        effect.Owner.GetComponent<ParticleEffectCom>()?.rePlay();
    }

    void ReleaseJumpEffects()
    {
        Release(ref jumpStudyProxy);
        Release(ref jumpLeftTrainProxy);
        Release(ref jumpRightTrainProxy);
    }
}
