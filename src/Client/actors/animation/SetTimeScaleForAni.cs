/*
 * Ties game speed and callbacks to frames of a clip by adding events that name this component's
 * methods. addAniFrameEvent marks a stretch whose start applies timeScaleVal and whose end returns
 * to 1; addFrameEvent marks one frame that runs a callback. AniStartTimeCom separately shifts a
 * model's animation on its first frame.
 */
namespace Client;

/// <summary>Slows the game down while a stretch of a clip plays, and tells when a clip reaches a frame.</summary>
[LuaVisible]
public sealed class SetTimeScaleForAni : Component
{
    const float FramesPerSecond = 30;

    AniSetTimeScaleVo? aniSetData;
    Action? frameTrigerFun;

    public void addAniFrameEvent(AniSetTimeScaleVo data)
    {
        aniSetData = data;
        if (data.aniName.Length == 0 || data.timeScaleVal == 1 || data.startAniFrame == data.endAniFrame || getAniClip(data.aniName) is not { } clip) return;
        // Events already on this clip go, including one from addFrameEvent, so on a shared clip
        // that call has to come second.
        clip.ClearEvents();
        // Frames become seconds: frame 15 gives 15 / 30 = 0.5.
        clip.AddEvent(data.startAniFrame / FramesPerSecond, nameof(onTriggerStart));
        clip.AddEvent(data.endAniFrame / FramesPerSecond, nameof(onTriggerEnd));
    }

    public AnimationClip? getAniClip(string clipName) => GetComponent<Animator>()?.Clips.FirstOrDefault(clip => clip.Name == clipName);

    public void addFrameEvent(string clipName, float frame, Action triggerFun)
    {
        if (getAniClip(clipName) is not { } clip) return;
        // One field serves the frame events of this component: a later call replaces the callback
        // for events added earlier too.
        frameTrigerFun = triggerFun;
        clip.AddEvent(frame / FramesPerSecond, nameof(OnFrameEvent));
    }

    public void onTriggerStart() => Scale(aniSetData?.timeScaleVal ?? 1);
    public void onTriggerEnd() => Scale(1);
    public void OnFrameEvent() => frameTrigerFun?.Invoke();

    static void Scale(float scale)
    {
        GameTime.Scale = scale;
        EngineLog.Info("Time.timeScale ====================" + scale);
    }

    /// <summary>
    /// GameTime.Scale is shared by the whole game, and a clip cut off between its two events would
    /// otherwise leave it slowed.
    /// </summary>
    public override void OnDestroyed()
    {
        if (GameTime.Scale != 1) GameTime.Scale = 1;
        frameTrigerFun = null;
    }
}

/// <summary>Lets copies of one model move out of step.</summary>
[LuaVisible]
public sealed class AniStartTimeCom : Component
{
    public float startTime;

    public override void OnFirstFrame()
    {
        if (GetComponent<Animator>() is { } animator) animator.Advance(startTime);
        else GetComponent<BaseAnimation>()?.setAnimOffset(startTime);
    }
}

[LuaVisible]
public sealed class AnimationController : Component;
