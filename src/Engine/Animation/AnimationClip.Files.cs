/*
 * Turns a clip into bytes and back, and reads a second form in XML. Read looks at the first four
 * bytes: the mark leads to the binary branch, anything else to ReadText. The binary branch takes
 * its fields in just the order in which ToBytes writes them, so a change to one needs the same
 * change in the other. The XML form carries curves and events but no bone tracks. Both forms add
 * their events through AddEvent once the clip exists, which keeps them in order of time.
 */
using System.Globalization;
using System.Text;

namespace Engine;

public sealed partial class AnimationClip
{
    const uint Mark = 0x31504C43; // "CLP1"

    static AnimationClip() => Assets.Register<AnimationClip>(static data => Read(data.Bytes, data.Name), "clip", "anim");

    /// <summary>Both forms: the sampled one that <see cref="ToBytes"/> writes, and XML as people write it for the interface.</summary>
    public static AnimationClip Read(ReadOnlyMemory<byte> data, string source = "")
    {
        var bytes = data.Span;
        // The length is tested first, since ToUInt32 needs four bytes. GetString keeps a byte
        // order mark as a character, so it is trimmed before the XML is parsed.
        if (bytes.Length < 4 || BitConverter.ToUInt32(bytes) != Mark) return ReadText(Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF'), source);
        var reader = new DataReader(data);
        reader.Word();
        var name = reader.Text();
        var length = reader.Number();
        var loops = reader.Word() != 0;
        var rate = reader.Number();
        // NaN would pass through the constructor's Math.Max and spoil the divisions by the length.
        // A length of zero or less is let through, since the constructor raises it to 0.001.
        if (!float.IsFinite(length) || !float.IsFinite(rate) || rate <= 0) throw new InvalidDataException("The clip's length or rate is no number");
        var bones = new BoneTrack[reader.Count(16)];
        // Arguments are evaluated from left to right, so the reads follow the order of the writes:
        // path, positions, rotations, scales.
        for (var i = 0; i < bones.Length; i++)
            bones[i] = new(reader.Text(), reader.Array<Vector3>(), reader.Array<Quaternion>(), reader.Array<Vector3>());
        var values = new ValueTrack[reader.Count(16)];
        for (var i = 0; i < values.Length; i++)
        {
            var (path, field, stepped) = (reader.Text(), reader.Text(), reader.Word() != 0);
            var keys = reader.Array<Vector2>();
            // ValueTrack.At reads the first key without asking whether there is one.
            if (keys.Length == 0) throw new InvalidDataException("A curve has no keys");
            values[i] = new(path, field, System.Array.ConvertAll(keys, k => (k.X, k.Y)), stepped);
        }
        var clip = new AnimationClip(name, length, loops) { Rate = rate, Bones = bones, Values = values };
        for (var i = reader.Count(12); i > 0; i--) clip.AddEvent(reader.Number(), reader.Text(), reader.Text());
        return clip;
    }

    public byte[] ToBytes()
    {
        var writer = new DataWriter();
        writer.Word(Mark);
        writer.Text(Name);
        writer.Number(Length);
        writer.Word(Loops ? 1u : 0);
        writer.Number(Rate);
        writer.Word((uint)Bones.Count);
        foreach (var bone in Bones)
        {
            writer.Text(bone.Path);
            writer.Array<Vector3>(bone.Positions);
            writer.Array<Quaternion>(bone.Rotations);
            writer.Array<Vector3>(bone.Scales);
        }
        writer.Word((uint)Values.Count);
        foreach (var value in Values)
        {
            writer.Text(value.Path);
            writer.Text(value.Field);
            writer.Word(value.Stepped ? 1u : 0);
            writer.Array<Vector2>(System.Array.ConvertAll(value.Keys, k => new Vector2(k.Time, k.Value)));
        }
        writer.Word((uint)events.Count);
        foreach (var e in events)
        {
            writer.Number(e.Time);
            writer.Text(e.Method);
            writer.Text(e.Text);
        }
        return writer.ToBytes();
    }

    /// <summary>
    /// <c>&lt;clip name="open" length="0.5" loops="false"&gt; &lt;curve path="icon" field="Image.Color.A" keys="0:0, 0.5:1"/&gt;
    /// &lt;event time="0.5" method="OnOpened" text=""/&gt; &lt;/clip&gt;</c>
    /// </summary>
    static AnimationClip ReadText(string text, string source)
    {
        var root = TemplateElement.Parse(text, source);
        var values = new List<ValueTrack>();
        var events = new List<ClipEvent>();
        var end = 0f;
        foreach (var element in root.Children)
        {
            if (element.Name == "event")
            {
                // Events wait in a list because the clip needs its length first, and that may come
                // from a curve further down.
                events.Add(new(Number(element, "time", 0), element["method"] ?? "", element["text"] ?? ""));
                continue;
            }
            if (element.Name != "curve") throw Wrong(element, $"A clip holds curves and events, no \"{element.Name}\"");
            var keys = new List<(float, float)>();
            foreach (var key in (element["keys"] ?? "").Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            {
                var colon = key.IndexOf(':');
                if (colon < 0 || !TryNumber(key[..colon], out var time) || !TryNumber(key[(colon + 1)..], out var value)) throw Wrong(element, $"\"{key}\" is no time:value");
                keys.Add((time, value));
            }
            if (keys.Count == 0) throw Wrong(element, "A curve needs keys");
            // ValueTrack.At searches from the front, and the next line takes the last key as the
            // end, so the keys must ascend however they were written.
            keys.Sort((a, b) => a.Item1.CompareTo(b.Item1));
            end = Math.Max(end, keys[^1].Item1);
            values.Add(new(element["path"] ?? "", element["field"] ?? throw Wrong(element, "A curve needs a field"), [.. keys], element["stepped"] == "true"));
        }
        // Without a length the clip ends at its latest key: keys 0:0 and 0.5:1 give 0.5 seconds.
        // With no curves either, end stays 0 and the constructor makes it 0.001.
        var clip = new AnimationClip(root["name"] ?? Path.GetFileNameWithoutExtension(source), Number(root, "length", end), root["loops"] == "true") { Values = values };
        foreach (var e in events) clip.AddEvent(e);
        return clip;
    }

    /// <summary>
    /// The invariant culture reads 0.5 alike on machines that write a decimal comma.
    /// </summary>
    static bool TryNumber(string text, out float number) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);

    static float Number(TemplateElement element, string key, float otherwise)
    {
        // Only a missing attribute gives the fallback; one that can't be read is an error.
        if (element[key] is not { } text) return otherwise;
        return TryNumber(text, out var number) ? number : throw Wrong(element, $"{key}=\"{text}\" is no number");
    }

    static InvalidDataException Wrong(TemplateElement element, string what) => new($"{element.File}({element.Line}): {what}");
}
