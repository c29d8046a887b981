namespace ContentTool;

/// <summary>How a movement runs from 0 to 1.</summary>
static class Pace
{
    public static float Smooth(float t) => t * t * (3 - 2 * t);
    /// <summary>Begins slowly and ends at full speed: a blow.</summary>
    public static float Hard(float t) => t * t * t;
    /// <summary>Begins at full speed and settles.</summary>
    public static float Settle(float t) => 1 - (1 - t) * (1 - t) * (1 - t);

    /// <summary>Goes to and fro around 0, once from 0 to 1.</summary>
    public static float Wave(float t, float shift = 0) => MathF.Sin((t + shift) * MathF.Tau);

    /// <summary>Up to 1 and back to 0.</summary>
    public static float Arc(float t) => MathF.Sin(Math.Clamp(t, 0, 1) * MathF.PI);

    /// <summary>0, but 1 between two times, with soft edges.</summary>
    public static float Bump(float t, float from, float to)
    {
        float at = Math.Clamp((t - from) / (to - from), 0, 1);
        return Smooth(Math.Clamp(Math.Min(at, 1 - at) * 3, 0, 1));
    }
}
