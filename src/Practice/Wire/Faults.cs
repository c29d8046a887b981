using System.Globalization;

namespace Practice;

/// <summary>Everything that can go wrong on a wire, on request. Used from the simulation thread.</summary>
public sealed class Faults(PracticeServer server)
{
    private readonly List<(string Key, Func<byte[], byte[]?> Change)> _once = [];
    private readonly HashSet<string> _ignored = [];
    private readonly HashSet<string> _refused = [];
    private readonly Queue<(double Due, Session To, Frame Frame)> _queue = new();
    private string? _held;
    private bool _holding;
    private double _mutedUntil;
    private double _delay;
    private string _zip = "third";

    public int Slices { get; private set; }

    public bool Bomb { get; private set; }

    public bool Tails { get; private set; }

    public double AwayUntil { get; private set; }

    internal bool Ignores(string key) => _ignored.Remove(key);

    internal bool Refuses(string key) => _refused.Remove(key);

    internal bool Zip(bool usual)
    {
        if (Bomb && _zip == "bomb")
        {
            return true;
        }

        return _zip switch { "all" => true, "none" => false, _ => usual };
    }

    internal IEnumerable<(byte[] Body, uint Time)> Apply(int cmd, int para, byte[] body, uint time)
    {
        var index = _once.FindIndex(f => f.Key == $"{cmd}/{para}");
        if (index >= 0)
        {
            var change = _once[index].Change;
            _once.RemoveAt(index);
            body = change(body) ?? body;
        }

        yield return (body, time);
    }

    internal void Queue(Session to, Frame frame)
    {
        _holding |= _held == frame.Key;
        if (_queue.Count == 0 && !_holding && _delay == 0 && server.Clock.Running >= _mutedUntil)
        {
            Write(to, frame);
            return;
        }

        _queue.Enqueue((server.Clock.Running + _delay, to, frame));
    }

    internal void Flush()
    {
        if (_holding || server.Clock.Running < _mutedUntil)
        {
            return;
        }

        while (_queue.TryPeek(out var next) && next.Due <= server.Clock.Running)
        {
            _queue.Dequeue();
            Write(next.To, next.Frame);
        }
    }

    /// <summary>Takes a fault's line; false when the word is no fault.</summary>
    internal bool Run(string[] words)
    {
        string Word(int i) => i < words.Length ? words[i] : "";
        double Number(int i) => double.TryParse(Word(i), CultureInfo.InvariantCulture, out var n) ? n : 0;
        switch (words[0])
        {
            case "cut":
                server.CloseAll();
                return true;
            case "away":
                AwayUntil = server.Clock.Running + Number(1);
                server.CloseAll();
                return true;
            case "mute":
                _mutedUntil = server.Clock.Running + Number(1);
                return true;
            case "delay":
                _delay = Number(1) / 1000;
                return true;
            case "slices":
                Slices = (int)Number(1);
                return true;
            case "zip":
                _zip = Word(1);
                Bomb = _zip == "bomb";
                return true;
            case "short":
                _once.Add((Word(1), body => body[..Math.Max(0, body.Length - (int)Number(2))]));
                return true;
            case "count":
                _once.Add((Word(1), body =>
                {
                    var changed = (byte[])body.Clone();
                    BitConverter.GetBytes((uint)Number(2)).AsSpan(0, Math.Min(4, changed.Length)).CopyTo(changed);
                    return changed;
                }));
                return true;
            case "raw":
                var bytes = Convert.FromHexString(string.Concat(words.Skip(1)));
                server.Everyone(s => s.WriteRaw(bytes));
                return true;
            case "send":
                var key = Word(1).Split('/');
                var body = new BodyWriter().Bytes(Convert.FromHexString(string.Concat(words.Skip(2))));
                server.Everyone(s => s.Send(int.Parse(key[0], CultureInfo.InvariantCulture), int.Parse(key[1], CultureInfo.InvariantCulture), body));
                return true;
            case "ignore":
                _ignored.Add(Word(1));
                return true;
            case "refuse":
                _refused.Add(Word(1));
                return true;
            case "hold":
                _held = Word(1);
                return true;
            case "release":
                _held = null;
                _holding = false;
                Flush();
                return true;
            case "tail":
                Tails = Word(1) == "on";
                return true;
            default:
                return false;
        }
    }

    private void Write(Session to, Frame frame)
    {
        to.Write(frame);
        if (Bomb)
        {
            Bomb = false;
            _zip = "third";
        }
    }
}
