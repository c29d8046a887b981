/*
 * Turns a percentage into the height of the fill. ReadMetrics supplies the full height and the
 * present size, measure scales the full height, and SetLength writes the result with the width
 * kept in m_barWidth.
 */
namespace Client;

/// <summary>The upright bar: the fill's height follows the percentage.</summary>
[LuaVisible]
public sealed class UIVProgressbar : AnimatedBar
{
    public float m_proHight;
    public float m_barHight;

    public override void OnFirstFrame()
    {
        if (!m_BarTran.Alive()) return;
        m_BarTran.SizeDelta = new Vector2(((RectNode)Transform).Width, m_BarTran.SizeDelta.Y);
        ReadMetrics();
    }

    protected override void ReadMetrics()
    {
        if (!m_BarTran.Alive()) return;
        // A forced length above 0 takes the place of the object's own height as the full 100
        // percent.
        m_proHight = forcedLength > 0 ? forcedLength : ((RectNode)Transform).Height;
        m_barHight = m_BarTran.SizeDelta.Y;
        m_barWidth = m_BarTran.SizeDelta.X;
    }

    // A new picture brings a width of its own, which isn't the bar's.
    protected override void onSpriteLoaded()
    {
        float width = m_barWidth;
        base.onSpriteLoaded();
        resetBarSize(width);
    }

    public override void resetBarSize(float width)
    {
        base.resetBarSize(width);
        m_barWidth = width;
    }

    /// <summary>
    /// A full height of 200 at 25 percent gives 50.
    /// </summary>
    protected override float measure() => m_barHight = m_proHight * Percentage / 100;

    protected override void SetLength(float length) => m_BarTran!.SizeDelta = new Vector2(m_barWidth, length);
}
