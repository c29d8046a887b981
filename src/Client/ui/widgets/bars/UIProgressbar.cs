namespace Client;

/// <summary>The bar of the windows: the rectangle of its child "Bar" is as wide as the percentage says.</summary>
[LuaVisible]
public sealed class UIProgressbar : AnimatedBar
{
    public float m_proWidth;
    public float m_barHegiht;
    public float m_maxBarWidth;
    /// <summary>Fits the fill to the bar's own width on the first frame.</summary>
    public bool restrainMode;
    public List<Vector2> subList = [];

    public override void OnCreated()
    {
        base.OnCreated();
        // What a template sets stands in the very first picture.
        if (!needAni) draw();
    }

    public override void OnFirstFrame() => FitToBar();

    void FitToBar()
    {
        if (!restrainMode || !m_BarTran.Alive()) return;
        m_BarTran.SizeDelta = new Vector2(((RectNode)Transform).Width, m_BarTran.SizeDelta.Y);
        ReadMetrics();
        oldPercentage = float.MinValue;
    }

    protected override void ReadMetrics()
    {
        if (!m_BarTran.Alive()) return;
        m_proWidth = m_BarTran.Width;
        m_barWidth = m_BarTran.SizeDelta.X;
        m_barHegiht = m_BarTran.SizeDelta.Y;
        m_maxBarWidth = m_barWidth;
    }

    protected override float measure() => m_barWidth = m_proWidth * BarSegments.Fill(subList, Percentage);

    protected override void SetLength(float length) => m_BarTran!.SizeDelta = new Vector2(length, m_barHegiht);

    public override void setImage(string barResName, string bgResName, Vector2 pos, int type, float forceProWidth)
    {
        if (!m_Bar.Alive()) FitToBar();
        base.setImage(barResName, bgResName, pos, type, forceProWidth);
    }

    protected override void onSpriteLoaded()
    {
        base.onSpriteLoaded();
        if (forcedLength > 0) m_proWidth = forcedLength;
    }

    public override void resetBarSize(float width)
    {
        base.resetBarSize(width);
        ReadMetrics();
    }

    /// <summary>The highest of the equal phases that the progress has reached.</summary>
    public static float GetProgressPhase(float progress, int phase)
    {
        for (var k = phase; k > 0; k--)
            if (progress >= k * 100f / phase) return k * 100f / phase;
        return 0;
    }
}
