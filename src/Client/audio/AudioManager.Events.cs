/*
 * Turns game events into sounds. AudioManager subscribes these handlers in onInit and removes them
 * in OnDestroyed. Window events choose opening and closing sounds, animation changes start and
 * stop the player's loops, and the start of a scene load ends the loops. Where a handler needs
 * data, data of another type is passed over.
 */
namespace Client;

public sealed partial class AudioManager
{
    const int NoSoundAtClose = 1;
    internal const int ShieldSound = 6;

    static bool opensWithSound(UIManager.uiBindInfo window) => window.type is (int)UICanvasType.FrameCanvas or (int)UICanvasType.PopupCanvas;

    bool onWinOpen(string eventName, object? data)
    {
        if (data is not string name) return true;
        UIManager.uiBindInfo window = UIManager.getInstance().getUiBindInfo(name);
        // Above 0 a window names its own sound, 0 takes the common one on frame and popup
        // canvases, and a negative number silences opening and closing alike.
        if (window.openSoundID >= 1) PlaySound(window.openSoundID);
        else if (window.openSoundID == 0 && opensWithSound(window)) PlaySound(SoundType.UIOPEN);
        return true;
    }

    bool onWinClose(string eventName, object? data)
    {
        if (data is not string name) return true;
        UIManager.uiBindInfo window = UIManager.getInstance().getUiBindInfo(name);
        if (opensWithSound(window) && window.openSoundID >= 0 && window.uiType != NoSoundAtClose) PlaySound(SoundType.UICLOSE);
        return true;
    }

    bool onSoundStop(string eventName, object? data)
    {
        setAudioMute(SettingDataBase.getInstance().isShield(ShieldSound));
        return true;
    }

    bool onMainUserAniChange(string eventName, object? data)
    {
        if (data is not AniStateVo change) return true;
        // Stopping comes first; after PlaySound it would end the new loop or drop its request.
        if (change.lastState != change.curAniState && change.lastState is LoopAnimationState.Loop_Gather or LoopAnimationState.Loop_Run) stopPlayerAniLoopSound();
        if (change.curAniState == LoopAnimationState.Loop_Gather) PlaySound(SoundType.GATHER);
        else if (change.curAniState == LoopAnimationState.Loop_Run) PlaySound(runSound());
        return true;
    }

    /// <summary>
    /// The sea is asked first, so a rider there still sounds like a ship.
    /// </summary>
    static int runSound() =>
        World.getInstance().isInSeasMap() ? SoundType.SHIP_RUN
        : GameMain.getInstance().m_SelfPlayer.isRideHorse() ? SoundType.HORSE_RUN
        : SoundType.ROLE_RUN;

    bool onLoadSceneStart(string eventName, object? data)
    {
        stopLoopEffectSound();
        stopPlayerAniLoopSound();
        return true;
    }
}
