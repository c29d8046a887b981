namespace Client;

public delegate void progressAniFunc();

/// <summary>The bar of the windows: the rectangle of its child "Bar" is as wide as the percentage says.</summary>
[LuaVisible]
public sealed class UIProgressbar : Component
{
    public float Percentage = 100;
    public Image? m_Bar;
    public float m_proWidth;
    public float m_barWidth;
    public float m_barHegiht;
    public float m_maxBarWidth;
    /// <summary>Every change grows the bar anew from zero.</summary>
    public bool needAni;
    public float tweenAinTime = 0.1f;
    /// <summary>Fits the fill to the bar's own width on the first frame.</summary>
    public bool restrainMode;
    public List<Vector2> subList = [];

    float oldPercentage = float.MinValue;
    Image? barBg;
    RectNode? m_BarTran;
    Tween? tween;
    Tween? playProgressBarTween;
    Tween? playAniProgressTween;
    SpriteResProxy? barSprite;
    SpriteResProxy? bgSprite;
    float _forceProWidth;
    int _imageType = -1;
    progressAniFunc? func;

    public override void OnCreated()
    {
        m_Bar = Util.Get<Image>(Owner, "Bar");
        m_BarTran = m_Bar?.Node;
        barBg = GetComponent<Image>();
        readMetrics();
        // What a template sets stands in the very first picture.
        if (!needAni) draw();
    }

    public override void OnFirstFrame() => fitToBar();

    void fitToBar()
    {
        if (!restrainMode || !m_BarTran.Alive()) return;
        m_BarTran.SizeDelta = new Vector2(((RectNode)Transform).Width, m_BarTran.SizeDelta.Y);
        readMetrics();
        oldPercentage = float.MinValue;
    }

    void readMetrics()
    {
        if (!m_BarTran.Alive()) return;
        m_proWidth = m_BarTran.Width;
        m_barWidth = m_BarTran.SizeDelta.X;
        m_barHegiht = m_BarTran.SizeDelta.Y;
        m_maxBarWidth = m_barWidth;
    }

    public void SetPercentage(float _value)
    {
        Percentage = float.IsNaN(_value) ? 0 : _value;
        if (!m_Bar.Alive()) return;
        m_BarTran ??= m_Bar.Node;
        draw();
    }

    public override void OnFrame() => draw();

    void draw()
    {
        if (oldPercentage == Percentage) return;
        Percentage = BarSegments.Clamp(Percentage);
        oldPercentage = Percentage;
        m_barWidth = m_proWidth * BarSegments.Fill(subList, Percentage);
        if (!m_BarTran.Alive()) return;
        if (!needAni)
        {
            setWidth(m_barWidth);
            return;
        }
        tween?.Kill();
        var width = 0f;
        tween = Tweens.Value(() => width, value => setWidth(width = value), m_barWidth, 1, this).SetEase(Ease.InQuint);
    }

    void setWidth(float width) => m_BarTran!.SizeDelta = new Vector2(width, m_barHegiht);

    public void complete(progressAniFunc? func) => this.func = func;

    public void onUpdateTween() => func?.Invoke();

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

    public void setImage(string barResName, string bgResName, Vector2 pos, int type, float forceProWidth)
    {
        if (!m_Bar.Alive()) fitToBar();
        _imageType = type;
        _forceProWidth = forceProWidth;
        if (m_Bar.Alive() && !string.IsNullOrEmpty(barResName))
            barSprite = UIResManager.getInstance().changeImgSprite(m_Bar, barResName, true, _ => onSpriteLoaded());
        if (barBg.Alive() && !string.IsNullOrEmpty(bgResName)) bgSprite = UIResManager.getInstance().changeImgSprite(barBg, bgResName);
        if (m_BarTran.Alive()) m_BarTran.AnchoredPosition = pos;
    }

    void onSpriteLoaded()
    {
        if (!m_BarTran.Alive()) return;
        readMetrics();
        if (_forceProWidth > 0) m_proWidth = _forceProWidth;
        if (_imageType == 1) m_Bar!.Kind = ImageKind.Sliced;
        else if (_imageType == 2) m_Bar!.Kind = ImageKind.Tiled;
    }

    public void SetBarColor(Color color)
    {
        if (m_Bar.Alive()) m_Bar.Color = color;
    }

    public void resetBarSize(float width)
    {
        if (!m_BarTran.Alive()) return;
        m_BarTran.SizeDelta = new Vector2(width, m_BarTran.SizeDelta.Y);
        readMetrics();
    }

    /// <summary>The highest of the equal phases that the progress has reached.</summary>
    public static float GetProgressPhase(float progress, int phase)
    {
        for (var k = phase; k > 0; k--)
            if (progress >= k * 100f / phase) return k * 100f / phase;
        return 0;
    }

    public override void OnDestroyed()
    {
        tween?.Kill();
        playProgressBarTween?.Kill();
        playAniProgressTween?.Kill();
    }
}
