/*
 * Picks and plays the clips of the shown model: entrance, idle, display and dance. While
 * needPlayBirth is set, playBirth starts the entrance and the frame update calls EndEntrance,
 * which changes to idle once the clip is over. A body plays through BaseAnimation, Animator or
 * AvatarAnimation, so the methods test which one is there and whether it has the wanted state.
 * ChangeRoleAction rebinds a role's window states to the clips of its dress.
 */
namespace Client;

// Entrance, idle and display clips.
public sealed partial class UI3dModelCreater
{
    const float EntranceEnd = 0.99f;

    string? aniName;

    public bool needPlayBirth;
    /// <summary>"birth" when empty.</summary>
    public string uiModelBrithName = "";
    public string uiModelIdleName = "ui_idle";
    /// <summary>Roles use the clips of their dress.</summary>
    public bool needChangeAction = true;
    public string idleUIShowSuffix = "";
    public string roleDisplaySuffix = "";

    string EntranceName => uiModelBrithName.Length == 0 ? "birth" : uiModelBrithName;

    public void setCurPlayerAni(string ani) => aniName = ani;

    public void ModeBaseContr()
    {
        if (needPlayBirth) playBirth();
        else playUIIdle();
    }

    public void playBirth()
    {
        if (!Body.Alive()) return;
        // With neither player there is no entrance to run, so idle starts and the dissolve effect
        // stays untouched.
        if (animator == null && baseAni == null)
        {
            playUIIdle();
            return;
        }
        // Baked animations can be asked for their states: without the entrance they go straight to
        // the idle clip.
        playAnimation(animator, baseAni, baseAni.Alive() && !baseAni.isHaveStateName(EntranceName) ? uiModelIdleName : EntranceName);
        birthMagic.OrNull()?.Replay();
        enableDissoveEffect(true);
    }

    public void playUIIdle()
    {
        if (Body is not { } body) return;
        // AvatarAnimation's own idle is the way out when the body can't play "ui_idle".
        if (avatarAni.Alive() && !UIMiscUtils.animatorPlay(body, "ui_idle", this, false))
        {
            avatarAni.PlayIdle(false, false);
            return;
        }
        playAnimation(animator, baseAni, baseAni.Alive() && !baseAni.isHaveStateName("ui_idle") ? "idle" : "ui_idle");
    }

    void playAnimation(Animator? player, BaseAnimation? baked, string state)
    {
        // The baked animation comes first when a body has both players.
        if (baked.Alive()) baked.playAnimation(state, 1);
        else UIMiscUtils.animatorPlay(player, state, this, true);
    }

    public void playAnimator(string clip, bool isBrith)
    {
        // For an entrance the clip's text only has to be non-empty: EntranceName is what plays,
        // and EndEntrance then watches for it.
        needPlayBirth = isBrith;
        if (!string.IsNullOrEmpty(clip)) UIMiscUtils.animatorPlay(Body, isBrith ? EntranceName : clip, this, true);
    }

    // The entrance ends in the idle clip.
    void EndEntrance()
    {
        if (animator.Alive())
        {
            var now = animator.Current();
            // Any other state means the entrance hasn't begun or is already over. At Time 0.5 it
            // goes on waiting, at 0.99 it moves to idle. Later frames leave here, since the state
            // is then no longer the entrance, although needPlayBirth stays true.
            if (!now.Is(EntranceName) || now.Time < EntranceEnd) return;
        }
        else if (!baseAni.Alive() || !baseAni.curAnim.Contains(EntranceName) || !baseAni.isTimeEnd()) return;
        playAnimation(animator, baseAni, baseAni.Alive() && !baseAni.isHaveStateName(uiModelIdleName) ? "idle" : uiModelIdleName);
        enableDissoveEffect(false);
    }

    public void PlayAnimation(string clip) => avatarAni.OrNull()?.PlayAnimation(clip, false, LoopAnimationState.Loop_None);

    public void playDanceAni(string clip)
    {
        if (!string.IsNullOrEmpty(clip)) avatarAni.OrNull()?.PlayAnimation(clip, false, LoopAnimationState.Loop_Skill);
    }

    public void playUIDisplay() => avatarAni.OrNull()?.playUIDisplay();
    public void setIsUIModel(bool flag) => avatarAni.OrNull()?.setIsUIModel(flag);
    public void clearAniData() => avatarAni.OrNull()?.ResetData();

    public void enableDissoveEffect(bool enable)
    {
        foreach (var effect in Body?.FindAllBelow<DissoveComponent>(true) ?? []) effect.enableEffect(enable);
    }

    /// <summary>The window clips that belong to the role's dress; the scripts know their folder.</summary>
    public void ChangeRoleAction(RoleVo role)
    {
        uint bodyId = role.sculpt.bodyId;
        if (bodyId == 0 || avatarAni == null) return;
        avatarAni.replacePlayBaseAni(bodyId);
        // An entrance leaves the window clips below unbound.
        if (needPlayBirth)
        {
            playBirth();
            return;
        }
        if (!needChangeAction || GameTblManager.getInstance().getAvatarGuiseCfg(bodyId) is not { } guise) return;
        var answer = new ScriptManager("fashionManager").Call("getFashionBodyPath", bodyId);
        // The script has to give a folder and a state prefix, both non-null; "notExist" as folder
        // means there are no clips to bind.
        if (answer is not [{ } folder, { } prefix, ..] || folder.ToString() == "notExist") return;
        string idle = idleUIShowSuffix, display = roleDisplaySuffix;
        // One empty suffix is enough to replace both with the script's third and fourth values,
        // and only if its fifth value reads "0".
        if (idle.Length == 0 || display.Length == 0)
        {
            if (answer.Length < 5 || answer[4]?.ToString() != "0") return;
            (idle, display) = (answer[2]?.ToString() ?? "", answer[3]?.ToString() ?? "");
        }
        // Folder "f" and model "m" give "f/m/m", so the idle state is bound to "f/m/m_idle_uishow"
        // plus the suffix.
        string clips = $"{folder}/{guise.modelName}/{guise.modelName}";
        Bind("_idle_uishow", "_idle_uishow" + idle);
        Bind("_roleDisplay_ui", "_roleDisplay" + display);
        if (guise.CheckUseSpcialAni(AvatarGuiseCfg.ESpcialAni.Idle_chuchang)) Bind("_idle_chuchang", "_idle_chuchang");
        if (guise.CheckUseSpcialAni(AvatarGuiseCfg.ESpcialAni.Chuchang)) Bind("_chuchang", "_chuchang");
        if (guise.CheckUseSpcialAni(AvatarGuiseCfg.ESpcialAni.Feiwen)) Bind("_feiwen", "_feiwen");

        void Bind(string state, string clip) => avatarAni!.reBindAniByIdAndAniStr(prefix + state, clips + clip, needRecord);
    }
}
