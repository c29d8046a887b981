namespace Engine;

public static class GameTime
{
    public static float Scale { get; set; } = 1;
    public static float Now => 0;
    public static float Delta => 0;
    public static float UnscaledNow => 0;
    public static float UnscaledDelta => 0;
    /// <summary>Since start; moves inside a frame too.</summary>
    public static float RealNow => 0;
    public static float FixedStep { get; set; } = 0.02f;
    public static float FixedNow => 0;
    public static int Frame => 0;
    /// <summary>Scaled time since the last scene load.</summary>
    public static float SceneNow => 0;
    /// <summary>The wall clock in UTC, from the runtime's time provider.</summary>
    public static DateTime UtcNow => DateTime.UtcNow;
    public static DateTime LocalNow => DateTime.Now;
}
