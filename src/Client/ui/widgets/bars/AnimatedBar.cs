namespace Client;

/// <summary>A bar that looks in every frame whether its percentage has changed. The percentage itself can move there bit by bit.</summary>
[LuaVisible]
public abstract class AnimatedBar : BarBase
{
    public float Percentage = 100;
    /// <summary>Every change grows the bar anew from zero.</summary>
    public bool needAni;

    protected float oldPercentage = float.MinValue;
    Tween? tween;
    Tween? playProgressBarTween;
    Tween? playAniProgressTween;

    /// <summary>Computes how long the bar is at its percentage.</summary>
    protected abstract float measure();

    protected abstract void SetLength(float length);

    public void SetPercentage(float _value)
    {
        Percentage = float.IsNaN(_value) ? 0 : _value;
        if (!m_Bar.Alive()) return;
        m_BarTran ??= m_Bar.Node;
        draw();
    }

    public override void OnFrame() => draw();

    protected void draw()
    {
        if (oldPercentage == Percentage) return;
        Percentage = BarSegments.Clamp(Percentage);
        oldPercentage = Percentage;
        var length = measure();
        if (!m_BarTran.Alive()) return;
        if (needAni) Grow(length);
        else SetLength(length);
    }

    // By itself: what it captures would be made anew in every frame.
    void Grow(float length)
    {
        tween?.Kill();
        var grown = 0f;
        tween = Tweens.Value(() => grown, value => SetLength(grown = value), length, 1, this).SetEase(Ease.InQuint);
    }

    /// <summary>Drops to 0 and fills up to the value.</summary>
    public void PlayProgressBar(float endVal)
    {
        SetPercentage(0);
        playProgressBarTween?.Kill();
        playProgressBarTween = Tweens.Value(() => Percentage, value => Percentage = value, endVal, tweenAinTime, this);
    }

    /// <summary>Goes to the value; with a level gained, over 100 and once more from 0.</summary>
    public void playAniProgress(float value, bool isAddlv)
    {
        playAniProgressTween?.Kill();
        playAniProgressTween = Tweens.Value(() => Percentage, x => Percentage = x, isAddlv ? 100 : value, tweenAinTime, this)
            .OnComplete(() =>
            {
                if (isAddlv) PlayProgressBar(value);
                else func?.Invoke();
            });
    }

    public override void OnDestroyed()
    {
        tween?.Kill();
        playProgressBarTween?.Kill();
        playAniProgressTween?.Kill();
    }
}
