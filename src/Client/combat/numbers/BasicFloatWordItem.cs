namespace Client;

/// <summary>Something that shows after a while.</summary>
public abstract class BasicFloatWordItem
{
    public float startTime;
    public float delayShowTime;

    public bool isTimeOut => GameTime.Now - startTime >= delayShowTime;

    public abstract void onTimeOut();
    /// <summary>It will not show: gives back what it holds.</summary>
    public virtual void Clear() { }
    /// <summary>Tells those who wait for its end.</summary>
    public virtual void Dropped() { }
}

sealed class DelayedText(BasicFloatManager manager, BloodEffCfg look, Vector3 startPos, string shown, Action<long>? completed, long textKey, FloatEffectAlign align)
    : BasicFloatWordItem
{
    public override void onTimeOut()
    {
        if (!manager.startPlayEffect(look, startPos, shown, completed, textKey, align)) Dropped();
    }

    public override void Dropped() => completed?.Invoke(textKey);
}
