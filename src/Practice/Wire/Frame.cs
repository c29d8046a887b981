using System.Globalization;

namespace Practice;

/// <summary>One command as it crossed the wire: the body without its six-byte head.</summary>
public sealed record Frame(DateTime At, bool FromClient, byte Cmd, byte Para, uint Time, byte[] Body)
{
    public string Key => $"{Cmd}/{Para}";

    public BodyReader Read() => new(Body);

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{At:HH:mm:ss.fff} {(FromClient ? "<" : ">")} {Key} {Body.Length}");
}

/// <summary>Everything that crossed the wire, for tests and for the terminal; the oldest entries go first.</summary>
public sealed class WireLog
{
    const int Most = 50_000;
    readonly List<Frame> frames = [];
    readonly List<string> requests = [];

    public event Action<Frame>? Added;

    public Frame[] Frames
    {
        get
        {
            lock (frames)
            {
                return [.. frames];
            }
        }
    }

    public string[] Requests
    {
        get
        {
            lock (requests)
            {
                return [.. requests];
            }
        }
    }

    public int Count(string key, bool fromClient)
    {
        lock (frames)
        {
            return frames.Count(f => f.FromClient == fromClient && f.Key == key);
        }
    }

    // Called by the simulation thread and by the threads that read sockets; tests read from theirs.
    internal void Add(Frame frame)
    {
        lock (frames)
        {
            if (frames.Count >= Most) frames.RemoveRange(0, Most / 4);
            frames.Add(frame);
            Monitor.PulseAll(frames);
        }
        Added?.Invoke(frame);
    }

    internal void AddRequest(string line)
    {
        lock (requests)
        {
            requests.Add(line);
        }
    }

    /// <summary>The first frame with this key at or after position <paramref name="from"/> of the log, waited for if need be.</summary>
    public Frame WaitFor(string key, ref int from, double seconds, bool fromClient)
    {
        var until = DateTime.UtcNow.AddSeconds(seconds);
        lock (frames)
        {
            while (true)
            {
                for (; from < frames.Count; from++)
                {
                    var frame = frames[from];
                    if (frame.FromClient == fromClient && frame.Key == key)
                    {
                        from++;
                        return frame;
                    }
                }
                var left = until - DateTime.UtcNow;
                if (left <= TimeSpan.Zero) throw new TimeoutException($"no {key} within {seconds} s");
                Monitor.Wait(frames, left);
            }
        }
    }
}
