/*
 * Turns sound rules into WAV bytes in three stages: rules are read and checked row by row,
 * rendered in parallel, then written in the order of the rules. A table links a kind to its hint
 * for error messages, its count of numbers and the synthesiser call that returns raw samples. Wave
 * then centres, fades, scales and packs those samples. A bad rule is reported through build.Try
 * and left out, while the others are still made.
 */
using System.Globalization;

namespace ContentTool;

/// <summary>
/// Makes the sounds that art/sounds*.txt ask for: path, kind, numbers.
/// <code>ogg/ui/click  tick 1900 0.05
/// ogg/Music/town  tune 3 48 *0.8</code>
/// They are WAV data behind ".ogg" names, 22 kHz. A last word "*0.8" makes one quieter.
/// </summary>
static class SoundBuilder
{
    /// <summary>
    /// A Count of -1 marks an open list, for which Build asks at least two numbers; otherwise the
    /// count has to match exactly. Sorting gives the error message for an unknown kind a steady
    /// order.
    /// </summary>
    static readonly SortedDictionary<string, (string Numbers, int Count, Func<float[], float[]> Make)> Kinds = new()
    {
        ["tick"] = ("HZ S", 2, n => Noises.Tick(n[0], n[1])),
        ["bells"] = ("S HZ HZ …", -1, n => Noises.Bells(n[0], n.AsSpan(1))),
        ["glide"] = ("FROM TO S", 3, n => Noises.Glide(n[0], n[1], n[2])),
        ["whoosh"] = ("FROM TO S", 3, n => Noises.Whoosh(n[0], n[1], n[2])),
        ["hit"] = ("HZ S", 2, n => Noises.Hit(n[0], n[1])),
        ["steps"] = ("S AT AT …", -1, n => Noises.Steps(n[0], n.AsSpan(1))),
        ["rustle"] = ("S", 1, n => Noises.Rustle(n[0])),
        ["sea"] = ("S", 1, n => Noises.Sea(n[0])),
        ["voice"] = ("HZ VOWEL S RISE", 4, n => Noises.Voice(n[0], [((int)n[1], n[2])], n[3])),
        ["greeting"] = ("HZ S", 2, n => Noises.Voice(n[0], [(1, n[1] * 0.4f), (3, n[1] * 0.6f)], -0.12f)),
        ["blade"] = ("HZ S", 2, n => Noises.Blade(n[0], n[1])),
        ["twang"] = ("HZ S", 2, n => Noises.Twang(n[0], n[1])),
        ["zap"] = ("FROM TO S", 3, n => Noises.Zap(n[0], n[1], n[2])),
        ["blast"] = ("HZ AT S", 3, n => Noises.Blast(n[0], n[1], n[2])),
        ["fire"] = ("S", 1, n => Noises.Fire(n[0])),
        ["glass"] = ("HZ COUNT S", 3, n => Noises.Glass(n[0], (int)n[1], n[2])),
        ["swell"] = ("AT S HZ HZ …", -1, n => Noises.Swell(n[0], n[1], n.AsSpan(2))),
        ["tune"] = ("FORM S", 2, n => new Music((int)n[0], n[1]).Play()),
    };

    public static void Build(BuildContext build)
    {
        var rules = new List<(string Path, Func<float[], float[]> Make, float[] Numbers, bool Loops, float Loud)>();
        foreach (var row in build.ArtRules("sounds"))
            build.Try(row.Place, () =>
            {
                if (row.Words is not [var path, var kind, .. var words]) throw row.Wrong("a sound rule is a path, a kind and its numbers");
                if (!Kinds.TryGetValue(kind, out var found))
                    throw row.Wrong($"There is no such sound ({string.Join(", ", Kinds.Select(k => $"{k.Key} {k.Value.Numbers}"))})");
                float loud = 1;
                // For "tune 3 48 *0.8" this leaves 3 and 48 as numbers and sets loud to 0.8. If
                // the part behind the star is no number, the word stays in the list and the loop
                // below refuses the row, so the 0 that TryParse leaves in loud is not used.
                if (words is [.. var others, ['*', .. var share]] && float.TryParse(share, NumberStyles.Float, CultureInfo.InvariantCulture, out loud)) words = others;
                float[] numbers = new float[words.Count];
                for (int i = 0; i < numbers.Length; i++)
                    if (!float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i])) throw row.Wrong($"\"{words[i]}\" is no number");
                if (found.Count >= 0 ? numbers.Length != found.Count : numbers.Length < 2) throw row.Wrong($"{kind} takes {found.Numbers}");
                // Tune, steps and sea are marked as looping, which spares them the fades in Wave.
                // Loudness ends at 1, so "*3" is no louder than no word at all.
                rules.Add(($"Assets/Resources/Audio/{path}.ogg", found.Make, numbers, kind is "tune" or "steps" or "sea", Math.Clamp(loud, 0, 1)));
            });
        byte[][] waves = new byte[rules.Count][];
        // A task fills just its own slot, so no lock is needed. Writing waits for the plain loop
        // below, because build.Write changes lists and dictionaries that the whole build shares.
        Parallel.For(0, rules.Count, i => waves[i] = Wave(rules[i].Make(rules[i].Numbers), rules[i].Loops, rules[i].Loud));
        for (int i = 0; i < waves.Length; i++) build.Write(rules[i].Path, waves[i]);
    }

    /// <summary>The loudest place comes near the limit, so that volumes are a matter of the configuration, unless the rule says otherwise.</summary>
    static byte[] Wave(float[] samples, bool loops, float loud)
    {
        // Taking the average away centres the wave on zero. Average throws on an empty array, so a
        // synthesiser has to return at least one sample.
        float middle = samples.Average();
        for (int i = 0; i < samples.Length; i++)
        {
            samples[i] -= middle;
            // The first 30 samples rise from zero and the last 300 fall to it, about 1.4 and 14 ms
            // at 22 kHz, against clicks at the ends. In a loop the same fades would be heard as a
            // gap at the seam.
            if (!loops) samples[i] *= Math.Min(1, i / 30f) * Math.Min(1, (samples.Length - 1 - i) / 300f);
        }
        // Measured after centring and fading, as both change the peak. The lower bound keeps
        // silence from being divided by zero.
        float peak = Math.Max(0.001f, samples.Max(MathF.Abs));
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write("RIFF"u8);
        // The size of what follows this field: 36 bytes of headers and two per sample, so 22050
        // samples give 44136.
        writer.Write(36 + samples.Length * 2);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        // Format fields in their fixed order: PCM, one channel, rate, bytes per second, bytes per
        // frame, bits per sample. BinaryWriter takes the width from the argument's type, so the
        // casts to short are part of the format.
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(Noises.Rate);
        writer.Write(Noises.Rate * 2);
        writer.Write((short)2);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(samples.Length * 2);
        // The peak lands at 26000 times loud, such as 20800 for 0.8. With loud at most 1 the
        // product stays inside the range of a short.
        foreach (float sample in samples) writer.Write((short)(sample / peak * 26000 * loud));
        return bytes.ToArray();
    }
}
