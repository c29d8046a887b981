/*
 * Turns sound rules from text tables into WAV data, one output for each row. Build parses a row
 * and hands its kind and numbers to Make, which returns samples or null, and Wave packs the
 * samples for the build to write. Most kinds are formulas that Tone evaluates sample by sample,
 * with t in seconds and s as the share of the length gone by; Tune instead mixes overlapping notes
 * into one buffer. No state is kept from one sound to the next.
 */
using System.Globalization;

namespace ContentTool;

/// <summary>
/// Makes the sounds that art/sounds.txt asks for: path, kind, numbers.
/// <code>ogg/ui/click  blip 900 0.04
/// ogg/music/town  tune 3 24</code>
/// They are WAV data behind ".ogg" names, 22 kHz.
/// </summary>
static class SoundBuilder
{
    const int Rate = 22050;

    public static void Build(BuildContext build)
    {
        foreach (var file in build.Sources.Files("art", ".txt").Where(f => Path.GetFileName(f).StartsWith("sounds", StringComparison.Ordinal)))
            foreach (var row in TableText.Read(build.Sources.Read(file), file))
                build.Try(() =>
                {
                    // Two words are enough to pass here; whether the count of numbers suits the
                    // kind is decided in Make.
                    if (row.Words is not [var path, var kind, .. var words]) throw row.Wrong("a sound rule is a path, a kind and its numbers");
                    var numbers = new float[words.Count()];
                    for (var i = 0; i < numbers.Length; i++)
                        if (!float.TryParse(row.Words[i + 2], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i])) throw row.Wrong($"\"{row.Words[i + 2]}\" is no number");
                    if (Make(kind, numbers) is not { } samples)
                        throw row.Wrong($"There is no such sound: blip HZ S, sweep FROM TO S, hit HZ S, noise S, steps S, cry HZ S, chord HZ S, tune FORM S");
                    build.Write($"Assets/Resources/Audio/{path}.ogg", Wave(samples));
                });
    }

    /// <summary>
    /// A kind matches only with its exact count of numbers, so "blip 900" gives null just as an
    /// unknown kind does. The phase of a sweep is the integral of its pitch, hence the division by
    /// 2: from 400 to 800 Hz in 1 s it would otherwise end at 1200 Hz. Steps restart their fall at
    /// s = 0.5, which makes two of them.
    /// </summary>
    static float[]? Make(string kind, float[] n) => (kind, n.Length) switch
    {
        ("blip", 2) => Tone(n[1], (t, s) => Sine(n[0], t) * Fall(s, 6)),
        ("sweep", 3) => Tone(n[2], (t, s) => MathF.Sin(2 * MathF.PI * (n[0] * t + (n[1] - n[0]) * t * t / (2 * n[2]))) * Fall(s, 3)),
        ("hit", 2) => Tone(n[1], (t, s) => (Noise.At(t * Rate, 1) - 0.5f) * Fall(s, 10) + Sine(n[0] * (1 - s * 0.5f), t) * Fall(s, 5)),
        ("noise", 1) => Soft(Tone(n[0], (t, s) => (Noise.At(t * Rate, 2) * 2 - 1) * MathF.Sin(s * MathF.PI)), 6),
        ("steps", 1) => Soft(Tone(n[0], (t, s) => (Noise.At(t * Rate, 3) * 2 - 1) * Fall(s * 2 % 1, 14)), 9),
        ("cry", 2) => Tone(n[1], (t, s) => (Sine(n[0] * (1 + 0.3f * MathF.Sin(s * MathF.PI)), t) + 0.5f * Sine(n[0] * 2.02f, t) + 0.3f * Sine(n[0] * 3.1f, t)) * 0.5f * MathF.Sin(s * MathF.PI) * Fall(s, 1.5f)),
        ("chord", 2) => Tone(n[1], (t, s) => (Sine(n[0], t) + Sine(n[0] * 1.26f, t) + Sine(n[0] * 1.5f, t)) / 3 * Fall(s, 3)),
        ("tune", 2) => Tune((int)n[0], n[1]),
        _ => null,
    };

    static float Sine(float hz, float t) => MathF.Sin(2 * MathF.PI * hz * t);
    /// <summary>
    /// The second factor brings the last twentieth down to zero, so that no click is left at the
    /// end: at share 0.975 it is 0.5.
    /// </summary>
    static float Fall(float share, float speed) => MathF.Exp(-share * speed) * Math.Min(1, (1 - share) * 20);

    static float[] Tone(float seconds, Func<float, float, float> at)
    {
        // A length of zero or less still gives one sample; 120 s is the ceiling.
        var samples = new float[Math.Clamp((int)(seconds * Rate), 1, Rate * 120)];
        for (var i = 0; i < samples.Length; i++) samples[i] = at(i / (float)Rate, i / (float)samples.Length);
        return samples;
    }

    /// <summary>
    /// Dulls noise with a running sum over the last width samples. Dividing by the root of width,
    /// not by width, roughly keeps the loudness, since independent values add up that way.
    /// </summary>
    static float[] Soft(float[] samples, int width)
    {
        var sum = 0f;
        var soft = new float[samples.Length];
        for (var i = 0; i < samples.Length; i++)
        {
            sum += samples[i] - (i >= width ? samples[i - width] : 0);
            soft[i] = sum / MathF.Sqrt(width);
        }
        return soft;
    }

    /// <summary>Plucked notes of one scale over a slow bass; the end runs into the beginning.</summary>
    static float[] Tune(int form, float seconds)
    {
        float[] scale = [0, 2, 4, 7, 9, 12, 14, 16];
        var samples = new float[Math.Clamp((int)(seconds * Rate), Rate, Rate * 120)];
        var beat = Rate * 3 / 8;
        // A beat is 8268 samples, so 24 s hold 64 beats, which is two rounds of the four bass
        // notes.
        var beats = samples.Length / beat;
        for (var b = 0; b < beats; b++)
        {
            // The bass changes every 8 beats through 0, 0, 5 and 7 semitones above 110 Hz; lasting
            // 9 beats, each note overlaps the next.
            if (b % 8 == 0) Note(b * beat, 110 * MathF.Pow(2, (b / 8 % 4 == 2 ? 5 : b / 8 % 4 == 3 ? 7 : 0) / 12f), beat * 9, 0.3f);
            if (Noise.At(form * 31 + b, 5) < 0.3f) continue;
            Note(b * beat, 220 * MathF.Pow(2, scale[(int)(Noise.At(form * 57 + b, 9) * 7.99f)] / 12f), beat * 4, 0.22f);
        }
        return samples;

        void Note(int start, float hz, int length, float loud)
        {
            for (var i = 0; i < length; i++)
            {
                var t = i / (float)Rate;
                var envelope = MathF.Exp(-4f * i / length) * Math.Min(1, i / 200f) * Math.Min(1, (length - i) / 400f);
                // The modulo carries a note that passes the end into the beginning, which makes
                // the loop seamless.
                samples[(start + i) % samples.Length] += (Sine(hz, t) + 0.35f * Sine(hz * 2, t) + 0.12f * Sine(hz * 3, t)) * envelope * loud;
            }
        }
    }

    static byte[] Wave(float[] samples)
    {
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        // A u8 literal is written as bare bytes; a string would get a length in front and spoil
        // the header.
        writer.Write("RIFF"u8);
        writer.Write(36 + samples.Length * 2);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(Rate);
        writer.Write(Rate * 2);
        writer.Write((short)2);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(samples.Length * 2);
        // A sample of 1 becomes 25600; louder sums are cut at 32000, within the range of a short.
        foreach (var sample in samples) writer.Write((short)(Math.Clamp(sample * 0.8f, -1, 1) * 32000));
        return bytes.ToArray();
    }
}
