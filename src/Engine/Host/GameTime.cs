namespace Engine;

/// <summary>The clocks are never exchanged for one another: each feature names the one it means.</summary>
public static class GameTime
{
    static Clock Clock => Runtime.Current.Clock;

    /// <summary>Never below 0. Fixed steps, timed calls, tweens and animation follow it.</summary>
    public static float Scale { get => Clock.Scale; set => Clock.Scale = Math.Max(value, 0); }
    /// <summary>Scaled; one frame adds at most a third of a second times the scale.</summary>
    public static float Now => (float)Clock.Now;
    public static float Delta => Clock.Delta;
    public static float UnscaledNow => (float)Clock.UnscaledNow;
    public static float UnscaledDelta => Clock.UnscaledDelta;
    /// <summary>Since start; moves inside a frame too. Headless it moves with the steps.</summary>
    public static float RealNow => (float)Clock.RealNow;
    /// <summary>From 0.001 s up.</summary>
    public static float FixedStep { get => Clock.FixedStep; set => Clock.FixedStep = Math.Max(value, 0.001f); }
    public static float FixedNow => (float)Clock.FixedNow;
    public static int Frame => Runtime.Current.Frame;
    /// <summary>Scaled time since the last scene load.</summary>
    public static float SceneNow => (float)(Clock.Now - Clock.SceneStart);
    /// <summary>The wall clock, from the runtime's time provider.</summary>
    public static DateTime UtcNow => Runtime.Current.Options.Clock.GetUtcNow().UtcDateTime;
    public static DateTime LocalNow => Runtime.Current.Options.Clock.GetLocalNow().DateTime;
    public static DateTime ToLocal(DateTimeOffset moment) => TimeZoneInfo.ConvertTime(moment, Runtime.Current.Options.Clock.LocalTimeZone).DateTime;
}
