namespace Client;

/// <summary>Shares of a bar's length (x, in percent) that spans of the value (y) fill.</summary>
static class BarSegments
{
    /// <summary>How much of the whole length a percentage fills, 0 to 1. Without segments the bar is linear.</summary>
    public static float Fill(List<Vector2> segments, float percentage)
    {
        if (segments.Count == 0) return percentage / 100;
        float filled = 0, passed = 0;
        foreach (var segment in segments)
        {
            if (passed + segment.Y >= percentage)
                return filled + (segment.Y > 0 ? segment.X / 100 * ((percentage - passed) / segment.Y) : 0);
            filled += segment.X / 100;
            passed += segment.Y;
        }
        return filled;
    }

    public static float Clamp(float percentage) => Math.Clamp(percentage, 0, 100);
}
