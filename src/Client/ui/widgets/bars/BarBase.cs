namespace Client;

public delegate void progressAniFunc();

/// <summary>What all bars share: the child "Bar", whose size shows the value, the pictures, and who waits for the end of a fill.</summary>
[LuaVisible]
public abstract class BarBase : Component
{
    public Image? m_Bar;
    public float m_barWidth;
    public float tweenAinTime = 0.1f;

    protected RectNode? m_BarTran;
    protected progressAniFunc? func;
    /// <summary>The length of the full bar, in place of the one that its new picture has; 0 for none.</summary>
    protected float forcedLength;

    Image? barBg;
    int imageType = -1;

    public override void OnCreated()
    {
        m_Bar = Transform.Part<Image>("Bar");
        m_BarTran = m_Bar?.Node;
        barBg = GetComponent<Image>();
        ReadMetrics();
    }

    protected abstract void ReadMetrics();

    public void complete(progressAniFunc? func) => this.func = func;

    public void onUpdateTween() => func?.Invoke();

    public virtual void setImage(string barResName, string bgResName, Vector2 pos, int type, float forceLength)
    {
        imageType = type;
        forcedLength = forceLength;
        if (m_Bar.Alive() && !string.IsNullOrEmpty(barResName))
            UIResManager.getInstance().changeImgSprite(m_Bar, barResName, true, _ => onSpriteLoaded());
        if (barBg.Alive() && !string.IsNullOrEmpty(bgResName)) UIResManager.getInstance().changeImgSprite(barBg, bgResName);
        if (m_BarTran.Alive()) m_BarTran.AnchoredPosition = pos;
    }

    protected virtual void onSpriteLoaded()
    {
        ReadMetrics();
        if (!m_Bar.Alive()) return;
        if (imageType == 1) m_Bar.Kind = ImageKind.Sliced;
        else if (imageType == 2) m_Bar.Kind = ImageKind.Tiled;
    }

    public void SetBarColor(Color color)
    {
        if (m_Bar.Alive()) m_Bar.Color = color;
    }

    public virtual void resetBarSize(float width)
    {
        if (m_BarTran.Alive()) m_BarTran.SizeDelta = new Vector2(width, m_BarTran.SizeDelta.Y);
    }
}
