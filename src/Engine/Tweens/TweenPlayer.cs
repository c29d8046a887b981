namespace Engine;

public enum TweenKind { LocalMove, Move, LocalRotate, Rotate, Scale, Color, Alpha, Fill }

/// <summary>One tween written in a template.</summary>
public sealed class TweenItem
{
    public string Id = "";
    public TweenKind Kind;
    public Vector3 To;
    /// <summary>For <see cref="TweenKind.Color"/>.</summary>
    public Color Color = Color.White;
    /// <summary>For alpha and fill.</summary>
    public float Value;
    public float Duration = 1, Delay;
    public Ease Ease = Ease.OutQuad;
    public int Loops = 1;
    public LoopKind LoopKind;
    public RotateKind RotateKind;
    public bool AutoPlay = true, IgnoreTimeScale, Relative, From;
}

/// <summary>Tweens written in the template, played by id. Those with AutoPlay start with the first activation.</summary>
public sealed class TweenPlayer : Component
{
    public List<TweenItem> Items = [];
    public void Play(string id) { }
    public void Play() { }
    public void Restart(string id) { }
    public void Restart() { }
    public void Pause(string id) { }
    public void Pause() { }
    public void Rewind() { }
    public void Stop() { }
    public Tween? this[string id] => null;
}
