namespace ContentTool;

/// <summary>
/// A quiet piece for harp, strings and flute. Its form chooses mode, pace and chords; the melody comes from a motif that returns. The end runs
/// into the beginning.
/// </summary>
sealed class Music
{
    const int Rate = Noises.Rate;

    sealed record Style(float Beat, int Root, int[] Scale, int[] Chords, int PerBar, float Drum, float Flute, int[] Harp);

    static readonly int[] Major = [0, 2, 4, 5, 7, 9, 11], Minor = [0, 2, 3, 5, 7, 8, 10], Dorian = [0, 2, 3, 5, 7, 9, 10];

    // Chords are steps of the scale; the harp plays notes of the chord in this order.
    static readonly Dictionary<int, Style> Styles = new()
    {
        [1] = new(0.5f, 50, Major, [0, 4, 5, 3, 0, 3, 4, 4], 4, 0, 0, [0, 1, 2, 3, 4, 3, 2, 1]),
        [2] = new(0.52f, 45, Dorian, [0, 3, 6, 0, 5, 6, 3, 4], 4, 0, 0.8f, [0, 2, 3, 4, 5, 4, 3, 2]),
        [3] = new(0.36f, 48, Major, [0, 3, 0, 4, 5, 3, 4, 0], 3, 0.25f, 1, [0, 2, 3]),
        [4] = new(0.3f, 50, Major, [0, 3, 0, 4, 3, 0, 4, 0], 6, 0.15f, 0.8f, [0, 2, 3, 4, 3, 2]),
        [5] = new(0.42f, 45, Minor, [0, 5, 6, 0, 3, 5, 6, 4], 4, 0.6f, 0.9f, [0, 2, 4, 2]),
        [6] = new(0.7f, 40, Minor, [0, 0, 5, 0, 3, 0, 6, 0], 4, 0, 0.35f, [0, 4, 2]),
        [7] = new(0.56f, 43, Dorian, [0, 6, 3, 0, 5, 3, 6, 4], 4, 0, 0.5f, [0, 1, 3, 4, 5, 4, 3, 1]),
        [8] = new(0.3f, 45, Minor, [0, 0, 5, 6, 0, 3, 6, 4], 4, 1, 0.8f, [0, 2, 4, 2, 5, 4, 2, 4]),
    };

    readonly Style style;
    readonly float[] samples;
    readonly int form, beat, bars;

    public Music(int form, float seconds)
    {
        this.form = form;
        style = Styles.GetValueOrDefault(form) ?? Styles[1 + Math.Abs(form) % 3];
        // Whole turns of the chords, as close to the wanted length as they come.
        beat = (int)(style.Beat * Rate);
        int turn = beat * style.PerBar * style.Chords.Length;
        int turns = Math.Clamp((int)MathF.Round(seconds * Rate / turn), 1, 8);
        bars = turns * style.Chords.Length;
        samples = new float[turn * turns];
    }

    public float[] Play()
    {
        for (int bar = 0; bar < bars; bar++)
        {
            int chord = style.Chords[bar % style.Chords.Length];
            int start = bar * style.PerBar * beat;
            Strings(start, chord, style.PerBar * beat);
            Pluck(start, Hz(chord) / 2, 0.5f);
            int notes = style.Harp.Length;
            for (int i = 0; i < notes; i++)
                if (i > 0 || bar % 2 == 1) Pluck(start + i * style.PerBar * beat / notes, Hz(chord + Spread(style.Harp[i])), 0.22f + 0.08f * Chance(bar * 31 + i));
            if (style.Drum > 0)
                for (int b = 0; b < style.PerBar; b++) Drum(start + b * beat, b == 0 ? style.Drum : style.Drum * 0.4f, b == 0 ? 62 : 95);
        }
        if (style.Flute > 0) Melody();
        return Noises.Hall(samples, 0.14f, loops: true);
    }

    float Chance(int n) => Noise.At(form * 101 + n, 13);

    /// <summary>Notes of a triad over several octaves, as steps from its root.</summary>
    static int Spread(int note) => note / 3 * 7 + note % 3 * 2;

    float Hz(int step)
    {
        int octave = (int)MathF.Floor(step / 7f);
        return 440 * MathF.Pow(2, (style.Root + 12 + style.Scale[step - octave * 7] + octave * 12 - 69) / 12f);
    }

    /// <summary>Two phrases of four bars: the first returns with another ending.</summary>
    void Melody()
    {
        int step = 4;
        for (int bar = 0; bar < bars; bar++)
        {
            // Every second turn the flute rests for half of it.
            if (bar / style.Chords.Length % 2 == 1 && bar % 8 >= 4) continue;
            int chord = style.Chords[bar % style.Chords.Length];
            int phrase = bar % 4 == 3 ? 40 + bar % 8 : bar % 4;
            float at = 0f;
            while (at < style.PerBar)
            {
                float roll = Chance(phrase * 17 + (int)(at * 2));
                float length = bar % 4 == 3 && at > 0 ? style.PerBar - at : roll < 0.35f ? 0.5f : roll < 0.8f ? 1 : 2;
                length = Math.Min(length, style.PerBar - at);
                // Strong beats take the nearest note of the chord, the others move by a step.
                if (at == 0 || length >= 2)
                {
                    int best = step;
                    for (int d = 0; d < 7; d++)
                    {
                        int way = roll < 0.5f ? 1 : -1;
                        if (InChord(step + d * way, chord)) { best = step + d * way; break; }
                        if (InChord(step - d * way, chord)) { best = step - d * way; break; }
                    }
                    step = best;
                }
                else step += Chance(phrase * 23 + (int)(at * 2)) < 0.5f ? 1 : -1;
                step = Math.Clamp(step, 2, 12);
                if (Chance(phrase * 29 + (int)(at * 2)) > 0.12f)
                    Flute((int)((bar * style.PerBar + at) * beat), Hz(step + 7), (int)(length * beat * 0.94f), 0.16f * style.Flute);
                at += length;
            }
        }
    }

    static bool InChord(int step, int chord) => ((step - chord) % 7 + 7) % 7 is 0 or 2 or 4;

    void Add(int start, int length, Func<int, float> at)
    {
        for (int i = 0; i < length; i++) samples[(start + i) % samples.Length] += at(i);
    }

    /// <summary>A string that is plucked: a short noise runs round a line as long as its wave and loses its edges.</summary>
    void Pluck(int start, float hz, float loud)
    {
        float exact = Rate / hz;
        float[] line = new float[Math.Max(2, (int)exact)];
        float soft = 0f;
        for (int i = 0; i < line.Length; i++)
        {
            soft += (Noise.At(i + line.Length * 7, 3) * 2 - 1 - soft) * 0.5f;
            line[i] = soft;
        }
        // What doesn't swing would stay in the string for good.
        float rest = line.Average();
        for (int i = 0; i < line.Length; i++) line[i] -= rest;
        // The line is a whole number of samples; reading it at another pace gives the true pitch.
        var (pace, head, last) = (line.Length / exact, 0f, 0);
        Add(start, (int)(Rate * 2.2f), i =>
        {
            int place = (int)head % line.Length;
            while (last != place)
            {
                int next = (last + 1) % line.Length;
                line[last] = (line[last] * 0.5f + line[next] * 0.5f) * 0.9965f;
                last = next;
            }
            float part = head - MathF.Floor(head);
            float value = line[place] * (1 - part) + line[(place + 1) % line.Length] * part;
            head += pace;
            if (head >= line.Length) head -= line.Length;
            return value * loud * Math.Min(1, (Rate * 2.2f - i) / 4000);
        });
    }

    void Strings(int start, int chord, int length)
    {
        foreach (int note in new[] { 0, 2, 4 })
        {
            float hz = Hz(chord + note);
            foreach (float off in new[] { 0.997f, 1.003f })
                Add(start, length + Rate / 2, i =>
                {
                    float t = i / (float)Rate;
                    float wave = MathF.Sin(MathF.Tau * hz * off * t) + 0.3f * MathF.Sin(MathF.Tau * hz * off * 2 * t) + 0.1f * MathF.Sin(MathF.Tau * hz * off * 3 * t);
                    return wave * 0.028f * Math.Min(1, t * 2.5f) * Math.Min(1, (length + Rate / 2 - i) / (Rate * 0.5f));
                });
        }
    }

    void Flute(int start, float hz, int length, float loud)
    {
        float phase = 0f;
        Add(start, length + 1800, i =>
        {
            float t = i / (float)Rate;
            phase += hz * (1 + 0.006f * MathF.Sin(MathF.Tau * 5 * t) * Math.Min(1, t * 3)) / Rate;
            float breath = (Noise.At(i, 21) - 0.5f) * 0.05f;
            float tone = MathF.Sin(phase * MathF.Tau) + 0.22f * MathF.Sin(phase * 2 * MathF.Tau) + 0.07f * MathF.Sin(phase * 3 * MathF.Tau);
            return (tone + breath) * loud * Math.Min(1, t * 22) * Math.Min(1, (length + 1800 - i) / 1800f);
        });
    }

    void Drum(int start, float loud, float hz) =>
        Add(start, Rate / 4, i =>
        {
            float t = i / (float)Rate;
            return (MathF.Sin(MathF.Tau * hz * (t - t * t)) * MathF.Exp(-t * 16) + (Noise.At(i, 33) - 0.5f) * 0.25f * MathF.Exp(-t * 90)) * loud * 0.42f;
        });
}
