namespace Engine;

/// <summary>A call that a clip makes when its playhead passes the time.</summary>
public sealed class ClipEvent(float time, string method, string text = "")
{
    public float Time { get; } = time;
    public string Method { get; } = method;
    public string Text { get; } = text;
}

/// <summary>One bone or object over time, sampled at the clip's rate. An array is empty where nothing changes, and holds one value where it is constant.</summary>
public sealed class BoneTrack(string path, Vector3[] positions, Quaternion[] rotations, Vector3[] scales)
{
    /// <summary>Names from the animator's object down. A bone of the skeleton is found by the last one alone.</summary>
    public string Path { get; } = path;
    public Vector3[] Positions { get; } = positions;
    public Quaternion[] Rotations { get; } = rotations;
    public Vector3[] Scales { get; } = scales;

    internal string Name => Path[(Path.LastIndexOf('/') + 1)..];
}

/// <summary>One number of a component over time: "Image.Color.A", "RectNode.AnchoredPosition.X", "Active".</summary>
public sealed class ValueTrack(string path, string field, (float Time, float Value)[] keys, bool stepped = false)
{
    public string Path { get; } = path;
    public string Field { get; } = field;
    public (float Time, float Value)[] Keys { get; } = keys;
    /// <summary>Holds each value until the next key.</summary>
    public bool Stepped { get; } = stepped;

    internal float At(float time)
    {
        var keys = Keys;
        if (time <= keys[0].Time) return keys[0].Value;
        for (var i = 1; i < keys.Length; i++)
        {
            if (time >= keys[i].Time) continue;
            if (Stepped) return keys[i - 1].Value;
            var span = keys[i].Time - keys[i - 1].Time;
            return keys[i - 1].Value + (keys[i].Value - keys[i - 1].Value) * (span > 0 ? (time - keys[i - 1].Time) / span : 1);
        }
        return keys[^1].Value;
    }
}

/// <summary>Movement of bones, objects and fields. Shared by all that play it, its events too.</summary>
public sealed partial class AnimationClip : EngineObject
{
    readonly List<ClipEvent> events = [];

    public AnimationClip(string name, float length, bool loops)
    {
        Name = name;
        Length = Math.Max(length, 0.001f);
        Loops = loops;
    }

    /// <summary>Seconds.</summary>
    public float Length { get; }
    public bool Loops { get; set; }
    /// <summary>Samples a second of the bone tracks.</summary>
    public float Rate { get; init; } = 30;
    public IReadOnlyList<BoneTrack> Bones { get; init; } = [];
    public IReadOnlyList<ValueTrack> Values { get; init; } = [];

    /// <summary>In order of time.</summary>
    public IReadOnlyList<ClipEvent> Events => events;

    public void AddEvent(ClipEvent added)
    {
        var at = events.Count;
        while (at > 0 && events[at - 1].Time > added.Time) at--;
        events.Insert(at, added);
    }

    public void AddEvent(float time, string method, string text = "") => AddEvent(new(time, method, text));
    public void ClearEvents() => events.Clear();

    /// <summary>Adds the events that a playhead passes on its way, in order. Both times are in passes of the clip and go on growing.</summary>
    internal void CollectEvents(float from, float to, List<ClipEvent> into)
    {
        if (events.Count == 0 || from == to) return;
        if (from < to)
        {
            int first = Loops ? (int)MathF.Floor(from) : 0, last = Loops ? (int)MathF.Floor(to) : 0;
            for (var pass = first; pass <= last; pass++)
                foreach (var e in events)
                    if (pass + e.Time / Length is var at && at >= from && at < to) into.Add(e);
        }
        else
        {
            int first = Loops ? (int)MathF.Floor(from) : 0, last = Loops ? (int)MathF.Floor(to) : 0;
            for (var pass = first; pass >= last; pass--)
                for (var i = events.Count - 1; i >= 0; i--)
                    if (pass + events[i].Time / Length is var at && at < from && at >= to) into.Add(events[i]);
        }
    }

    /// <summary>Seconds inside the clip for a time in passes.</summary>
    internal float SecondsAt(float passes)
    {
        if (!Loops) return Math.Clamp(passes, 0, 1) * Length;
        return (passes - MathF.Floor(passes)) * Length;
    }
}
