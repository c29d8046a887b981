namespace Engine;

/// <summary>Plays clips. Nothing sounds without an enabled <see cref="SoundListener"/>, but the time goes on.</summary>
public sealed class SoundSource : Component
{
    Voice? voice;
    float volume = 1, pitch = 1;
    bool mute, loop;
    SoundClip? clip;

    public bool PlayOnAwake { get; set; }

    /// <summary>Another clip ends the one that plays.</summary>
    public SoundClip? Clip
    {
        get => clip.OrNull();
        set
        {
            if (ReferenceEquals(clip, value)) return;
            Stop();
            clip = value;
        }
    }

    public bool Loop { get => loop; set { loop = value; if (voice != null) voice.Loop = value; } }
    public bool Mute { get => mute; set { mute = value; Tune(); } }
    public float Volume { get => volume; set { volume = Math.Clamp(value, 0, 1); Tune(); } }

    /// <summary>Speed and height; also bends the shots of <see cref="PlayOnce"/> that still sound. 0 stands still.</summary>
    public float Pitch { get => pitch; set { pitch = float.IsFinite(value) ? Math.Clamp(value, 0, 3) : 1; Tune(); } }

    /// <summary>The clip or a shot sounds; false while paused.</summary>
    public bool Playing => Mixer.Sounds(this, pausedToo: false);

    /// <summary>Where the clip is, in seconds.</summary>
    [NotCopied] public float Time
    {
        get => voice is { Ended: false } ? voice.Seconds : 0;
        set { if (voice != null) Mixer.Seek(voice, value); }
    }

    public void Play()
    {
        if (Clip == null || !Running) return;
        if (voice is { Paused: true, Ended: false })
        {
            voice.Paused = false;
            return;
        }
        if (voice != null) Mixer.Remove(voice);
        voice = new Voice(this, clip!) { Loop = loop };
        Tune(voice);
        Mixer.Add(voice);
    }

    /// <summary>Sounds beside what plays already, itself included.</summary>
    public void PlayOnce(SoundClip? shot, float volumeScale = 1)
    {
        if (shot == null || !Running) return;
        var v = new Voice(this, shot) { Scale = Math.Clamp(volumeScale, 0, 1) };
        Tune(v);
        Mixer.Add(v);
    }

    public void Pause() => Mixer.Pause(this, true);
    public void Resume() => Mixer.Pause(this, false);

    public void Stop()
    {
        Mixer.RemoveAll(this);
        voice = null;
    }

    public override void OnEnabled()
    {
        if (PlayOnAwake) Play();
    }

    public override void OnDisabled() => Stop();

    void Tune() => Mixer.Tune(this);

    internal void Tune(Voice v)
    {
        v.Gain = mute ? 0 : volume * v.Scale;
        v.Pitch = pitch;
    }

    static SoundMixer Mixer => Runtime.Current.Module<SoundModule>().Mixer;
}

/// <summary>The ear: sounds are heard while one is enabled.</summary>
public sealed class SoundListener : Component
{
    /// <summary>Of everything, 0 to 1.</summary>
    public static float Volume { get => Mixer.Volume; set => Mixer.Volume = Math.Clamp(value, 0, 1); }
    /// <summary>Holds all sounds where they are.</summary>
    public static bool Paused { get => Mixer.Paused; set => Mixer.Paused = value; }

    public override void OnEnabled() => Mixer.Listeners++;
    public override void OnDisabled() => Mixer.Listeners--;

    static SoundMixer Mixer => Runtime.Current.Module<SoundModule>().Mixer;
}
