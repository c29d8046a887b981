namespace ContentTool;

/// <summary>Short sounds from sines, filtered noise and a simple voice.</summary>
static partial class Noises
{
    public const int Rate = 22050;

    static float Sine(float hz, float t) => MathF.Sin(2 * MathF.PI * hz * t);

    static float[] Silence(float seconds) => new float[Math.Clamp((int)(seconds * Rate), 1, Rate * 120)];

    static float[] Each(float seconds, Func<float, float, float> at)
    {
        float[] samples = Silence(seconds);
        for (int i = 0; i < samples.Length; i++) samples[i] = at(i / (float)Rate, i / (float)samples.Length);
        return samples;
    }

    /// <summary>Random numbers from −1 to 1; one seed always gives the same ones.</summary>
    sealed class Hiss(uint seed)
    {
        uint state = seed * 2654435761 + 1;

        public float Next()
        {
            state ^= state << 13;
            state ^= state >> 17;
            state ^= state << 5;
            return (state >> 8) / (float)(1 << 23) - 1;
        }
    }

    /// <summary>Lets a band of frequencies pass; its middle may move.</summary>
    struct Band
    {
        float low, band;

        public float Pass(float input, float hz, float sharpness)
        {
            float f = 2 * MathF.Sin(MathF.PI * Math.Clamp(hz, 20, Rate * 0.22f) / Rate);
            float q = 1 / sharpness;
            low += f * band;
            float high = input - low - q * band;
            band += f * high;
            return band * q;
        }
    }

    /// <summary>No click at either end.</summary>
    static float Ends(float share, float rise = 0.01f, float fall = 0.05f) => Math.Min(1, share / rise) * Math.Min(1, (1 - share) / fall);

    public static float[] Tick(float hz, float seconds)
    {
        var hiss = new Hiss(7);
        var band = new Band();
        return Each(seconds, (t, s) =>
        {
            float tone = Sine(hz, t) * MathF.Exp(-t * 120) + Sine(hz * 0.5f, t) * 0.5f * MathF.Exp(-t * 80);
            return (tone + band.Pass(hiss.Next(), hz * 1.6f, 2) * 0.7f * MathF.Exp(-t * 260)) * Ends(s, 0.004f, 0.2f);
        });
    }

    /// <summary>Small bells one after the other; the last rings on.</summary>
    public static float[] Bells(float seconds, ReadOnlySpan<float> notes)
    {
        float[] samples = Silence(seconds);
        float gap = Math.Min(0.085f, seconds * 0.5f / notes.Length);
        for (int n = 0; n < notes.Length; n++)
        {
            int start = (int)(n * gap * Rate);
            for (int i = start; i < samples.Length; i++)
            {
                float t = (i - start) / (float)Rate;
                // The overtones of a bar of metal; the higher, the sooner they end.
                float ring = Sine(notes[n], t) * MathF.Exp(-t * 5)
                    + Sine(notes[n] * 2.76f, t) * 0.28f * MathF.Exp(-t * 11)
                    + Sine(notes[n] * 5.4f, t) * 0.1f * MathF.Exp(-t * 22);
                samples[i] += ring * Math.Min(1, t * 400);
            }
        }
        for (int i = 0; i < samples.Length; i++) samples[i] *= Ends(i / (float)samples.Length, 0.001f, 0.25f);
        return Hall(samples, 0.16f);
    }

    /// <summary>A soft tone that slides, with a breath of air: windows that open and close.</summary>
    public static float[] Glide(float from, float to, float seconds)
    {
        var hiss = new Hiss(11);
        var band = new Band();
        float phase = 0f;
        return Each(seconds, (t, s) =>
        {
            float hz = from + (to - from) * s * s * (3 - 2 * s);
            phase += hz / Rate;
            float tone = MathF.Sin(phase * MathF.Tau) * 0.6f + MathF.Sin(phase * 2 * MathF.Tau) * 0.12f;
            return (tone + band.Pass(hiss.Next(), hz * 3, 3) * 0.8f) * MathF.Sin(MathF.PI * MathF.Pow(s, 0.55f));
        });
    }

    public static float[] Whoosh(float from, float to, float seconds)
    {
        var hiss = new Hiss(3);
        var (a, b) = (new Band(), new Band());
        return Each(seconds, (t, s) =>
        {
            float hz = from * MathF.Pow(to / from, s);
            float noise = hiss.Next();
            return (a.Pass(noise, hz, 2.4f) + 0.5f * b.Pass(noise, hz * 2.1f, 3)) * MathF.Pow(MathF.Sin(MathF.PI * MathF.Pow(s, 0.7f)), 2);
        });
    }

    public static float[] Hit(float hz, float seconds)
    {
        var hiss = new Hiss(5);
        var band = new Band();
        return Each(seconds, (t, s) =>
        {
            // The tone falls while it fades.
            float thud = MathF.Sin(MathF.Tau * hz * (t - t * t * 1.4f)) * MathF.Exp(-t * 22);
            float crack = band.Pass(hiss.Next(), 1500, 0.9f) * 1.3f * MathF.Exp(-t * 55);
            // Pressed against its limit it has body, where the bare thud is all peak.
            return MathF.Tanh((thud + crack + Sine(hz * 6.3f, t) * 0.16f * MathF.Exp(-t * 40)) * 3) * Ends(s, 0.002f, 0.1f);
        });
    }

    /// <summary>Soft soles on gravel, at the given shares of the time. It repeats without a seam.</summary>
    public static float[] Steps(float seconds, ReadOnlySpan<float> at)
    {
        float[] samples = Silence(seconds);
        for (int n = 0; n < at.Length; n++)
        {
            var hiss = new Hiss((uint)(21 + n * 4));
            var (low, grit) = (new Band(), new Band());
            int start = (int)(at[n] * samples.Length);
            for (int i = 0; i < Rate * 0.16f; i++)
            {
                float t = i / (float)Rate;
                float noise = hiss.Next();
                float grain = hiss.Next() > 0.6f ? 1 : 0.25f;
                float sole = low.Pass(noise, 140 + n * 12, 1.2f) * 2.4f * MathF.Exp(-t * 38);
                float gravel = grit.Pass(noise * grain, 2300 + n * 260, 1.4f) * 0.45f * MathF.Exp(-MathF.Abs(t - 0.03f) * 55);
                samples[(start + i) % samples.Length] += (sole + gravel) * Math.Min(1, t * 500);
            }
        }
        return samples;
    }

    public static float[] Rustle(float seconds)
    {
        var hiss = new Hiss(17);
        var band = new Band();
        return Each(seconds, (t, _) =>
        {
            float paper = band.Pass(hiss.Next(), 2600 + 900 * Sine(2.3f, t), 1.6f);
            return paper * MathF.Pow(MathF.Abs(Sine(1 / seconds * 2, t)), 3) * (0.6f + 0.4f * MathF.Abs(Sine(13, t)));
        });
    }

    /// <summary>Waves along a hull; the end runs into the beginning.</summary>
    public static float[] Sea(float seconds)
    {
        var hiss = new Hiss(29);
        var (low, high) = (new Band(), new Band());
        return Each(seconds, (t, s) =>
        {
            float swell = 0.55f - 0.45f * MathF.Cos(s * MathF.Tau);
            float noise = hiss.Next();
            return low.Pass(noise, 260 + 200 * swell, 1) * (0.5f + swell) + high.Pass(noise, 1700 + 900 * swell, 1.2f) * 0.3f * swell * swell;
        });
    }

    // The three lowest resonances of the mouth: a, e, i, o, u.
    static readonly (float First, float Second, float Third)[] Vowels =
    [
        (760, 1250, 2600), (530, 1800, 2500), (310, 2150, 2900), (480, 880, 2500), (330, 760, 2300),
    ];

    /// <summary>A call without words: a buzz from the throat through three resonances that move from vowel to vowel.</summary>
    public static float[] Voice(float hz, (int Vowel, float Seconds)[] sounds, float rise)
    {
        float seconds = sounds.Sum(s => s.Seconds);
        var (one, two, three, breath) = (new Band(), new Band(), new Band(), new Band());
        var hiss = new Hiss((uint)hz);
        float phase = 0f;
        // Higher voices come from smaller heads.
        float head = 0.88f + hz / 1500;
        return Hall(Each(seconds, (t, s) =>
        {
            float at = 0f;
            int i = 0;
            while (i < sounds.Length - 1 && t > at + sounds[i].Seconds) at += sounds[i++].Seconds;
            float into = Math.Clamp((t - at) / 0.07f, 0, 1);
            var (now, before) = (Vowels[Math.Clamp(sounds[i].Vowel, 0, 4)], Vowels[Math.Clamp(sounds[Math.Max(0, i - 1)].Vowel, 0, 4)]);
            float Mix(float a, float b) => (a + (b - a) * into) * head;
            phase += hz * (1 + rise * s + 0.1f * MathF.Exp(-t * 18) + 0.012f * Sine(5.5f, t)) / Rate;
            phase -= MathF.Floor(phase);
            // A pulse with a soft edge has fewer sharp overtones than a saw.
            float buzz = (phase < 0.42f ? MathF.Sin(phase / 0.42f * MathF.PI) : 0) - 0.27f;
            float air = hiss.Next() * 0.1f;
            float throat = buzz + air;
            float sound = one.Pass(throat, Mix(before.First, now.First), 6) * 1.5f
                + two.Pass(throat, Mix(before.Second, now.Second), 9) * 1.3f
                + three.Pass(throat, Mix(before.Third, now.Third), 10) * 0.7f + buzz * 0.12f;
            // It begins with an "h".
            float start = breath.Pass(hiss.Next(), 1400, 1.2f) * 0.5f * MathF.Exp(-t * 45) * Math.Min(1, t * 120);
            return sound * Math.Min(1, t * 30) * MathF.Pow(Ends(s, 0.02f, 0.45f), 1.3f) + start;
        }), 0.1f);
    }

    /// <summary>Adds a small room behind a sound.</summary>
    public static float[] Hall(float[] dry, float much, bool loops = false)
    {
        int[] delays = [811, 953, 1087, 1201];
        float[] wet = new float[dry.Length];
        foreach (int delay in delays)
        {
            float[] line = new float[delay];
            float soft = 0f;
            // What loops goes round twice, so that its beginning hears its end.
            for (int i = loops ? -dry.Length : 0; i < dry.Length; i++)
            {
                int k = (i + dry.Length) % dry.Length;
                int place = (i + dry.Length) % delay;
                float back = line[place];
                soft += (back - soft) * 0.55f;
                line[place] = dry[k] + soft * 0.78f;
                if (i >= 0) wet[i] += back;
            }
        }
        float[] result = new float[dry.Length];
        for (int i = 0; i < dry.Length; i++) result[i] = dry[i] + wet[i] * much;
        return result;
    }
}
