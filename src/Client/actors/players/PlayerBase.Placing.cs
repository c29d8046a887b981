/*
 * Keeps a player's record and avatar in step while it is placed, jumps, fights, dies and revives,
 * and picks the clip for each case. transGridPos and jump write the place into the record, and
 * FollowMoves hooks the mover, so that a move starts and ends the running clip without further
 * calls. playIdle and playRun also switch the wake of a ship. Death clears the mount and the
 * tweens, and OnRelive puts place, hit points and idle clip back from the record.
 */
namespace Client;

// Place, movement and clips.
public partial class PlayerBase
{
    /// <summary>A passenger goes where its driver goes.</summary>
    public override bool isLockDirAndPos() => mainDriver != null;

    /// <summary>
    /// Answers from the record, not from where the avatar is drawn; without a record it gives (0,
    /// 0).
    /// </summary>
    public override Vector2 GetRealGridPos() => roleVo is { } role ? new(role.x, role.y) : default;
    [LuaHidden] public override string getPosErrorInfo() => ActorTexts.PlayerOffTheMap;
    public SceneObject? getHideObj() => transGameObject.OrNull();

    /// <summary>Puts record and avatar on a grid place.</summary>
    public virtual void transGridPos(float x, float y)
    {
        // The record changes before the avatar is updated. Without a record only the avatar is
        // updated.
        if (roleVo is { } role) (role.x, role.y) = (x, y);
        updateAvatarPos();
    }

    public override void jump(float gridx, float gridy, int jumpType, int jumpID)
    {
        base.jump(gridx, gridy, jumpType, jumpID);
        // The record takes the landing place at once, so GetRealGridPos answers with the target
        // before OnJumpComplete has come.
        if (roleVo is { } role) (role.x, role.y) = (gridx, gridy);
    }

    [LuaHidden]
    public override void OnJumpComplete(Vector3 pos, int jumpType)
    {
        base.OnJumpComplete(pos, jumpType);
        playIdle(false);
        // Comes last, after the base and the idle clip are done with the player. setRoleVo clears
        // jumpDispear, so a record that arrives during the jump keeps the player on the map.
        if (jumpDispear) ScenePlayerManager.getInstance().RemPlayer(tempId);
    }

    public virtual void UpdatePlayerBaseInfo(bool isUpdatePos)
    {
        // Movie elements are left out, and so is anybody in the arena scene who is no arena
        // fighter. The script call at the end is skipped for them too.
        if (roleVo is not { isMovieElement: false } role || (ArenaPkManager.IsInArenaScene && !isArenaPlayer())) return;
        // A role in the Follow state is not moved here, even when isUpdatePos is true.
        if (isUpdatePos && role.followType != EFollowType.Follow) updateAvatarPos();
        if (titleUUid != NoTitle) setHp(role.hp, role.maxHp);
        if (hasLuaFunction("UpdatePlayerBaseInfo")) tryCallLuaFunction("UpdatePlayerBaseInfo", isUpdatePos);
    }

    public override void playIdle(bool force)
    {
        // A body on its way rests too when it arrives.
        lastAniState = LoopAnimationState.Loop_None;
        // The loop state above is cleared for a dead body too, but its death clip must not give
        // way to the idle one.
        if (_isDeath) return;
        avatarAni.OrNull()?.PlayIdle(force, true);
        // Without force the idle clip may not have been taken up. The wake goes off only when the
        // body really idles, or when there is no animation player to ask.
        if (!avatarAni.Alive() || avatarAni.getCurAniState() == LoopAnimationState.Loop_Idle) setShipTrackActive(false);
    }

    public virtual void playRun(bool force)
    {
        if (!avatarAni.Alive()) return;
        if (!GameMain.checkDebugState(EDebugStateMark.PlayRun_IgnoreWingAni)) m_sceneWingObjectRes?.playAni("run", AnimatorCulling.Stops);
        // Set before PlayRun, so that the run begins with the speed state that the record has now.
        avatarAni.addSpeedState = IsHaveState(StateDict.USTATE_SPEED_UP);
        avatarAni.PlayRun(false);
        setShipTrackActive(true);
    }

    // The mover's callbacks are bound once; it goes with its node.
    bool followsMoves;

    /// <summary>From now on the body runs and rests as the server's moves begin and end.</summary>
    protected void FollowMoves(SceneObject model, FindPathDelegate onMoveStart)
    {
        if (m_MoveController.Alive() && !followsMoves && model.GetComponent<Animator>() != null)
        {
            // A second binding to the same mover would run each callback twice per move. A model
            // without an Animator leaves the flag unset, so a later model can still bind.
            followsMoves = true;
            m_MoveController.onMoveStart += onMoveStart;
            m_MoveController.onMoveComplete += onMoveComplete;
        }
        // Done for each model, also when the mover was bound before, because the box belongs to
        // the model and not to the node.
        if (model.FindBelow<BoxShape>() is { } box) box.Trigger = true;
    }

    [LuaHidden]
    public override void claerTransGameObject()
    {
        base.claerTransGameObject();
        // The next node brings a new mover. If the flag stayed set, FollowMoves would skip it and
        // the body would no longer run when it moves.
        followsMoves = false;
    }

    public void UpdateRun()
    {
        if (isMoving()) playRun(false);
    }

    public void playGather(bool force)
    {
        lastAniState = LoopAnimationState.Loop_None;
        if (!_isDeath) avatarAni.OrNull()?.PlayGather(force);
    }

    /// <summary>The node became active again, which sent the model's player back to its start.</summary>
    public void onEnable() => avatarAni.OrNull()?.RePlayCurAni();

    public void checkRunSoundPlayCom() { }

    [LuaHidden]
    public override void setBattleTime(bool enterBattleState)
    {
        base.setBattleTime(enterBattleState);
        avatarAni.OrNull()?.switchIdleAniStateToFight(enterBattleState ? AvatarAnimation.IDLE_TYPE.FIGHT : AvatarAnimation.IDLE_TYPE.NOMARL);
        setHpBarBattleVisible(enterBattleState);
        tryCallLuaFunction("setBattleTime", enterBattleState);
    }

    /// <summary>With the mount. Scripts answer through "setBattleTime" without an argument.</summary>
    public override float getBodyHeight() =>
        Ask("setBattleTime") switch
        {
            double height => (float)height,
            long height => height,
            _ => (base.getBodyHeight() + horseHeight) * DataManager.getInstance().playerModleScale,
        };

    public override void PlaySkill(uint _skillId, IMagicProxy? dstAvatar, int realAttackType, byte battle, ulong attTempID)
    {
        // The mount goes before the base plays the skill.
        destroyHorse();
        base.PlaySkill(_skillId, dstAvatar, realAttackType, battle, attTempID);
    }

    [LuaHidden]
    public override void PlayFightSoulAniByMagicData(MagicData? magicData)
    {
        base.PlayFightSoulAniByMagicData(magicData);
        if (magicData is { actionName.Length: > 0 }) m_sceneFightSoulObjectRes?.playAni(magicData.actionName, AnimatorCulling.Stops);
    }

    public override void OnDeath()
    {
        base.OnDeath();
        // The base decides whether the player is really dead; if it is not, mount and tweens stay.
        if (!_isDeath) return;
        // The rider is unbound first, while the mount still exists.
        unBindHorseObject();
        destroyHorse();
        if (transGameObject.Alive()) Tweens.Kill(transGameObject.Transform, true);
    }

    public override void OnRelive()
    {
        base.OnRelive();
        if (roleVo is { } role)
        {
            // Writes the record's own place back to it; what counts is that the avatar is updated
            // to that place.
            transGridPos(role.x, role.y);
            setHp(role.hp, role.maxHp);
        }
        tryCallLuaFunction("OnRelive");
        // Must follow base.OnRelive, because playIdle starts no clip while _isDeath is set.
        playIdle(true);
    }

    public override string getSelectedRes() =>
        ScenePlayerManager.getInstance().curentMapShowType == (int)MapCfgVo.EMapShowType.PK ? base.getSelectedRes() : "1000042";
}
