/*
 * Plays sound by adding up voices, each a clip with its own position, gain and pitch. SoundSource
 * adds, tunes and removes voices; Mix or Advance moves them on and drops those that have ended.
 * Each way out of the list sets Ended, which the source reads to know whether its voice still
 * counts. SoundModule owns the mixer, offers it to the sound device and drives it by the clock
 * when there is none.
 */
namespace Engine;

/// <summary>One sounding clip. The mixer's lock guards the position.</summary>
sealed class Voice(SoundSource owner, SoundClip clip)
{
    public readonly SoundSource Owner = owner;
    public readonly SoundClip Clip = clip;
    /// <summary>
    /// Counted in frames of the clip with a fraction, since pitch and differing rates make steps
    /// that are not whole.
    /// </summary>
    public double Frame;
    public float Gain = 1, Pitch = 1, Scale = 1;
    public bool Loop, Paused, Ended;
    public float Seconds => (float)(Frame / Clip.Rate);
}

/// <summary>
/// Mixes all voices into one stream of two channels. The sound card's own thread calls <see cref="Mix"/>; the main thread changes
/// the voices and, without a card, moves them on with <see cref="Advance"/>. The lock stands between the two.
/// </summary>
sealed class SoundMixer
{
    public const int Rate = 44100, Channels = 2;

    readonly Lock gate = new();
    readonly List<Voice> voices = [];

    /// <summary>
    /// These three are read outside the lock, so they are volatile for the sound thread to see
    /// changes.
    /// </summary>
    public volatile float Volume = 1;
    public volatile bool Paused;
    public volatile int Listeners;

    public void Add(Voice v) { lock (gate) voices.Add(v); }
    public void Remove(Voice v) { lock (gate) { v.Ended = true; voices.Remove(v); } }

    public void RemoveAll(SoundSource owner)
    {
        // Runs backwards, so that removing a voice does not make the loop skip the next.
        lock (gate)
            for (int i = voices.Count - 1; i >= 0; i--)
                if (ReferenceEquals(voices[i].Owner, owner))
                {
                    voices[i].Ended = true;
                    voices.RemoveAt(i);
                }
    }

    public void Pause(SoundSource owner, bool paused)
    {
        lock (gate)
            foreach (var v in voices)
                if (ReferenceEquals(v.Owner, owner)) v.Paused = paused;
    }

    public void Tune(SoundSource owner)
    {
        // The source sets gain and pitch under the lock, so no buffer is mixed while they are half
        // changed.
        lock (gate)
            foreach (var v in voices)
                if (ReferenceEquals(v.Owner, owner)) owner.Tune(v);
    }

    public void Seek(Voice v, float seconds)
    {
        lock (gate) v.Frame = Math.Clamp(seconds, 0, v.Clip.Length) * v.Clip.Rate;
    }

    public bool Sounds(SoundSource owner, bool pausedToo)
    {
        lock (gate)
            foreach (var v in voices)
                if (ReferenceEquals(v.Owner, owner) && (pausedToo || !v.Paused)) return true;
        return false;
    }

    /// <summary>Fills the whole span, two channels interleaved.</summary>
    public void Mix(Span<float> into)
    {
        into.Clear();
        if (Paused) return;
        // Without a listener the volume is 0, but the voices are still mixed so that their
        // positions move on.
        float volume = Listeners > 0 ? Volume : 0;
        lock (gate)
            for (int i = voices.Count - 1; i >= 0; i--)
                if (!Mix(voices[i], into, volume)) voices.RemoveAt(i);
        foreach (ref float s in into) s = Math.Clamp(s, -1, 1);
    }

    /// <summary>What <see cref="Mix"/> does to the voices in that time, without a sound.</summary>
    public void Advance(float seconds)
    {
        if (Paused) return;
        lock (gate)
            for (int i = voices.Count - 1; i >= 0; i--)
            {
                var v = voices[i];
                if (v.Paused) continue;
                v.Frame += seconds * v.Clip.Rate * (double)v.Pitch;
                if (!Ends(v)) continue;
                v.Ended = true;
                voices.RemoveAt(i);
            }
    }

    static bool Ends(Voice v)
    {
        int frames = v.Clip.Frames;
        // The small tolerance lets a position that rounding left just short of the end count as
        // the end.
        if (v.Frame < frames - 1e-3) return false;
        if (!v.Loop || frames == 0) return true;
        // Keeps what ran past the end: with 1000 frames, 1002.5 becomes 2.5. Empty clips have
        // returned above, so this never divides by zero.
        v.Frame %= frames;
        return false;
    }

    static bool Mix(Voice v, Span<float> into, float volume)
    {
        if (v.Paused) return true;
        var samples = v.Clip.Samples;
        int channels = v.Clip.Channels, frames = v.Clip.Frames;
        // A clip of 22050 frames a second moves half a frame for each output frame at pitch 1, and
        // a whole one at pitch 2.
        double step = (double)v.Clip.Rate / Rate * v.Pitch;
        float gain = v.Gain * volume / 32768f;
        for (int i = 0; i + 1 < into.Length; i += 2)
        {
            if (Ends(v))
            {
                v.Ended = true;
                return false;
            }
            // Blends towards the following frame. At the last one a loop blends into frame 0, and
            // a single run holds its last value.
            int at = (int)v.Frame, next = at + 1 < frames ? at + 1 : v.Loop ? 0 : at;
            float part = (float)(v.Frame - at);
            if (gain > 0)
            {
                float left = samples[at * channels] + (samples[next * channels] - samples[at * channels]) * part;
                // One channel goes to both sides; of more than two, the first two are heard.
                int second = channels > 1 ? 1 : 0;
                float right = second == 0 ? left : samples[at * channels + 1] + (samples[next * channels + 1] - samples[at * channels + 1]) * part;
                into[i] += left * gain;
                into[i + 1] += right * gain;
            }
            v.Frame += step;
        }
        return true;
    }
}

sealed class SoundModule : RuntimeModule
{
    float last;

    public readonly SoundMixer Mixer = new();
    ISoundDevice? device;

    protected internal override void OnStart()
    {
        device = Runtime.Module<BackendModule>().Backend.OpenSound(Mixer);
        // Starts the clock here, so that the first Step does not count the time before.
        last = GameTime.RealNow;
        Runtime.AddStage(FrameStage.Tweens, Step);
    }

    // Without a card the clock moves the sounds.
    void Step()
    {
        float now = GameTime.RealNow;
        if (device == null) Mixer.Advance(now - last);
        last = now;
    }

    protected internal override void OnEnd() => device?.Dispose();
}
