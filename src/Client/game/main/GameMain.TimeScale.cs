namespace Client;

public sealed partial class GameMain
{
    const float StepAtNormalSpeed = 0.05f;
    const float ShortestStep = 0.001f;

    /// <summary>Seconds after which a slowed game runs at normal speed again.</summary>
    public float maxScaleTimeProtectTime = 10;
    public float curScaleTimeProtectTime;

    public void ChangeTimeScale(float timeScale)
    {
        curScaleTimeProtectTime = timeScale < 1 ? ProtectClock(timeScale) : 0;
        GameTime.Scale = timeScale;
        GameTime.FixedStep = Math.Max(ShortestStep, GameTime.Scale * StepAtNormalSpeed);
    }

    void RestoreTimeScale()
    {
        if (curScaleTimeProtectTime > 0 && ProtectClock(GameTime.Scale) - curScaleTimeProtectTime >= maxScaleTimeProtectTime) ChangeTimeScale(1);
    }

    // Scaled time, except when it stands still: then the game would never go on.
    static float ProtectClock(float scale) => scale == 0 ? GameTime.UnscaledNow : GameTime.Now;
}
