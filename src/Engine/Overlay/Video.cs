namespace Engine;

/// <summary>
/// Plays pictures one after another on a camera's near plane. A single one is a still, shown for <see cref="StillSeconds"/>. There is no film
/// decoder: a film file stands for the pictures in the folder of the same name beside it.
/// </summary>
public sealed class Video : Component
{
    float clock;
    bool started;
    Mesh? plane;
    Material? material;
    string source = "";

    public List<Texture> Frames { get; } = [];

    /// <summary>
    /// A file below the streaming root, as path in it or as whole path. A picture is a still; "movie/start.mp4" plays the pictures in "movie/start".
    /// </summary>
    public string Source
    {
        get => source;
        set
        {
            source = value;
            Stop();
            Frames.Clear();
            string path = value.StartsWith(Storage.StreamingPath, StringComparison.Ordinal) ? value[Storage.StreamingPath.Length..] : value;
            path = path.TrimStart('/', '\\');
            string[] files = !Storage.TryPathOf(StorageRoot.Streaming, path, out _) ? []
                : IsPicture(path) ? [path] : [.. Storage.List(StorageRoot.Streaming, Path.ChangeExtension(path, null)).Where(IsPicture).Order(StringComparer.Ordinal)];
            foreach (string file in files)
                if (Storage.ReadBytes(StorageRoot.Streaming, file) is { } bytes && Texture.Decode(bytes, file) is { } picture) Frames.Add(picture);
            if (Frames.Count == 0) EngineLog.Warning($"Video {value}: no pictures.");
        }
    }

    static bool IsPicture(string path) => Path.GetExtension(path).ToLowerInvariant() is ".png" or ".jpg" or ".jpeg" or ".bmp";

    public float Alpha { get; set; } = 1;
    public float FrameRate { get; set; } = 25;
    public float StillSeconds { get; set; } = 2;
    public bool Loop { get; set; }
    /// <summary>Where a loop begins again.</summary>
    public int LoopFrom { get; set; }
    /// <summary>Shown on its near plane; the main one when null.</summary>
    public Camera? Camera { get; set; }
    public bool PlayOnAwake { get; set; } = true;

    public bool Playing { get; private set; }

    [NotCopied] public int Frame
    {
        get => Frames.Count == 0 ? 0 : Math.Clamp((int)(clock * FrameRate), 0, Frames.Count - 1);
        set => Time = value / Math.Max(FrameRate, 0.01f);
    }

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

    public override void OnAfterFrame()
    {
        if ((!Playing && clock == 0) || Frames.Count == 0 || (Camera.OrNull() ?? Camera.Main) is not { } camera) return;
        plane ??= Mesh.Quad();
        material ??= new("Engine/Interface") { Queue = Shader.Front };
        material.MainTexture = Frames[Frame];
        material.Color = Color.White.WithAlpha(Alpha);
        // Just behind the plane, where rounding can't cut it away.
        float distance = camera.Near + (camera.Far - camera.Near) * 1e-4f + 0.001f;
        Vector3 low = camera.ViewportToWorld(new(0, 0, distance)), high = camera.ViewportToWorld(new(1, 1, distance)), right = camera.ViewportToWorld(new(1, 0, distance));
        var place = Matrix4x4.CreateScale(Vector3.Distance(low, right), Vector3.Distance(right, high), 1)
            * Matrix4x4.CreateFromQuaternion(camera.Transform.Rotation) * Matrix4x4.CreateTranslation((low + high) / 2);
        Draw.Once(plane, 0, material, place, null, BitOperations.TrailingZeroCount(camera.CullingMask | 1 << 31), camera);
    }
}
