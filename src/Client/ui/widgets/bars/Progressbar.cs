namespace Client;

/// <summary>The bar of head titles: draws at once on every change. Its percentage keeps the value it was given.</summary>
[LuaVisible]
public sealed class Progressbar : Component
{
    public Image? m_Bar;
    public float m_proWidth;
    public float m_barWidth;
    public float m_barHegiht;
    public float m_maxBarWidth;
    public float tweenAinTime = 0.1f;
    public bool restrainMode;
    public List<Vector2> subList = [];

    float _Percentage = float.MinValue;
    Image? barBg;
    RectNode? m_BarTran;
    Tween? tween;
    SpriteResProxy? barSprite;
    SpriteResProxy? bgSprite;
    float _forceProWidth;
    int _imageType = -1;
    progressAniFunc? func;

    public float Percentage
    {
        get => _Percentage;
        set
        {
            _Percentage = value;
            draw();
        }
    }

    public override void OnCreated()
    {
        m_Bar = Util.Get<Image>(Owner, "Bar");
        m_BarTran = m_Bar?.Node;
        barBg = GetComponent<Image>();
        readMetrics();
    }

    public override void OnFirstFrame() => fitToBar();

    void fitToBar()
    {
        if (!restrainMode || !m_BarTran.Alive()) return;
        m_BarTran.SizeDelta = new Vector2(((RectNode)Transform).Width, m_BarTran.SizeDelta.Y);
        readMetrics();
        draw();
    }

    void readMetrics()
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
        m_barWidth = m_proWidth * BarSegments.Fill(subList, BarSegments.Clamp(_Percentage));
        m_BarTran.SizeDelta = new Vector2(m_barWidth, m_barHegiht);
    }

    public void SetPercentage(float _value) => Percentage = float.IsNaN(_value) ? 0 : _value;

    public void SetPercentage(float _value, float maxValue) => SetPercentage(_value / maxValue * 100);

    public void complete(progressAniFunc? func) => this.func = func;

    public void onUpdateTween() => func?.Invoke();

    public void PlayProgressBar(float endVal)
    {
        Percentage = 0;
        run(endVal, null);
    }

    public void playAniProgress(float value, bool isAddlv)
    {
        if (isAddlv) run(100, () => PlayProgressBar(value));
        else run(value, () => func?.Invoke());
    }

    // One at a time: two running fills would pull the bar to and fro.
    void run(float to, Action? done)
    {
        tween?.Kill();
        tween = Tweens.Value(() => _Percentage, value => Percentage = value, to, tweenAinTime, this);
        if (done != null) tween.OnComplete(done);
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
        draw();
    }

    public void SetBarColor(Color color)
    {
        if (m_Bar.Alive()) m_Bar.Color = color;
    }

    public void resetBarSize(float width)
    {
        if (m_BarTran.Alive()) m_BarTran.SizeDelta = new Vector2(width, m_BarTran.SizeDelta.Y);
    }

    public static float GetProgressPhase(float progress, int phase) => UIProgressbar.GetProgressPhase(progress, phase);

    public override void OnDestroyed() => tween?.Kill();
}
