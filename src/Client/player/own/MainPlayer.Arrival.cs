/*
 * Runs the arrival effect from StartArrival, called once the body is loaded, to EndArrival. A
 * loading screen still in view delays it until its finish event. While it plays,
 * setEnterMapEffectState locks movement and the mouse and hides parts of the screen; the same
 * method with false lifts this again. The end comes from the effect's callback or from a timer set
 * to its life, and enterMapPlayMagicId stays nonzero until then. ForgetArrival drops the hooks and
 * the timer when the scene goes first.
 */
namespace Client;

// How the player appears on a new map: with an effect, if the map has one. Until it ends nothing else moves or shows.
public partial class MainPlayer
{
    const int ArrivalReason = 2, ArrivalCanvasReason = 6;

    protected int enterMapPlayMagicId;
    protected bool isPlayEnterMapMagicWaiting;
    DelayExecute? delayEndEnterMapEffect;
    Magic? arrivalEffect;

    public override bool isPlayEnterMapEffect() => enterMapPlayMagicId != 0;
    /// <summary>The player stays hidden until its effect begins.</summary>
    public bool getEnterMapVisible() => !isPlayEnterMapMagicWaiting;

    /// <summary>A new character sees its first map.</summary>
    public void tryPlayFirstEnterCaraEffect()
    {
        if (!DataManager.getInstance().m_isNewCreatePlay || !isLoaded()) return;
        DataManager.getInstance().m_isNewCreatePlay = false;
        Events.Send(SceneEvent.FIRST_ENTER_SCENE);
    }

    void StartArrival()
    {
        if (enterMapPlayMagicId == 0) setEnterMapEffectState(false);
        else if (UIManager.getInstance().m_LoadIngMgr?.isShowProgeressVisable == true) Events.Add(UIEvent.SCENE_LOADINGUIFINISH, onSceneLoadingFinish);
        else tryPlayEnterSceneMagic();
    }

    bool onSceneLoadingFinish(string eventName, object? data)
    {
        Events.Rem(UIEvent.SCENE_LOADINGUIFINISH, onSceneLoadingFinish);
        tryPlayEnterSceneMagic();
        return true;
    }

    void tryPlayEnterSceneMagic()
    {
        // Falls before the effect is tried, so getEnterMapVisible is already true when
        // setEnterMapEffectState shows the player.
        isPlayEnterMapMagicWaiting = false;
        if (!playChangeSceneEffect(enterMapPlayMagicId, out var effect))
        {
            EndArrival();
            return;
        }
        arrivalEffect = effect;
        effect!.magicEndCallBack += onPlayEnterMapEffectFinish;
        // A second way to the end beside the callback: whichever comes first runs EndArrival,
        // which unhooks the callback and clears a timer still running.
        if (delayEndEnterMapEffect == null) delayEndEnterMapEffect = new DelayExecute(effect.getMagicLife(), EndArrival);
        else delayEndEnterMapEffect.Reset(effect.getMagicLife(), EndArrival);
        delayEndEnterMapEffect.Execute();
    }

    /// <summary>Plays the effect of leaving or entering a map; true while it runs.</summary>
    public bool playChangeSceneEffect(int magicId, out Magic? magic)
    {
        // A started effect with a life of 0 counts as not playing, as does an id without a row.
        // The call below then runs with false and shows again what executeChangeSceneEffect hid.
        bool playing = executeChangeSceneEffect(magicId, out magic) && magic?.getMagicLife() > 0;
        setEnterMapEffectState(playing);
        return playing;
    }

    bool executeChangeSceneEffect(int magicId, out Magic? magic)
    {
        magic = null;
        StopMovePos("playChangeSceneEffect", true);
        if (DataManager.getInstance().GetMagicDataById(magicId) is not { } row) return false;
        if (row.actionName is { Length: > 0 }) avatarAni.OrNull()?.PlaySkillAnimation(row, true);
        detachHorse(true);
        setAvatarFollowObjVisible(false);
        magic = MagicManager.getInstance().PlayEffect(row, this, this);
        return true;
    }

    void setEnterMapEffectState(bool playing)
    {
        setVisible(true);
        var ui = UIManager.getInstance();
        ui.SetDisableGameMouse(ArrivalReason, playing);
        foreach (string window in (ReadOnlySpan<string>)["CenterCDTip", "TobeNumber/ToBeNumberOneLeftTime", "TobeNumber/ToBeNumberOneBloodLeftTime"])
            ui.SetUIActive(window, !playing, ArrivalReason);
        ui.SetCanvasActive((int)UICanvasType.SceneCanvas, !playing, ArrivalCanvasReason);
        if (playing) SetMoveDisabled(EMoveDisabledState.PLAT_ENTERMAP_EFFECT);
        else SetMoveEnable(EMoveDisabledState.PLAT_ENTERMAP_EFFECT);
        setAvatarFollowObjVisible(!playing);
        if (!playing && delayEndEnterMapEffect?.isDelaying() == true) delayEndEnterMapEffect.Clear();
    }

    void onPlayEnterMapEffectFinish(Magic effect) => EndArrival();

    // Whatever ends the effect, the player is then as it always is.
    void EndArrival()
    {
        if (arrivalEffect != null) arrivalEffect.magicEndCallBack -= onPlayEnterMapEffectFinish;
        arrivalEffect = null;
        setEnterMapEffectState(false);
        enterMapPlayMagicId = 0;
        isPlayEnterMapMagicWaiting = false;
        // Comes last, when isPlayEnterMapEffect is already false; the horse was detached as the
        // effect began.
        onRefreshHorse();
    }

    // The scene is left in the middle of it.
    void ForgetArrival()
    {
        // A handler or timer left behind would start or end an arrival on a scene already gone.
        // Both are removed without asking whether the arrival got far enough to set them.
        Events.Rem(UIEvent.SCENE_LOADINGUIFINISH, onSceneLoadingFinish);
        delayEndEnterMapEffect?.Clear();
        if (arrivalEffect != null) arrivalEffect.magicEndCallBack -= onPlayEnterMapEffectFinish;
        arrivalEffect = null;
        enterMapPlayMagicId = 0;
        isPlayEnterMapMagicWaiting = false;
    }
}
