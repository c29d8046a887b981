/*
 * Sets the width of the fill from a percentage, at once or through a tween. SetPercentage and the
 * tweens both go through the Percentage property, which stores the value and calls draw. That
 * multiplies the full width, m_proWidth, by the share that BarSegments works out, so m_proWidth
 * must be read or forced first.
 */
namespace Client;

/// <summary>The bar of head titles: draws at once on every change. Its percentage keeps the value it was given.</summary>
[LuaVisible]
public sealed class Progressbar : BarBase
{
    public float m_proWidth;
    public float m_barHegiht;
    public float m_maxBarWidth;
    public bool restrainMode;
    public List<Vector2> subList = [];

    float _Percentage = float.MinValue;
    Tween? tween;

    public float Percentage
    {
        get => _Percentage;
        set
        {
            _Percentage = value;
            draw();
        }
    }

    public override void OnFirstFrame() => FitToBar();

    void FitToBar()
    {
        if (!restrainMode || !m_BarTran.Alive()) return;
        m_BarTran.SizeDelta = new Vector2(((RectNode)Transform).Width, m_BarTran.SizeDelta.Y);
        // Read after the resize, so that draw scales the new width and not the old one.
        ReadMetrics();
        draw();
    }

    protected override void ReadMetrics()
    {
        if (!m_BarTran.Alive()) return;
        m_proWidth = m_BarTran.Width;
        m_barWidth = m_BarTran.SizeDelta.X;
        m_barHegiht = m_BarTran.SizeDelta.Y;
        m_maxBarWidth = m_barWidth;
    }

    void draw()
    {
        m_BarTran ??= m_Bar.OrNull()?.Node;
        if (!m_BarTran.Alive()) return;
        // Only the drawn share is clamped; _Percentage stays as given.
        m_barWidth = m_proWidth * BarSegments.Fill(subList, BarSegments.Clamp(_Percentage));
        m_BarTran.SizeDelta = new Vector2(m_barWidth, m_barHegiht);
    }

    public void SetPercentage(float _value) => Percentage = float.IsNaN(_value) ? 0 : _value;

    /// <summary>
    /// 30 of 120 gives 25. With 0 of 0 the division yields NaN, which the other overload turns into
    /// 0.
    /// </summary>
    public void SetPercentage(float _value, float maxValue) => SetPercentage(_value / maxValue * 100);

    public void PlayProgressBar(float endVal)
    {
        Percentage = 0;
        run(endVal, null);
    }

    public void playAniProgress(float value, bool isAddlv)
    {
        // With a new level the bar runs to 100 first, and then PlayProgressBar begins again at 0
        // and runs to the value.
        if (isAddlv) run(100, () => PlayProgressBar(value));
        else run(value, () => func?.Invoke());
    }

    // One at a time: two running fills would pull the bar to and fro.
    void run(float to, Action? done)
    {
        tween?.Kill();
        // Starts from the percentage held now, and each step goes through the property so that it
        // is drawn.
        tween = Tweens.Value(() => _Percentage, value => Percentage = value, to, tweenAinTime, this);
        if (done != null) tween.OnComplete(done);
    }

    public override void setImage(string barResName, string bgResName, Vector2 pos, int type, float forceProWidth)
    {
        if (!m_Bar.Alive()) FitToBar();
        base.setImage(barResName, bgResName, pos, type, forceProWidth);
    }

    protected override void onSpriteLoaded()
    {
        base.onSpriteLoaded();
        if (forcedLength > 0) m_proWidth = forcedLength;
        draw();
    }

    public static float GetProgressPhase(float progress, int phase) => UIProgressbar.GetProgressPhase(progress, phase);

    public override void OnDestroyed() => tween?.Kill();
}
