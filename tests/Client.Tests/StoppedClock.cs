namespace Client.Tests;

/// <summary>Stands still, so that the server's clock shows exactly what a test has set.</summary>
sealed class StoppedClock : TimeProvider
{
    public static DateTimeOffset Now = new(2025, 1, 5, 3, 0, 0, TimeSpan.Zero);
    public override DateTimeOffset GetUtcNow() => Now;
    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;
}
