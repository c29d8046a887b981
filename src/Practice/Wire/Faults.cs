using System.Globalization;

namespace Practice;

/// <summary>Everything that can go wrong on a wire, on request. Used from the simulation thread.</summary>
public sealed class Faults(PracticeServer server)
{
    readonly List<(string Key, Func<byte[], byte[]> Change)> once = [];
    readonly HashSet<string> ignored = [];
    readonly HashSet<string> refused = [];
    readonly Queue<(double Due, Session To, Frame Frame)> queue = new();
    string? held;
    bool holding;
    double mutedUntil;
    double delay;
    string zip = "third";
    bool tails;

    public int Slices { get; private set; }
    public bool Bomb { get; private set; }
    public double AwayUntil { get; private set; }

    internal bool Ignores(string key) => ignored.Remove(key);
    internal bool Refuses(string key) => refused.Remove(key);

    internal bool Zip(bool usual)
    {
        if (Bomb && zip == "bomb") return true;
        return zip switch { "all" => true, "none" => false, _ => usual };
    }

    /// <summary>The body with the change that waits for this command, if any.</summary>
    internal byte[] Apply(int cmd, int para, byte[] body)
    {
        if (tails) body = [.. body, 1, 2, 3, 4];
        var index = once.FindIndex(f => f.Key == $"{cmd}/{para}");
        if (index < 0) return body;
        var change = once[index].Change;
        once.RemoveAt(index);
        return change(body);
    }

    internal void Queue(Session to, Frame frame)
    {
        holding |= held == frame.Key;
        if (queue.Count == 0 && !holding && delay == 0 && server.Clock.Running >= mutedUntil)
        {
            Write(to, frame);
            return;
        }
        queue.Enqueue((server.Clock.Running + delay, to, frame));
    }

    internal void Flush()
    {
        if (holding || server.Clock.Running < mutedUntil) return;
        while (queue.TryPeek(out var next) && next.Due <= server.Clock.Running)
        {
            queue.Dequeue();
            Write(next.To, next.Frame);
        }
    }

    /// <summary>Takes a fault's line; false when the word is no fault.</summary>
    internal bool Run(string[] words)
    {
        switch (words[0])
        {
            case "cut":
                server.CloseAll();
                return true;
            case "away":
                AwayUntil = server.Clock.Running + words.Amount(1);
                server.CloseAll();
                return true;
            case "mute":
                mutedUntil = server.Clock.Running + words.Amount(1);
                return true;
            case "delay":
                delay = words.Amount(1) / 1000;
                return true;
            case "slices":
                Slices = (int)words.Amount(1);
                return true;
            case "zip":
                zip = words.Word(1);
                Bomb = zip == "bomb";
                return true;
            case "short":
                once.Add((words.Word(1), body => body[..Math.Max(0, body.Length - (int)words.Amount(2))]));
                return true;
            case "count":
                once.Add((words.Word(1), body =>
                {
                    var changed = (byte[])body.Clone();
                    BitConverter.GetBytes((uint)words.Amount(2)).AsSpan(0, Math.Min(4, changed.Length)).CopyTo(changed);
                    return changed;
                }));
                return true;
            case "raw":
                var bytes = Convert.FromHexString(string.Concat(words.Skip(1)));
                server.Everyone(s => s.WriteRaw(bytes));
                return true;
            case "send":
                var key = words.Word(1).Split('/');
                var body = new BodyWriter().Bytes(Convert.FromHexString(string.Concat(words.Skip(2))));
                server.Everyone(s => s.Send(int.Parse(key[0], CultureInfo.InvariantCulture), int.Parse(key[1], CultureInfo.InvariantCulture), body));
                return true;
            case "ignore":
                ignored.Add(words.Word(1));
                return true;
            case "refuse":
                refused.Add(words.Word(1));
                return true;
            case "hold":
                held = words.Word(1);
                return true;
            case "release":
                held = null;
                holding = false;
                Flush();
                return true;
            case "tail":
                tails = words.Word(1) == "on";
                return true;
            default:
                return false;
        }
    }

    void Write(Session to, Frame frame)
    {
        to.Write(frame);
        if (Bomb)
        {
            Bomb = false;
            zip = "third";
        }
    }
}
