/*
 * Puts a player on a mount and takes him off again. onRefreshHorse compares the appearance with
 * oldHorseId and calls attachHorse, which requests the model; onCreateHorse hangs it below
 * dirGameObject and starts the climb, and BindHorseObject moves the body onto the mount's bone.
 * Getting off runs the other way: detachHorse puts the body back, and destroyHorse returns the
 * model, at once or when the dismounting clip has ended. Shared state is the mount's proxy,
 * rideState and oldHorseId, and their order of change matters.
 */
namespace Client;

// The mount: a second model whose bone carries the body.
public partial class PlayerBase
{
    const int MountModel = 1;
    /// <summary>The mount row that stands in while the real one loads.</summary>
    const int StandInMount = 1;
    const float RideUpSeconds = 0.66f;

    protected AvatarAssetGameObjectProxy? m_sceneHorseObjectRes;
    /// <summary>
    /// The id the present mount was requested with. It outlives a change of the appearance, so that
    /// unbinding still finds the old mount's row; 0 lets onRefreshHorse try again.
    /// </summary>
    protected uint oldHorseId;
    protected float horseHeight;
    /// <summary>
    /// True from the request on, before the body sits, and false as soon as getting off begins.
    /// onAniSwitchState reads it to see whether the player got on again during the dismounting
    /// clip.
    /// </summary>
    protected bool rideState;
    protected Transform? bodyAttachBone;
    /// <summary>The next mount carries the player at once.</summary>
    protected bool isInitSculptRideHorse = true;
    protected bool immediatelyAttachHorseMark;

    uint HorseId => roleVo?.sculpt.dwHorseId ?? 0;
    ModeBaseVo? MountRow => HorseId == 0 ? null : ModelRow(MountModel, HorseId);

    public bool isRideHorse() => m_sceneHorseObjectRes != null;
    public bool isRideState() => rideState;
    public bool mapCanRideHorse() => !MapHasMark(EMapOptMark.DisableRide);

    public bool hasAngeryBodyState()
    {
        for (var state = StateDict.USATE_ANGERY_BODY_1; state <= StateDict.USATE_ANGERY_BODY_9; state++)
            if (IsHaveState(state)) return true;
        return false;
    }

    /// <summary>Whether the mount is on, or will be once it is loaded.</summary>
    public bool attachHorse(bool immediately)
    {
        if (isMorphing)
        {
            EngineLog.Info("变身中，无法骑乘...");
            return false;
        }
        if (!transGameObject.Alive() || roleVo is not { states: not null } role) return false;
        if (IsHaveState(StateDict.USTATE_DEATH) || hasAngeryBodyState() || !mapCanRideHorse() || isJumping()) return false;
        if (MountRow is not { } row) return false;
        // The refusals stand above this line, so a refused request leaves the present mount alone.
        // From here the old one goes without a clip, to free the field for the new one.
        detachHorse(true);
        // A hidden player loads nothing, yet the answer is true, so that onRefreshHorse doesn't
        // take it for a refusal.
        if (!isVisible()) return changedWhileHidden = true;
        // Must follow detachHorse, whose destroyHorse sets this to 0.
        oldHorseId = HorseId;
        SetRideState(true);
        detachMKEff();
        // A role that is being followed is seated without the climb.
        immediatelyAttachHorseMark = immediately || role.followType == EFollowType.BeFollow;
        TellOwnMount(true);
        LoadPart(ref m_sceneHorseObjectRes, row.pathVoScence.assetName, onCreateHorse, ModelRow(MountModel, StandInMount)?.pathVoScence.assetName ?? "");
        tryCallLuaFunction("attachHorse", immediatelyAttachHorseMark);
        return true;
    }

    void TellOwnMount(bool on)
    {
        if (roleVo is { } role && GameMain.getInstance().OrNull()?.isSelf(role.tempID) == true) EventManager.getInstance().Send(HorseEvent.EVENT_HORSE_STATE, on);
    }

    /// <summary>Follows the appearance.</summary>
    public void onRefreshHorse()
    {
        // An unchanged id does nothing. After a refusal oldHorseId is 0, so the next call with a
        // mount in the appearance tries again.
        if (roleVo == null || isPlayEnterMapEffect() || HorseId == oldHorseId) return;
        if (HorseId == 0 || !attachHorse(false))
        {
            // Comes before the reset below, because unbinding looks up the old row by oldHorseId.
            detachHorse(false);
            oldHorseId = 0;
        }
        tryCallLuaFunction("onRefreshHorse");
    }

    public virtual void onCreateHorse(AssetGameObjectProxy proxy)
    {
        // A model that arrives after its mount was replaced is ignored.
        if (!ReferenceEquals(proxy, m_sceneHorseObjectRes)) return;
        if (roleVo == null || assetGameObject == null)
        {
            ReturnPart(ref m_sceneHorseObjectRes);
            return;
        }
        if (Arrived(proxy, m_sceneHorseObjectRes) is not { } horse) return;
        World.getInstance().registerHitObject(horse, this);
        if (!dirGameObject.Alive() || (proxy.isUseProxyRes ? ModelRow(MountModel, StandInMount) : MountRow) is not { } row) return;
        Hang(horse, dirGameObject.Transform, row.meshScale);
        attachHorseDecorateEffect();
        // The seat's height above the mount's root: with the root at 10 and the bone at 11.5 the
        // body climbs to 1.5. Without the bone it is 0.
        float seat = horse.Transform.Find(row.pathVoScence.attachBone) is { } bone ? bone.Position.Y - horse.Transform.Position.Y : 0;
        LiftName(row.headHeight);
        replaceHorseAni();
        // Either the body is seated now, or it climbs for RideUpSeconds and the end of the tween
        // calls the same method.
        if (isInitSculptRideHorse || immediatelyAttachHorseMark) onRideHorseAniComplete();
        else if (avatarAni.Alive() && Model is { } body)
        {
            avatarAni.PlayRideUp(false);
            Tweens.Kill(body.Transform);
            Tweens.LocalMoveY(body.Transform, seat, RideUpSeconds).SetEase(Ease.OutBack).OnComplete(onRideHorseAniComplete);
        }
        if (horseCacheAni.Length > 0) playHorseAni(horseCacheAni);
        RefreshPart(EPlyaerParts.Horse);
        tryCallLuaFunction("onCreateHorse", proxy);
    }

    [LuaHidden]
    public void onRideHorseAniComplete()
    {
        if (Model is not { } body) return;
        // Only the first seating skips the climb this way; later mounts need
        // immediatelyAttachHorseMark for it.
        isInitSculptRideHorse = false;
        BindHorseObject();
        if (Model.Alive()) body.Transform.LocalPosition = default;
        tryCallLuaFunction("onRideHorseAniComplete");
    }

    /// <summary>Seats the body.</summary>
    [LuaHidden]
    public void BindHorseObject()
    {
        if (roleVo == null) return;
        // The appearance may have lost its mount while the model loaded or the body climbed.
        if (HorseId == 0)
        {
            detachHorse(true);
            return;
        }
        if (InstanceOf(m_sceneHorseObjectRes) is { } horse && MountRow is { } row)
        {
            bodyAttachBone = horse.Transform.Find(row.pathVoScence.attachBone);
            // Both the end of the tween and the end of the mounting clip lead here. The check of
            // the parent keeps the second call from seating the body and reporting the change
            // again.
            if (Model?.Transform is { } body && bodyAttachBone.Alive() && body.Parent != bodyAttachBone)
            {
                Seat(body, bodyAttachBone);
                onHorseChange(true);
                if (row.attachBone2.Length > 0) bindHorseStateChange(true);
            }
            if (passengerWaiteHorseCreate)
            {
                passengerWaiteHorseCreate = false;
                refreshPassengerState();
            }
        }
        checkPlayHorseState();
        tryCallLuaFunction("BindHorseObject");
    }

    static void Seat(Transform body, Transform on)
    {
        // A climb still running would go on moving the body after it has its new parent.
        Tweens.Kill(body);
        body.SetParent(on, false);
        body.LocalRotation = Quaternion.Identity;
        body.LocalPosition = default;
    }

    void LiftName(float height)
    {
        horseHeight = height;
        Titles?.getTitleInfo(titleUUid)?.PlaceAnew();
    }

    /// <summary>Puts the body back on its feet.</summary>
    [LuaHidden]
    public void unBindHorseObject()
    {
        LiftName(0);
        SetRideState(false);
        bodyAttachBone = null;
        if (Model?.Transform is { } body && dirGameObject.Alive()) Seat(body, dirGameObject.Transform);
        // The steps above also serve a mount whose model isn't there yet; those below need the
        // model.
        if (InstanceOf(m_sceneHorseObjectRes) is not { } horse) return;
        World.getInstance().unRegisterHitObject(horse, this);
        // Asks by oldHorseId, as the appearance may already name the next mount.
        if (ModelRow(MountModel, oldHorseId) is { attachBone2.Length: > 0 }) bindHorseStateChange(false);
        tryCallLuaFunction("unBindHorseObject");
    }

    /// <summary>Takes the mount off; unless at once, it goes when the dismounting clip ends.</summary>
    public void detachHorse(bool immediately)
    {
        detachPassenger();
        // Another mount, or the same one under a new body, carries both again.
        passengerWaiteHorseCreate = passenger != null;
        detachHorseDecorateEff();
        if (m_sceneHorseObjectRes != null)
        {
            unBindHorseObject();
            // Without an active model or an animator no dismounting clip can be relied on to end
            // and call destroyHorse, so the mount goes now.
            if (immediately || InstanceOf(m_sceneHorseObjectRes) is not { ActiveInScene: true } || !avatarAni.Alive())
            {
                destroyHorse();
                avatarAni.OrNull()?.PlayIdle(false, true);
            }
            else avatarAni.PlayRideDown(false);
            TellOwnMount(false);
            attachMKEffect();
        }
        if (hasLuaFunction("detachHorse")) tryCallLuaFunction("detachHorse", immediately);
    }

    public void destroyHorse()
    {
        horseCacheAni = "";
        if (m_sceneHorseObjectRes == null) return;
        // Needs the proxy and oldHorseId, so it precedes their release. After a dismounting clip
        // this is the second unbinding; the first was in detachHorse.
        unBindHorseObject();
        oldHorseId = 0;
        ReturnPart(ref m_sceneHorseObjectRes);
        // Reported after the mount is returned, so that overrides find the player without it.
        onHorseChange(false);
        tryCallLuaFunction("destroyHorse");
    }

    public void SetRideState(bool isRide)
    {
        if (avatarAni.Alive()) avatarAni.isRideState = isRide;
        rideState = isRide;
    }

    public virtual bool canRideOrDownHorse()
    {
        if (isMorphing || InActivityBody || checkFollowState(EFollowType.Follow) || isJumping() || GameMain.getInstance().OrNull()?.isInMirrorMap == true
            || !mapCanRideHorse() || UIMiscUtils.checkStateLimit((int)StateDict.USTATE_RIDE, true)) return false;
        // A script can only forbid: false refuses, while no answer allows.
        return Ask("canRideOrDownHorse") is not false;
    }

    public virtual void checkPlayHorseState() => playIdle(true);
    public virtual void onHorseChange(bool attach) { }
}
