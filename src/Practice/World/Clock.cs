namespace Practice;

/// <summary>The server's own time: it can be stopped, shifted and stepped by a test.</summary>
public sealed class Clock
{
    private readonly long _start = Environment.TickCount64;
    private double _stopped = -1;
    private double _shift;

    /// <summary>Seconds since the start, never shifted: cooldowns, delays and moves count in it.</summary>
    public double Running => _stopped >= 0 ? _stopped : (Environment.TickCount64 - _start) / 1000.0 + _shift;

    /// <summary>What the server tells its clients, in Unix seconds.</summary>
    public uint Seconds => (uint)(DateTimeOffset.UtcNow.ToUnixTimeSeconds() + Ahead);

    public int Ahead { get; set; }

    public void Stop() => _stopped = Running;

    public void Step(double seconds)
    {
        if (_stopped < 0)
        {
            _shift += seconds;
        }
        else
        {
            _stopped += seconds;
        }
    }
}
