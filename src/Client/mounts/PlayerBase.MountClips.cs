/*
 * Keeps the clips of mount, wing and fight soul in step with the body's and exchanges the riding
 * clips for those of the mount. The body's animator reports through onAniSwitchState, which starts
 * the matching clip with playHorseAni and finishes getting on or off when a riding clip ends.
 * onCreateHorse calls replaceHorseAni and attachHorseDecorateEffect once the model is there.
 * horseCacheAni links these paths: it holds the current clip, starts a mount that arrives late and
 * decides whether the effect shows.
 */
namespace Client;

// The clips of mount, wing and fight soul follow the body's; a mount can bring riding clips and an effect of its own.
public partial class PlayerBase
{
    public const string HorseRideUpAni = "rideup";
    public const string HorseRideDownAni = "ridedown";
    /// <summary>Up to this level the riding clips of single mounts are not loaded.</summary>
    const int RidingClipLevel = 41;

    /// <summary>
    /// The position is the bit in the row's flag: flag 5 is binary 101 and replaces idle_ride and
    /// up_ride.
    /// </summary>
    static readonly string[] ridingClips = ["idle_ride", "run_ride", "up_ride", "down_ride"];

    protected AvatarAssetGameObjectProxy? m_horseDecorateEffObjectRes;
    // Also what the next mount begins with.
    protected string horseCacheAni = "";
    /// <summary>
    /// The row applied last, kept to know which clips to set back when the next mount has none of
    /// its own.
    /// </summary>
    protected HorseModelReplaceAniVo? lastHorseModelReplaceAniVo;

    public void playHorseAni(string ani)
    {
        // horseCacheAni still holds the previous clip here: the clip that follows rideup is also
        // animated while out of view, later ones stop there. Hence it is written only below.
        if (m_sceneHorseObjectRes is { } horse)
            if (ani is HorseRideUpAni or HorseRideDownAni) horse.playToStart(ani, AnimatorCulling.Always);
            else horse.playAni(ani, horseCacheAni == HorseRideUpAni ? AnimatorCulling.Always : AnimatorCulling.Stops);
        if (ani != horseCacheAni) setDecorateEffVisible(ani);
        horseCacheAni = ani;
        tryCallLuaFunction("ani");
    }

    public virtual void onAniSwitchState(LoopAnimationState lastState, LoopAnimationState curAniState)
    {
        if (GameMain.checkDebugState(EDebugStateMark.PlayRun_IgnoreHorseAni)) return;
        // The mount has no clip for jumping here, so a jump plays "run". Wing and fight soul are
        // only set for idle.
        switch (curAniState)
        {
            case LoopAnimationState.Loop_Idle:
                playHorseAni("idle");
                m_sceneWingObjectRes?.playAni("idle", AnimatorCulling.Stops);
                // Going idle would end another player's gathering clip while his state still says
                // he gathers, so it is started again.
                if (!isMainRole() && IsHaveState(StateDict.USTATE_GATHER)) playGather(true);
                m_sceneFightSoulObjectRes?.playAni("idle", AnimatorCulling.Stops);
                break;
            case LoopAnimationState.Loop_Run or LoopAnimationState.Loop_Jump: playHorseAni("run"); break;
            case LoopAnimationState.Loop_RideUp: playHorseAni(HorseRideUpAni); break;
            case LoopAnimationState.Loop_RideDown: playHorseAni(HorseRideDownAni); break;
        }
        // Whoever has got on again meanwhile keeps the mount.
        if (lastState == LoopAnimationState.Loop_RideDown && !rideState) destroyHorse();
        else if (lastState == LoopAnimationState.Loop_RideUp) BindHorseObject();
        if (hasLuaFunction("onAniSwitchState")) tryCallLuaFunction("onAniSwitchState", (int)lastState, (int)curAniState);
    }

    /// <summary>A passenger's clips are those of its driver's mount.</summary>
    [LuaHidden] public uint getDwHorseId() => mainDriver?.roleVo is { } driver ? driver.sculpt.dwHorseId : HorseId;

    [LuaHidden]
    public void replaceHorseAni()
    {
        // Without a row for this mount the previous row's flag is used with modeId 0. If that flag
        // was 3, idle_ride and run_ride go back to the job's own path.
        var row = DataManager.getInstance().horseModelReplaceAniDic.GetValueOrDefault(getDwHorseId());
        if ((row ?? lastHorseModelReplaceAniVo) is { } clips && roleVo is { } role && DataManager.getInstance().getJobConfig(role.type) is { } job)
            for (int bit = 0; bit < ridingClips.Length; bit++)
                if ((clips.flag >> bit & 1) != 0) repalceHorseAniPath(ridingClips[bit], job.replaceAniPath, row?.modeId ?? 0, job.aniPath, mainDriver != null);
        // Stored even when null, so the clips are set back once and not again for the next mount
        // without a row.
        lastHorseModelReplaceAniVo = row;
        tryCallLuaFunction("replaceHorseAni");
    }

    [LuaHidden]
    public void repalceHorseAniPath(string pathStr, string aniPrePath, uint modeId, string origonPath, bool assistant)
    {
        // The level is that of the own player, whoever this one is. Without a GameMain the
        // comparison is false and the clips are bound.
        if (!avatarAni.Alive() || (AppConst.useABModel && GameMain.getInstance().OrNull()?.m_SelfPlayer.level < RidingClipLevel)) return;
        // For run_ride and modeId 7 this ends in "run_ride_7", with modeId 0 in plain "run_ride";
        // a passenger's path gets "_assistant" after it.
        string path = modeId != 0 ? $"{aniPrePath}{pathStr}_{modeId}" : origonPath + pathStr;
        avatarAni.reBindAniByIdAndAniStr(pathStr, assistant ? path + "_assistant" : path, true);
        if (hasLuaFunction("repalceHorseAniPath")) tryCallLuaFunction("repalceHorseAniPath", pathStr, aniPrePath, modeId, origonPath, assistant);
    }

    HorseDecorateEffVo? DecorationRow => DataManager.getInstance().horseDecorateEffCfgDict.GetValueOrDefault(HorseId);

    [LuaHidden]
    public void attachHorseDecorateEffect()
    {
        if (HorseId == 0 || !transGameObject.Alive() || m_sceneHorseObjectRes == null || OthersHidden) return;
        // The effect before goes back first, since the field holds only one.
        detachHorseDecorateEff();
        if (DecorationRow is { } row) LoadPart(ref m_horseDecorateEffObjectRes, row.effPath, onCreateHorseDecorateEffect, important: true);
        tryCallLuaFunction("attachHorseDecorateEffect");
    }

    public virtual void onCreateHorseDecorateEffect(AssetGameObjectProxy proxy)
    {
        if (Arrived(proxy, m_horseDecorateEffObjectRes) is not { } effect) return;
        setTagLayer(isVisible() ? EngineConfig.effectLayerId : EngineConfig.hideEffectLayerId, effect);
        // The mount may be without a model at this moment; then the effect isn't hung anywhere.
        if (InstanceOf(m_sceneHorseObjectRes) is { } horse) Hang(effect, horse.Transform, DecorationRow?.scale, DecorationRow?.offset ?? default);
        // The clip may have begun before the effect arrived, so its visibility is settled now.
        setDecorateEffVisible(horseCacheAni);
        tryCallLuaFunction("onCreateHorseDecorateEffect", proxy);
    }

    /// <summary>The effect shows during one clip of the mount.</summary>
    [LuaHidden]
    public void setDecorateEffVisible(string aniName)
    {
        if (m_sceneHorseObjectRes == null) return;
        if (m_horseDecorateEffObjectRes is { } effect)
        {
            // Hiding other players wins over the clip, and the script isn't called then.
            if (OthersHidden)
            {
                effect.SetActive(false);
                return;
            }
            // Names must match exactly: with "run" in the row the effect shows while running and
            // goes with "idle". Without a row its visibility stays as it was.
            if (DecorationRow is { } row) effect.SetActive(row.needShowAniName == aniName);
        }
        tryCallLuaFunction("setDecorateEffVisible", aniName);
    }

    [LuaHidden]
    public void detachHorseDecorateEff()
    {
        ReturnPart(ref m_horseDecorateEffObjectRes);
        tryCallLuaFunction("detachHorseDecorateEff");
    }
}
