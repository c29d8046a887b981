namespace Practice;

/// <summary>The server's own time: it can be stopped, shifted and stepped by a test.</summary>
public sealed class Clock
{
    readonly long start = Environment.TickCount64;
    double stopped = -1;
    double shift;

    /// <summary>Seconds since the start, never shifted: cooldowns, delays and moves count in it.</summary>
    public double Running => stopped >= 0 ? stopped : (Environment.TickCount64 - start) / 1000.0 + shift;

    /// <summary>What the server tells its clients, in Unix seconds.</summary>
    public uint Seconds => (uint)(DateTimeOffset.UtcNow.ToUnixTimeSeconds() + Ahead);
    public int Ahead { get; set; }

    /// <summary>How far the clock that players see is ahead of Greenwich.</summary>
    public const int Zone = 8 * 3600;

    /// <summary>What that clock shows.</summary>
    public DateTimeOffset Shown => DateTimeOffset.FromUnixTimeSeconds(Seconds).ToOffset(TimeSpan.FromSeconds(Zone));

    /// <summary>Days and weeks begin at its midnight, weeks on a Monday.</summary>
    public uint Day => (Seconds + Zone) / 86400;
    public uint Week => (Day + 3) / 7;

    /// <summary>On to the next time that it shows this hour of this weekday.</summary>
    public void GoOnTo(DayOfWeek day, double hour)
    {
        const int week = 7 * 86400;
        var now = Shown;
        var ahead = ((int)day - (int)now.DayOfWeek) * 86400 + (int)(hour * 3600 - now.TimeOfDay.TotalSeconds);
        Ahead += (ahead + week) % week;
    }

    public void Stop() => stopped = Running;

    public void Step(double seconds)
    {
        if (stopped < 0) shift += seconds;
        else stopped += seconds;
    }
}
