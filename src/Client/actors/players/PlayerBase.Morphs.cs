namespace Client;

// Another body: for a state that transforms, for an activity, or for a new appearance. What the old one did goes on.
public partial class PlayerBase
{
    /// <summary>Bodies that are built like a player.</summary>
    const string CharacterFolder = "character/";

    /// <summary>Set by the states of the brick and bomb activities, which change body and weapon and forbid riding.</summary>
    public bool moveBrickState, invadeBombState, invadeBombSkillState;

    protected bool isMorphing;
    protected uint morphBodyId;
    /// <summary>What waits for the end of a jump: 0 nothing, <see cref="EndAfterJump"/>, or the body to take.</summary>
    protected uint waitMorphBodyID;
    protected const uint EndAfterJump = uint.MaxValue;

    // The clip that plays on in the next body.
    int lastAniHasId;
    LoopAnimationState lastAniState;
    bool lastRideState, lastAddSpeedState;

    protected bool InActivityBody => moveBrickState || invadeBombState || invadeBombSkillState;

    public bool IsMorphing() => isMorphing;

    /// <summary>The body that the present states ask for; 0 for none.</summary>
    public uint checkMorphState()
    {
        if (Ask("checkMorphState") is { } answer && AsNumber(answer) is { } chosen) return (uint)chosen;
        if (roleVo?.states == null) return 0;
        foreach (int state in StateManager.getMorphStateList())
        {
            if (!IsHaveState(state)) continue;
            if (state == (int)StateDict.USTATE_WEDDING) return StateManager.getWeddingMorphModelID(getJob());
            if (BuffManager.getInstance().getBuffBaseVoByState(state) is { } buff) return buff.getMorphModelByJob(getJob());
        }
        return 0;
    }

    // A state that came or went while a body was on its way found nobody to change.
    void FollowMorphStates()
    {
        uint wanted = checkMorphState();
        if (wanted == morphBodyId) return;
        if (wanted == 0) EndMorph();
        else StartMorph(wanted);
    }

    public void StartMorph(uint bodyId)
    {
        var own = isMainRole() ? this as MainPlayer : null;
        own?.rideOrDown(PRideState.DOWN, true);
        if (!isLoaded()) return;
        if (isJumping())
        {
            waitMorphBodyID = bodyId;
            EngineLog.Info("跳跃中，无法变身");
            return;
        }
        if ((isMorphing && morphBodyId == bodyId) || GameTblManager.getInstance().getAvatarGuiseCfg(bodyId) is not { } row) return;
        own?.stopDance(true);
        morphBodyId = bodyId;
        onStartMorph(row.modelName.Contains(CharacterFolder));
        Load(enumLoadCause.MorpMode);
        if (hasLuaFunction("StartMorph")) tryCallLuaFunction("StartMorph", bodyId);
    }

    [LuaHidden]
    public void onStartMorph(bool isCharacter)
    {
        isMorphing = true;
        if (!isCharacter)
        {
            detachFabao();
            detacChildrenHorse();
        }
        DestroyCurrectAssetGameObject(true);
        if (hasLuaFunction("onStartMorph")) tryCallLuaFunction("onStartMorph", isCharacter);
    }

    /// <summary>Whoever comes transformed has with him what stays with whoever is transformed here.</summary>
    void AccompanyTransformed()
    {
        attachEquipGuard();
        if (roleVo is not { } role || avtGuiseCfg?.modelName.Contains(CharacterFolder) != true) return;
        attachChildrenHorse();
        PutOnFabao(role.sculpt.trumpId);
    }

    public void EndMorph()
    {
        // What waits for the landing hasn't begun, and won't.
        if (!isMorphing) waitMorphBodyID = 0;
        if (!isMorphing || !isLoaded()) return;
        if (isJumping())
        {
            waitMorphBodyID = EndAfterJump;
            EngineLog.Info("跳跃中，无法取消变身");
            return;
        }
        waitMorphBodyID = morphBodyId = 0;
        DestroyCurrectAssetGameObject(true);
        Load(enumLoadCause.MorpMode);
        tryCallLuaFunction("EndMorph");
    }

    [LuaHidden]
    public void onEndMorph()
    {
        isMorphing = false;
        refreshSculpt();
    }

    public void checkMorphOnJumpComplete()
    {
        uint waiting = waitMorphBodyID;
        waitMorphBodyID = 0;
        if (waiting == EndAfterJump) EndMorph();
        else if (waiting != 0) StartMorph(waiting);
        tryCallLuaFunction("checkMorphOnJumpComplete");
    }

    public virtual void onChangeMorphModelFinish(AssetGameObjectProxy proxy)
    {
        reBindAssetGameObject();
        addTitle();
        revertPlayerAniInfo();
        if (morphBodyId == 0) onEndMorph();
        updateHpBarAndNameColor();
        checkCacheUseSkill();
        tryCallLuaFunction("onChangeMorphModelFinish", proxy);
    }

    /// <summary>Shows the appearance of the record.</summary>
    public void refreshSculpt()
    {
        if (Model == null || isMorphing) return;
        if (!onChangeBody()) reshEquip();
        EventManager.getInstance().Send(RoleEvent.UPDATE_PLAYER_SCULPT, this);
        tryCallLuaFunction("refreshSculpt");
    }

    /// <summary>True when another body is on its way.</summary>
    [LuaHidden]
    public bool onChangeBody()
    {
        if (assetGameObject == null || isMorphing) return false;
        setModelResInfo(out string name, ref avtGuiseCfg, roleVo, InActivityBody, false, 0);
        if (name == oldRoleModelName) return false;
        oldRoleModelName = name;
        DestroyCurrectAssetGameObject(true);
        Load(enumLoadCause.ChangeBody);
        if (isMainRole())
        {
            (this as MainPlayer)?.stopDance(true);
            EventManager.getInstance().Send(RoleEvent.ON_MAINPLAYER_CHANGEBODY);
        }
        tryCallLuaFunction("onChangeBody");
        return true;
    }

    [LuaHidden]
    public void onChangeBodyFinish(AssetGameObjectProxy proxy)
    {
        reBindAssetGameObject();
        revertPlayerAniInfo();
        cleanOldCatch();
        reshEquip();
        addTitle();
        disableCollider(Model);
        tryCallLuaFunction("onChangeBodyFinish", proxy);
    }

    [LuaHidden]
    public void DestroyCurrectAssetGameObject(bool saveAniInfo)
    {
        if (saveAniInfo && avatarAni.Alive())
        {
            (lastAniHasId, lastAniState) = (avatarAni.getCurAniHasId(), avatarAni.getCurAniState());
            (lastRideState, lastAddSpeedState) = (avatarAni.isRideState, avatarAni.addSpeedState);
            // A dance ends with the body, and whoever fishes keeps his rod.
            if (isAttacking() && avatarAni.Loops && !IsHaveState(StateDict.USTATE_FISHING)) lastAniState = LoopAnimationState.Loop_None;
        }
        World.getInstance().unRegisterHitObject(Model, this);
        if (hasLuaFunction("DestroyCurrectAssetGameObject")) tryCallLuaFunction("DestroyCurrectAssetGameObject", saveAniInfo);
    }

    [LuaHidden]
    public void revertPlayerAniInfo()
    {
        if (!avatarAni.Alive()) return;
        if (_isDeath)
        {
            avatarAni.PlayDeath();
            return;
        }
        if (lastAniState == LoopAnimationState.Loop_None)
        {
            avatarAni.PlayIdle(true, true);
            return;
        }
        (avatarAni.isRideState, avatarAni.addSpeedState) = (rideState, lastAddSpeedState);
        // Whoever lost the mount with the old body stands or runs on foot.
        if (lastRideState == rideState) avatarAni.PlayAnimation(AniNameMgr.GetNameFromHash(lastAniHasId), false, lastAniState);
        else if (lastAniState == LoopAnimationState.Loop_Run) avatarAni.PlayRun(true);
        else avatarAni.PlayIdle(true, true);
        (lastAniHasId, lastAniState, lastRideState, lastAddSpeedState) = (0, LoopAnimationState.Loop_None, false, false);
        tryCallLuaFunction("revertPlayerAniInfo");
    }

    [LuaHidden]
    public void reBindAssetGameObject()
    {
        if (Model?.Transform is not { } body) return;
        if ((bodyAttachBone.OrNull() ?? dirGameObject.OrNull()?.Transform) is { } parent)
        {
            if (isMovieElement()) dirGameObject!.Transform.LocalScale = Vector3.One;
            else body.LocalScale = body.LocalScale / parent.WorldScale * DataManager.getInstance().playerModleScale;
            body.SetParent(parent, false);
            body.LocalPosition = default;
            if (dirGameObject.Alive()) body.Forward = dirGameObject.Transform.Forward;
        }
        registerHit();
        tryCallLuaFunction("reBindAssetGameObject");
    }

    // A new body wears nothing yet.
    void cleanOldCatch()
    {
        oldWeaponId = oldScendWeapoId = oldWingId = oldMKId = 0;
        oldShipRunTrackRes = "";
        tryCallLuaFunction("cleanOldCatch");
    }

    public void updateMoveBrickState() => EventManager.getInstance().Send(RoleEvent.MoveBrckStateChange);

    public void updateInvadeBombState()
    {
        refreshSculpt();
        EventManager.getInstance().Send(RoleEvent.InvadeBombStateChange);
    }

    public void updateInvadeBombSkillState() => refreshSculpt();
}
