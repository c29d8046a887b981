/*
 * Computes the samples of weapon and skill sounds, mostly as one formula per sample that Each runs
 * from start to end, often with Hall adding an echo. Hiss and Band carry state from sample to
 * sample, so a formula must run once per sample and in order, and each filtered layer needs a Band
 * of its own. Seeds are fixed, so equal arguments give equal sounds. Glass mixes its bells into a
 * silent buffer, and Swell is put together from Bells and Blast.
 */
namespace ContentTool;

// Weapons and skills.
static partial class Noises
{
    /// <summary>Steel through the air; it rings a little.</summary>
    public static float[] Blade(float hz, float seconds)
    {
        var hiss = new Hiss(41);
        var (air, edge) = (new Band(), new Band());
        return Hall(Each(seconds, (t, s) =>
        {
            // The swing peaks at about a quarter of the time and is over at s = 0.625; after that
            // only the ring is left.
            float noise = hiss.Next(), swing = MathF.Sin(MathF.PI * MathF.Pow(Math.Min(s * 1.6f, 1), 0.8f));
            float cut = air.Pass(noise, 700 + 2600 * s, 2) * swing * swing;
            float ring = (Sine(hz, t) + 0.6f * Sine(hz * 1.51f, t) + 0.4f * Sine(hz * 2.76f, t)) * MathF.Exp(-t * 13) * Math.Min(1, t * 25);
            return cut + edge.Pass(noise, hz * 2, 6) * 0.3f * swing + ring * 0.16f;
        }), 0.08f);
    }

    /// <summary>A string that lets go, and what it sends off.</summary>
    public static float[] Twang(float hz, float seconds)
    {
        var hiss = new Hiss(43);
        var air = new Band();
        return Each(seconds, (t, s) =>
        {
            // The string starts 35 % sharp and settles within a fraction of a second, as the extra
            // pitch dies with exp(-40t).
            float string1 = (Sine(hz * (1 + 0.35f * MathF.Exp(-t * 40)), t) + 0.5f * Sine(hz * 2.02f, t) + 0.3f * Sine(hz * 3.05f, t)) * MathF.Exp(-t * 26);
            float flight = air.Pass(hiss.Next(), 3400 - 1900 * s, 2.6f) * Math.Min(1, t * 30) * MathF.Pow(1 - s, 1.5f);
            return string1 * 0.8f + flight * 0.7f;
        });
    }

    /// <summary>A spark of magic that leaps from one pitch to another.</summary>
    public static float[] Zap(float from, float to, float seconds)
    {
        var hiss = new Hiss(47);
        var air = new Band();
        float phase = 0f;
        return Hall(Each(seconds, (t, s) =>
        {
            // The slide is even in pitch, not in hertz, and quick at first: from 200 to 800 Hz it
            // is at 400 Hz when s = 0.25. Both ends must be above zero for the ratio to work.
            float hz = from * MathF.Pow(to / from, MathF.Sqrt(s)) * (1 + 0.05f * Sine(38, t));
            // With a moving pitch the phase has to be summed up; hz * t would jump with each
            // change.
            phase += hz / Rate;
            float tone = MathF.Sin(phase * MathF.Tau + 1.6f * MathF.Sin(phase * 2 * MathF.Tau));
            return (tone * 0.6f + air.Pass(hiss.Next(), hz * 2.4f, 3)) * Math.Min(1, t * 60) * MathF.Pow(1 - s, 1.6f);
        }), 0.18f);
    }

    /// <summary>Something comes down, strikes the ground after a while, and the ground answers.</summary>
    public static float[] Blast(float hz, float at, float seconds)
    {
        var hiss = new Hiss(53);
        var (air, low, stones) = (new Band(), new Band(), new Band());
        return Hall(Each(seconds, (t, s) =>
        {
            // Both numbers are drawn on each sample, before and after the strike. About 15 % of
            // the grains are loud, which breaks the noise into stones.
            float noise = hiss.Next(), grain = hiss.Next() > 0.7f ? 1 : 0.1f;
            // With at = 0 this branch is never taken, so nothing is divided by zero.
            if (t < at) return air.Pass(noise, 2600 - 1800 * t / at, 2.5f) * MathF.Pow(t / at, 2) * 0.5f;
            float u = t - at;
            // The pitch falls as hz * (1 - 1.8u) and would reach zero at u = 0.56, but by then
            // less than 1 % of the thud is left.
            float thud = MathF.Sin(MathF.Tau * hz * (u - u * u * 0.9f)) * MathF.Exp(-u * 9) * Math.Min(1, u * 400);
            return thud * 1.2f + low.Pass(noise, 320, 0.9f) * 1.6f * MathF.Exp(-u * 8) + stones.Pass(noise * grain, 1700, 1.5f) * 0.7f * MathF.Exp(-u * 6);
        }), 0.14f);
    }

    public static float[] Fire(float seconds)
    {
        var hiss = new Hiss(59);
        var (low, crack) = (new Band(), new Band());
        float flare = 0f;
        return Each(seconds, (t, s) =>
        {
            float noise = hiss.Next();
            // Hits about 16 times a second; each crackle then halves in roughly 140 samples, or 6
            // ms.
            if (hiss.Next() > 0.9985f) flare = 1;
            flare *= 0.995f;
            return (low.Pass(noise, 260 + 240 * s, 0.9f) * 2.2f + crack.Pass(noise, 2400, 1.4f) * flare * 1.4f) * Math.Min(1, t * 9) * MathF.Pow(1 - s, 0.8f);
        });
    }

    /// <summary>Ice that grows, or breaks: many small high bells.</summary>
    public static float[] Glass(float hz, int count, float seconds)
    {
        float[] samples = Silence(seconds);
        for (int n = 0; n < count; n++)
        {
            float pitch = hz * (1 + Noise.At(n, 61) * 1.6f), loud = 0.4f + 0.6f * Noise.At(n, 62);
            // Starts are spread over the first 60 % of the time: 5 bells begin at 0, 12, 24, 36
            // and 48 %.
            int start = (int)(n * 0.6f / count * samples.Length);
            for (int i = start; i < samples.Length; i++)
            {
                float t = (i - start) / (float)Rate;
                // By 0.4 s the bell has faded to about 0.0002 of its strength, so stopping can't
                // be heard.
                if (t > 0.4f) break;
                samples[i] += (Sine(pitch, t) + 0.5f * Sine(pitch * 2.42f, t)) * loud * MathF.Exp(-t * 22) * Math.Min(1, t * 900);
            }
        }
        return Hall(samples, 0.2f);
    }

    /// <summary>Power gathers and breaks loose in a chord: the greatest skills.</summary>
    public static float[] Swell(float at, float seconds, ReadOnlySpan<float> notes)
    {
        // Both parts last from the outbreak to the end and bring their own echo, so the sum gets
        // no further Hall. The strike time of 0.001 s leaves Blast almost no approach.
        float[] chord = Bells(seconds - at, notes), burst = Blast(62, 0.001f, seconds - at);
        var hiss = new Hiss(67);
        var air = new Band();
        int start = (int)(at * Rate);
        float[] samples = Each(seconds, (t, _) => t < at ? air.Pass(hiss.Next(), 300 + 2400 * MathF.Pow(t / at, 2), 3) * MathF.Pow(t / at, 1.5f) * 0.9f : 0);
        for (int i = 0; start + i < samples.Length; i++)
            samples[start + i] += (i < chord.Length ? chord[i] * 0.35f : 0) + (i < burst.Length ? burst[i] * 0.8f : 0);
        return samples;
    }
}
