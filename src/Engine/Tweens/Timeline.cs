namespace Engine;

/// <summary>Orders several tweens in time. Its parts do not run by themselves.</summary>
public sealed class Timeline : Tween
{
    internal Timeline() { }
    public Timeline Append(Tween tween) => this;
    /// <summary>Beside the last one.</summary>
    public Timeline Join(Tween tween) => this;
    public Timeline Insert(float at, Tween tween) => this;
    public Timeline AppendInterval(float seconds) => this;
    public Timeline AppendCallback(Action callback) => this;
    public Timeline InsertCallback(float at, Action callback) => this;
}
