namespace Engine;

/// <summary>Plays pictures one after another before a camera. A single one is a still, shown for <see cref="StillSeconds"/>.</summary>
public sealed partial class Video : Component
{
    float clock;
    bool started;

    public List<Texture> Frames { get; } = [];
    public float FrameRate { get; set; } = 25;
    public float StillSeconds { get; set; } = 2;
    public bool Loop { get; set; }
    /// <summary>Where a loop begins again.</summary>
    public int LoopFrom { get; set; }
    /// <summary>Shown on its near plane; the main one when null.</summary>
    public Camera? Camera { get; set; }
    public bool PlayOnAwake { get; set; } = true;

    public bool Playing { get; private set; }
    public int Frame => Frames.Count == 0 ? 0 : Math.Clamp((int)(clock * FrameRate), 0, Frames.Count - 1);
    [NotCopied] public float Time { get => clock; set => clock = Math.Clamp(value, 0, Length); }
    public float Length => Frames.Count <= 1 ? StillSeconds : Frames.Count / Math.Max(FrameRate, 0.01f);

    public event Action<Video>? Started;
    /// <summary>At each start over.</summary>
    public event Action<Video>? Looped;
    public event Action<Video>? Finished;

    public void Play()
    {
        if (!Playing && clock >= Length) clock = 0;
        Playing = true;
    }

    public void Pause() => Playing = false;

    public void Stop()
    {
        Playing = started = false;
        clock = 0;
    }

    public override void OnEnabled()
    {
        if (PlayOnAwake) Play();
    }

    public override void OnFrame()
    {
        if (!Playing) return;
        if (!started)
        {
            started = true;
            Started?.Invoke(this);
            return;
        }
        clock += GameTime.UnscaledDelta;
        if (clock < Length) return;
        if (Loop)
        {
            float from = Math.Clamp(LoopFrom / Math.Max(FrameRate, 0.01f), 0, Length * 0.99f);
            clock = from + (clock - Length) % Math.Max(Length - from, 0.001f);
            Looped?.Invoke(this);
            return;
        }
        clock = Length;
        Playing = started = false;
        Finished?.Invoke(this);
    }

    public override void OnOverlay()
    {
        if ((!Playing && clock == 0) || Frames.Count == 0) return;
        var camera = Camera.OrNull() ?? Camera.Main;
        var r = camera == null ? new Rect(0, 0, Screen.Width, Screen.Height) : camera.PixelRect;
        Overlay.Texture(new(r.X, Screen.Height - r.YMax, r.Width, r.Height), Frames[Frame], Color.White);
    }
}
